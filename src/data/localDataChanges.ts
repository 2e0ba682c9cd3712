import { addListener } from '../domain/listeners'

type Listener = () => void

const listeners = new Set<Listener>()

/** Says that the user's data has changed. Listeners must not fail: that would keep the later ones from hearing it. */
export function notifyLocalDataMutation(): void {
  for (const listener of listeners) listener()
}

/** Gives the function that ends the subscription. */
export function subscribeLocalDataMutation(listener: Listener): () => void {
  return addListener(listeners, listener)
}
