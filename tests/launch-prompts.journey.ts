import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phone } from '../src/platform/testPhone.node'
import { FEATURE_SHOWCASE_STATE_KEY } from '../src/shell/prompts/showcaseSessions'
import { openApp } from './app'
import { outwaitDoubleTouch } from './finger'
import { touchNotification } from './touchNotification'

test('after an update the app tells what is new, one thing after the other, and once', async () => {
  phone.values.set(FEATURE_SHOWCASE_STATE_KEY, '{"coreTourDone":true,"seenFeatureIds":[]}')
  const { page, server, reload } = await openApp({ language: 'en', path: '/login', showsPrompts: true })
  let newestVersion = '99.0.0'
  await page.route('**/lookup?*', route => route.fulfill({ json: { results: [{ version: newestVersion }] } }))
  await page.addInitScript(answerOnce)

  const story = page.getByText('01 / 03')
  const news = page.getByText('What’s new in 2.1.9')
  const update = page.getByText('Update available')
  const backupOffer = page.getByText('Keep your data safe')
  const questions = () => page.evaluate(() => Number(localStorage.questions ?? 0))
  /** Another screen comes over the tabs, and goes again. */
  async function visitForm(id: string) {
    await touchNotification(page, id, '/(modals)/AddRecipe')
    await page.getByRole('textbox').first().waitFor()
    for (const prompt of [story, news, update, backupOffer]) await prompt.waitFor({ state: 'detached' })
    await page.goBack()
  }

  await page.goto(server.address)
  await story.waitFor()
  const next = page.getByRole('button', { name: 'Next' })
  await next.click()
  await page.getByText('02 / 03').waitFor()
  await showPage(page, false)
  await next.waitFor({ state: 'detached' })
  await showPage(page, true)
  await story.waitFor()
  await page.keyboard.press('Escape')
  await visitForm('import-1')
  await story.waitFor()
  expect([await news.count(), await update.count()]).toEqual([0, 0])
  await next.click()
  await next.click()
  await page.getByText('Polished card sharing').waitFor()
  await outwaitDoubleTouch(page)
  // The second touch of a double one reaches neither the tab below nor the news.
  await page.getByRole('button', { name: 'Start collecting' }).dblclick()

  await news.waitFor()
  expect(page.url()).toBe(`${server.address}/`)
  await visitForm('import-2')
  await news.waitFor()
  expect([await story.count(), await update.count()]).toEqual([0, 0])
  await page.getByRole('button', { name: 'Get started' }).click()

  await update.waitFor()
  expect([await news.count(), await questions()]).toEqual([0, 0])
  await page.getByRole('button', { name: 'Not now' }).click()
  await backupOffer.waitFor()
  expect(await questions()).toBe(1)
  await visitForm('import-3')
  await backupOffer.waitFor()
  await page.getByRole('button', { name: 'Not now' }).click()
  await backupOffer.waitFor({ state: 'detached' })

  newestVersion = '1.0.0'
  const lookup = page.waitForResponse(/lookup/)
  await reload()
  await lookup
  await page.waitForTimeout(2000)
  const again = [await story.count(), await news.count(), await backupOffer.count(), await questions()]
  expect(again).toEqual([0, 0, 0, 1])
})

/**
 * Runs in the browser before the app: there is a store, and a user who allows notifications when asked, though not while
 * backups are being offered.
 */
function answerOnce(): void {
  globalThis.pageExtras = { storeUrl: location.origin, storeAppId: '1' }
  Object.defineProperty(Notification, 'permission', { get: () => localStorage.permission ?? 'default' })
  Notification.requestPermission = async () => {
    if (document.body.textContent.includes('Keep your data safe')) return 'default'
    localStorage.questions = Number(localStorage.questions ?? 0) + 1
    localStorage.permission = 'granted'
    return 'granted'
  }
}

function showPage(page: Page, visible: boolean): Promise<void> {
  return page.evaluate(
    state => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    visible ? 'visible' : 'hidden',
  )
}
