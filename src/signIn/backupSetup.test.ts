import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createAccount } from '../backend/account'
import { claimCloudBackupDevice } from '../backend/cloudBackupApi'
import { type RunningBackEnd, startBackEnd } from '../backend/runningBackEnd'
import type { AccountUser } from '../backend/sessionStore'
import { ensureSupportIdentity } from '../backend/supportIdentity'
import { takeOverAlerts } from '../frame/alerts'
import { translators } from '../frame/texts'
import { phone } from '../platform/testPhone.node'
import { createSignInForm } from './signInForm'

const alerts = vi.fn()
const stopListening = takeOverAlerts(alerts)

let backEnd: RunningBackEnd
let guests = 0
let email: string
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(async () => {
  stopListening()
  await backEnd.close()
})
beforeEach(() => {
  guests += 1
  email = `guest-${guests}@kitchen.example`
})
afterEach(() => expect(alerts).not.toHaveBeenCalled())

/** Signs in for cloud backup, up to the question about the first backup, if it is asked. */
async function signInForBackup() {
  const account = createAccount()
  const form = createSignInForm(account)
  const close = form.show()
  form.typeEmail(email)
  await form.sendCode(translators.zh)
  form.typeCode(backEnd.lastCode(email))
  let user: AccountUser | undefined
  const onAuthenticated = (signedIn: AccountUser) => {
    user = signedIn
  }
  const done = form.verify(translators.zh, { isCloudBackupFlow: true, onAuthenticated })
  await expect.poll(() => user ?? form.read().askingFirstBackup).toBeTruthy()
  return {
    asked: form.read().askingFirstBackup,
    answer: form.answerFirstBackup,
    close,
    /** What the sign-in has come to: automatic backup on this phone, and the account's own state. */
    async outcome() {
      await done
      const stored = phone.values.get(`cloud_backup_auto_enabled_v1_${user?.id}`)
      const { cloud_backup_onboarding } = (await account.refreshUser()) ?? {}
      return [stored, cloud_backup_onboarding?.state]
    },
  }
}

test('the first backup is asked about until the user has agreed once', async () => {
  const first = await signInForBackup()
  expect(first.asked).toBe(true)
  first.answer(false)
  expect(await first.outcome()).toEqual(['0', 'later'])

  backEnd.passTime(60_000)
  const second = await signInForBackup()
  expect(second.asked).toBe(true)
  second.answer(true)
  expect(await second.outcome()).toEqual(['1', 'enabled'])

  backEnd.passTime(60_000)
  const third = await signInForBackup()
  expect(third.asked).toBe(false)
  expect(await third.outcome()).toEqual(['1', 'enabled'])
})

test('leaving the form answers the open question with no', async () => {
  const signIn = await signInForBackup()
  signIn.close()
  expect(await signIn.outcome()).toEqual(['0', 'later'])
})

test('an account with a backup is not asked', async () => {
  await backEnd.signIn(email)
  await backEnd.storeBackupPackage(email, await ensureSupportIdentity(), new Uint8Array(1))
  backEnd.passTime(60_000)
  const signIn = await signInForBackup()
  expect(signIn.asked).toBe(false)
  expect(await signIn.outcome()).toEqual(['1', 'enabled'])
})

test('automatic backup stays off while another phone makes it', async () => {
  await backEnd.signIn(email)
  await claimCloudBackupDevice({
    device_id: 'another phone',
    base_backup_id: null,
    base_generation: 0,
    restored_backup_id: null,
    confirm_takeover: false,
  })
  backEnd.passTime(60_000)
  const signIn = await signInForBackup()
  expect(signIn.asked).toBe(false)
  expect(await signIn.outcome()).toEqual(['0', 'unseen'])
})

test('a failing set-up leaves automatic backup off and the user signed in', async () => {
  backEnd.fail('GET /api/cloud-backups/device-status', { cut: 'before' })
  const signIn = await signInForBackup()
  expect(signIn.asked).toBe(false)
  expect(await signIn.outcome()).toEqual(['0', 'unseen'])
})
