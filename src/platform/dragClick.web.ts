/** The browser takes the end of a mouse drag for a click on what lies under it. */
export function ignoreClickOfDrag(): void {
  const listening = new AbortController()
  const { signal } = listening
  window.addEventListener('click', event => event.stopPropagation(), { capture: true, signal })
  setTimeout(() => listening.abort(), 0)
}
