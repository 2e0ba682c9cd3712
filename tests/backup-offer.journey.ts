import { test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { takeNewPhone } from '../src/platform/testPhone.node'
import { type OpenedApp, openApp } from './app'
import { signIn } from './signIn'

test('a start offers backups to a kitchen in use, and the backup itself to the new phone that lacks it', async () => {
  await insertRecipe(testRecipe('汤'))
  const old = await openApp({ language: 'en', path: '/login' })
  await signIn(old, 'en')
  await press(old, 'Enable cloud backup')
  const saved = old.page.waitForResponse(/\/complete/)
  await press(old, 'Continue backup')
  await old.page.getByText('Cloud backup is on.').waitFor()
  await saved

  old.server.passTime(60_000)
  takeNewPhone()
  const next = await openApp({ language: 'en', path: '/login', server: old.server })
  const offer = next.page.getByText('Existing cloud backup found')
  await signIn(next, 'en')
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

const press = ({ button }: OpenedApp, name: string) => button(name).click()
