import type { Page } from 'playwright-core'

/** The phone reports that the user touched a notification. */
export function touchNotification(page: Page, id: string, url: string): Promise<boolean> {
  return page.evaluate(
    tappedNotification =>
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data: { tappedNotification } })),
    { id, data: { url } },
  )
}
