import { phone } from './testPhone.node'

export const isAppActive = (): boolean => phone.active

export function subscribeAppActive(listener: (active: boolean) => void): () => void {
  phone.activeListeners.add(listener)
  return () => phone.activeListeners.delete(listener)
}
