const listeners: (() => boolean)[] = []

function onKeyDown(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return
  if (pressBackKey()) event.preventDefault()
}

/** True when somebody has dealt with the press. */
export const pressBackKey = (): boolean => listeners.toReversed().some(listener => listener())

/** A browser's back button belongs to its history, so Escape stands for the phone's back key. */
export function subscribeBackKey(listener: () => boolean): () => void {
  // On its way in: a text field keeps the keys that it gets to itself.
  if (listeners.length === 0) document.addEventListener('keydown', onKeyDown, true)
  listeners.push(listener)
  return () => {
    listeners.splice(listeners.indexOf(listener), 1)
    if (listeners.length === 0) document.removeEventListener('keydown', onKeyDown, true)
  }
}
