import { test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { takeNewPhone } from '../src/platform/testPhone.node'
import { type OpenedApp, openApp } from './app'

const EMAIL = 'ann@kitchen.example'

test('a start offers backups to a kitchen in use, and the backup itself to the new phone that lacks it', async () => {
  await insertRecipe(testRecipe('汤'))
  const old = await openApp({ language: 'en', path: '/login' })
  await signIn(old)
  await press(old, 'Enable cloud backup')
  const saved = old.page.waitForResponse(/\/complete/)
  await press(old, 'Continue backup')
  await old.page.getByText('Cloud backup is on.').waitFor()
  await saved

  old.server.passTime(60_000)
  takeNewPhone()
  const next = await openApp({ language: 'en', path: '/login', server: old.server })
  const offer = next.page.getByText('Existing cloud backup found')
  await signIn(next)
  await offer.waitFor()
  await next.screenshot('backup-offered')
  await press(next, 'Review and restore')
  await next.page.getByRole('button', { name: /Restore to this device/ }).waitFor()
  // Not restored yet, it is offered again, until the user says no.
  await next.page.goBack()
  await offer.waitFor()
  await press(next, 'Not now')
  await offer.waitFor({ state: 'detached' })
})

const press = ({ page }: OpenedApp, name: string) => page.getByRole('button', { name, exact: true }).click()

async function signIn(app: OpenedApp): Promise<void> {
  await app.page.getByPlaceholder('Your e-mail address').fill(EMAIL)
  await press(app, 'Continue')
  await app.page.getByText(/New code in/).waitFor()
  await app.page.getByPlaceholder('The 6-digit code').fill(app.server.lastCode(EMAIL))
  await press(app, 'Sign in')
}
