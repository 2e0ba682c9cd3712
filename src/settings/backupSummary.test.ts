import { expect, test } from 'vitest'
import { writeCloudBackupAutoEnabled } from '../backup/cloud/autoBackupSwitch'
import { writeCloudBackupLastOutcome, writeCloudBackupLastSuccess } from '../backup/cloud/backupRecords'
import { publishCloudBackupProgress } from '../backup/cloud/cloudBackupProgress'
import { translators } from '../frame/texts'
import { type BackupSummary, followBackupSummary, summaryText } from './backupSummary'

test.each<[summary: Partial<BackupSummary> | null, text: string]>([
  [null, 'Encrypted in the cloud, ready when you change phones'],
  [{}, 'On · Last backup 7/10, 06:05 PM'],
  [{ isRetrying: true }, 'On · Last successful backup 7/10, 06:05 PM · Retrying'],
  [{ autoEnabled: false, isRetrying: true }, 'Off · Last backup 7/10, 06:05 PM'],
  [{ lastSuccess: null }, 'On · Waiting for the first backup'],
  [{ lastSuccess: null, isRetrying: true }, 'On · Retrying'],
  [{ lastSuccess: null, autoEnabled: false }, 'Automatic backup is off'],
])('the summary for %j', (changes, text) => {
  const summary = { autoEnabled: true, lastSuccess: new Date(2026, 6, 10, 18, 5), isRetrying: false }
  expect(summaryText(translators.en, 'en', changes && { ...summary, ...changes })).toBe(text)
})

test('the summary follows the switch and each backup of its user', async () => {
  let summary: BackupSummary | null = null
  const stop = followBackupSummary('ann', latest => {
    summary = latest
  })
  await writeCloudBackupAutoEnabled('ann', true)
  await expect.poll(() => summary).toEqual({ autoEnabled: true, lastSuccess: null, isRetrying: false })

  const end = async (status: 'failed' | 'success', finishedAt: string) => {
    await writeCloudBackupLastOutcome('ann', { status, finishedAt })
    const counters = { completedItems: 0, totalItems: 0, completedBytes: 0, totalBytes: 0 }
    const stage = status === 'failed' ? 'failed' : 'completed'
    publishCloudBackupProgress({ operation: 'backup', userId: 'ann', stage, ...counters })
  }
  await end('failed', '2026-07-10T10:00:00.000Z')
  await expect.poll(() => summary?.isRetrying).toBe(true)
  await writeCloudBackupLastSuccess('ann', '2026-07-10T10:01:00.000Z')
  await end('success', '2026-07-10T10:01:00.000Z')
  await expect.poll(() => summary?.lastSuccess).toEqual(new Date('2026-07-10T10:01:00.000Z'))
  stop()
  expect(summary).toBeNull()
})
