/*
 * Checks what is offered to guests and to accounts, and who may switch automatic backup on, with
 * the real reminder, device and backup records against a running back end. The tests share that
 * back end, so those that sign in use an account of their own. Within a test the order matters, as
 * each expectation rests on what was stored before it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { passTime } from '../../platform/clock.node'
import { readCloudBackupAutoEnabled } from '../cloud/autoBackupSwitch'
import { writeCloudBackupLastSuccess } from '../cloud/backupRecords'
import { activateCloudBackupDevice, readCloudBackupDeviceStatus } from '../cloud/deviceRole'
import { restoreUnderWay } from '../restore/restoreUnderWay'
import { findOnboardingOffer } from './findOffer'
import { deferGuestCloudBackupOnboarding } from './guestReminder'
import { switchOnAutomaticBackup } from './switchOnBackup'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

/**
 * Takes the same arguments as the finder, but keeps only the mode.
 */
const offers = async (...to: Parameters<typeof findOnboardingOffer>) =>
  (await findOnboardingOffer(...to)).mode

test('a guest who said no is asked again in a week', async () => {
  expect(await offers(null, false)).toBe('login')
  await deferGuestCloudBackupOnboarding()
  // One millisecond before the week is over the reminder still lies in the future. At the exact
  // moment it no longer does, because the comparison is strict, and the guest is asked again.
  passTime(7 * 24 * 60 * 60_000 - 1)
  expect(await offers(null, false)).toBe('none')
  passTime(1)
  expect(await offers(null, false)).toBe('login')
})

test('a new phone is offered the backup, but not while that is coming, nor after everything was deleted', async () => {
  const ann = await backEnd.signIn('ann@kitchen.example')
  await backEnd.storeBackupPackage('ann@kitchen.example', 'old phone', new Uint8Array(1))
  expect(await offers(ann, false)).toBe('restore')
  // Stands for a restore in progress, which rules out any offer; it is set back to null so that
  // the next expectation gets past that check.
  restoreUnderWay.change({ backupId: 'latest' })
  expect(await offers(ann, false)).toBe('none')
  restoreUnderWay.change({ backupId: null })
  // A recorded success makes the phone count as holding data even though its lists are empty, so
  // the same backup leads to 'enable' instead of 'restore'.
  await writeCloudBackupLastSuccess(ann.id, '2026-07-10T12:00:00Z')
  expect(await offers(ann, false)).toBe('enable')
})

test('backup goes on here when no other phone has saved anything', async () => {
  const ben = await backEnd.signIn('ben@kitchen.example')
  // The old phone takes the active role but saves nothing, so this phone may take over.
  const seen = await readCloudBackupDeviceStatus(ben.id, 'old phone')
  await activateCloudBackupDevice(ben.id, 'old phone', seen)
  await switchOnAutomaticBackup(ben.id)
  expect(await readCloudBackupDeviceStatus(ben.id, await ensureSupportIdentity())).toMatchObject({
    role: 'active',
  })
  expect(await readCloudBackupAutoEnabled(ben.id)).toBe(true)

  // Here the old phone has saved a backup, so switching on is refused and the switch is left off.
  const cat = await backEnd.signIn('cat@kitchen.example')
  await activateCloudBackupDevice(cat.id, 'old phone', await readCloudBackupDeviceStatus(cat.id, 'old phone'))
  await backEnd.storeBackupPackage('cat@kitchen.example', 'old phone', new Uint8Array(1))
  await expect(switchOnAutomaticBackup(cat.id)).rejects.toThrow('CLOUD_BACKUP_RESTORE_REQUIRED')
  expect(await readCloudBackupAutoEnabled(cat.id)).toBe(false)
})
