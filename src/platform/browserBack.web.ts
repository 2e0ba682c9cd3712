import { pressBackKey } from './backKey.web'

/** The router marks each entry of the browser's history with an id. */
const entryShown = (): unknown => window.history.state?.id

let hold: { entry: unknown; onBack: () => void } | null = null

/**
 * Lets screens hold the browser back. To be called before the router starts: a window calls its listeners in the
 * order in which they came, and the router would take the screen away without asking.
 */
export function standBeforeRouter(): void {
  window.addEventListener('popstate', event => {
    if (!hold) return
    event.stopImmediatePropagation()
    if (entryShown() === hold.entry) return
    window.history.forward()
    // What lies over the screen comes first, as with the phone's back key.
    if (!pressBackKey()) hold.onBack()
  })
  window.addEventListener('beforeunload', event => {
    if (hold) event.preventDefault()
  })
}

/**
 * Keeps the browser on the entry shown now until the returned function is called: its back button calls `onBack`
 * instead, and the browser itself asks before a reload or a closed tab.
 */
export function holdBrowserBack(onBack: () => void): () => void {
  const own = { entry: entryShown(), onBack }
  hold = own
  return () => {
    if (hold === own) hold = null
  }
}
