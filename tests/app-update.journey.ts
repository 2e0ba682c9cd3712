import { createHash, randomBytes } from 'node:crypto'
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './app'

const MANIFEST_URL = 'https://updates.example/downloads/android.json'
const PACKAGE_URL = 'https://updates.example/quorvel.apk'

/** Lets the page install packages, as a phone does. The user's answer and what was installed can be looked at. */
async function bringInstaller(page: Page) {
  const phone = { allows: false, installed: [] as string[][] }
  await page.exposeFunction('isAllowed', () => phone.allows)
  await page.exposeFunction('openInstaller', (...names: string[]) => phone.installed.push(names) > 0)
  await page.addInitScript(androidUpdateManifestUrl => {
    const { isAllowed, openInstaller } = window as unknown as Record<
      string,
      (...names: string[]) => Promise<boolean>
    >
    Object.assign(window, {
      pageExtras: { androidUpdateManifestUrl },
      ApkInstaller: {
        canInstallPackages: async () => false,
        requestInstallPermission: isAllowed,
        install: openInstaller,
      },
    })
  }, MANIFEST_URL)
  return phone
}

test('a newer package is offered, and installed only whole and with the permission', async () => {
  const app = await openApp({ language: 'en', path: '/profile-settings' })
  const { page } = app
  const button = (name: string) => page.getByRole('button', { name })
  await button('Language').waitFor()
  expect(await button('Check for Updates').count()).toBe(0)

  const whole = randomBytes(3_000_000)
  let apk = whole
  let manifest: object = { platform: 'android', versionCode: 300 }
  const answer = (body: (route: Route) => string | Buffer) => (route: Route) =>
    route.fulfill({ body: body(route), headers: { 'Access-Control-Allow-Origin': '*' } })
  await page.route(
    `${MANIFEST_URL}?t=*`,
    answer(() => JSON.stringify(manifest)),
  )
  await page.route(
    PACKAGE_URL,
    answer(() => apk),
  )
  const phone = await bringInstaller(page)
  await app.reload()

  await button('Check for Updates').click()
  await page.getByText('Unable to check for updates.').waitFor()
  await button('Confirm').click()

  manifest = {
    platform: 'android',
    versionCode: 300,
    versionName: '3.0.0',
    apkUrl: PACKAGE_URL,
    sha256: createHash('sha256').update(whole).digest('hex').toUpperCase(),
    size: whole.length,
    publishedAt: '2027-01-01',
    releaseNotes: ['The oven lights up'],
  }
  await button('Check for Updates').click()
  await page.getByText('• The oven lights up').waitFor()
  await button('Not now').click()
  await page.getByText('Version v3.0.0 is available').waitFor()

  async function update(outcome: string) {
    await button('Check for Updates').click()
    await button('Update now').click()
    await page.getByText(outcome).waitFor()
    await app.screenshot(`app-update ${outcome.slice(0, 12)}`)
    await button('Confirm').click()
  }
  await update('Install permission was not granted')
  phone.allows = true
  apk = Buffer.concat([whole.subarray(1), whole.subarray(0, 1)])
  await update('The update did not finish.')
  expect(phone.installed).toEqual([])
  apk = whole
  await update('Confirm the update to v3.0.0 in the system installer.')
  expect(phone.installed).toEqual([
    ['file:///cache/app-updates/quorvelapp-300.apk', createHash('sha256').update(whole).digest('hex')],
  ])
})
