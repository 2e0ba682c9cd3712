/** Lets the app draw and listen before the script goes on. */
export const yieldToUiThread = (delay = 0): Promise<void> =>
  new Promise(resolve => setTimeout(resolve, delay))

/** Half of the time that a screen stays the same. */
const LONGEST_STRETCH_MS = 8

/** For long work, to be called after each piece of it: waits a turn once the script has worked for long enough. */
export function takePauses(): () => Promise<void> {
  let start = performance.now()
  return async () => {
    if (performance.now() - start < LONGEST_STRETCH_MS) return
    await yieldToUiThread()
    start = performance.now()
  }
}
