/*
 * Checks that of concurrent writes of 7, 5 and 6 the highest stays, though it comes first.
 */
import { expect, test } from 'vitest'
import { readCloudBackupConfirmedRevision, writeCloudBackupConfirmedRevision } from './backupRecords'

test('the confirmed revision never falls', async () => {
  await Promise.all([7, 5, 6].map(revision => writeCloudBackupConfirmedRevision('ben', revision)))
  expect(await readCloudBackupConfirmedRevision('ben')).toBe(7)
})
