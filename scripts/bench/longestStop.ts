import type { Page } from 'playwright-core'

/** Long enough for a list to follow a letter or a touch. */
const SETTLED_MS = 300

/**
 * The longest time for which the page answers nothing. The list follows a letter in small steps, between which
 * the next one can be typed, so this is what people feel.
 */
export async function longestStopAfter(page: Page, type: () => Promise<void>): Promise<number> {
  const longest = page.evaluate(
    duration =>
      new Promise<number>(tell => {
        const { port1, port2 } = new MessageChannel()
        const start = performance.now()
        let [last, longest] = [start, 0]
        port1.onmessage = () => {
          const now = performance.now()
          longest = Math.max(longest, now - last)
          last = now
          if (now < start + duration) port2.postMessage('')
          else tell(longest)
        }
        port2.postMessage('')
      }),
    SETTLED_MS,
  )
  await type()
  return longest
}
