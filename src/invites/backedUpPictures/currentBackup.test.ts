/*
 * Takes one user's backup records through a series of states and checks the verdict and its reason
 * after each. The records stay in place between the checks, so every step builds on the ones
 * before it.
 */
import { expect, test } from 'vitest'
import {
  writeCloudBackupConfirmedRevision,
  writeCloudBackupLastOutcome,
  writeCloudBackupLastSuccess,
} from '../../backup/cloud/backupRecords'
import type { CloudBackupOutcome } from '../../backup/cloud/cloudBackupProgress'
import { markCloudBackupSettingsChanged } from '../../data/database'
import { phone } from '../../platform/testPhone.node'
import { hasCurrentCloudBackupForLocalData } from './currentBackup'

async function isCurrent(userId: string) {
  const reported: Record<string, unknown> = {}
  const answer = await hasCurrentCloudBackupForLocalData(userId, (_, fields) => {
    // Gathers the fields of both reports, then throws, which shows that a failing listener doesn't
    // keep the answer from coming.
    Object.assign(reported, fields)
    throw new Error('nobody should mind')
  })
  expect(reported.can_confirm).toBe(answer)
  return reported.confirm_reason
}

test('a backup is current when it holds the last change and every picture', async () => {
  const endWith = (status: CloudBackupOutcome['status']) =>
    writeCloudBackupLastOutcome('ann', { status, finishedAt: '2026-07-10T08:00:00.000Z' })
  expect(await isCurrent('ann')).toBe('outcome_not_confirmed')
  await writeCloudBackupLastSuccess('ann', '2026-07-10T08:00:00.000Z')
  // There is a time of success but no outcome yet, and that is enough.
  expect(await isCurrent('ann')).toBe('legacy_completed')

  await markCloudBackupSettingsChanged()
  await endWith('success')
  // The revisions are compared before the outcome, so even a success doesn't count while a local
  // change is unconfirmed.
  expect(await isCurrent('ann')).toBe('revision_ahead')
  await writeCloudBackupConfirmedRevision('ann', 1)
  expect(await isCurrent('ann')).toBe('completed')
  for (const status of ['success-with-warnings', 'failed'] as const) {
    await endWith(status)
    expect(await isCurrent('ann')).toBe('outcome_not_confirmed')
  }
  // A status outside the known ones makes the record count as no outcome, so the time of success
  // written at the start decides again.
  phone.values.set('cloud_backup_last_outcome_v1_ann', '{"status":"fine","finishedAt":"today"}')
  expect(await isCurrent('ann')).toBe('legacy_completed')
})
