import { addListener } from './listeners'

/** A state that lives outside the screens; they follow it with useSyncExternalStore. */
export interface LiveState<State> {
  read(): State
  subscribe(listener: () => void): () => void
  change(part: Partial<State>): void
}

export function createLiveState<State extends object>(initial: State): LiveState<State> {
  let state = initial
  const listeners = new Set<() => void>()
  return {
    read: () => state,
    subscribe: listener => addListener(listeners, listener),
    change(part) {
      state = { ...state, ...part }
      for (const listener of listeners) listener()
    },
  }
}
