import { pressBackKey } from './backKey.web'

/** A step that has not arrived by then has led nowhere. */
const STEP_TAKES_MS = 1000

let goBackFromHeldScreen: (() => void) | null = null

/**
 * Lets screens and what lies over them hold the browser back. To be called before the router starts: a window calls
 * its listeners in the order in which they came, and the router would take the screen away without asking.
 */
export function standBeforeRouter(): void {
  const { history } = window
  const routerSteps = expectSteps()
  const returns = expectSteps()
  // A screen that closes by itself takes the browser along; nobody is to be asked about that.
  const go = history.go.bind(history)
  history.go = delta => {
    routerSteps.expect()
    go(delta)
  }

  window.addEventListener('popstate', event => {
    if (returns.arrived()) return event.stopImmediatePropagation()
    if (routerSteps.arrived()) return
    // What lies over the screen comes first, as with the phone's back key.
    const isDealtWith = pressBackKey()
    if (!isDealtWith && !goBackFromHeldScreen) return
    event.stopImmediatePropagation()
    returns.expect()
    history.forward()
    if (!isDealtWith) goBackFromHeldScreen?.()
  })
  window.addEventListener('beforeunload', event => {
    if (goBackFromHeldScreen) event.preventDefault()
  })
}

/** Tells the steps that the app takes through the history from those of the browser's buttons. */
function expectSteps() {
  const timers: ReturnType<typeof setTimeout>[] = []
  return {
    expect: () => void timers.push(setTimeout(() => timers.shift(), STEP_TAKES_MS)),
    arrived() {
      const timer = timers.shift()
      clearTimeout(timer)
      return timer !== undefined
    },
  }
}

/**
 * Keeps the browser on the screen shown now until the returned function is called: its back button calls `onBack`
 * instead, and the browser itself asks before a reload or a closed tab.
 */
export function holdBrowserBack(onBack: () => void): () => void {
  goBackFromHeldScreen = onBack
  return () => {
    if (goBackFromHeldScreen === onBack) goBackFromHeldScreen = null
  }
}
