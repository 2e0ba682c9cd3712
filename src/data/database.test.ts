import { renameSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { phone } from '../platform/testPhone.node'
import { getAllCategories } from './categoryRows'
import {
  clearAllData,
  getCloudBackupLocalRevision,
  initDatabase,
  markCloudBackupSettingsChanged,
  runDatabaseTransaction,
} from './database'
import { issueLocalDataReplacementConsent } from './replacementConsent'
import { addTag, getAllTags } from './tagRows'

test('a failed opening is tried again, and calls during the first opening wait for all of it', async () => {
  const folder = join(phone.folder, 'databases')
  renameSync(folder, `${folder}.away`)
  await expect(initDatabase()).rejects.toThrow()
  renameSync(`${folder}.away`, folder)
  const [tags, categories, revision] = await Promise.all([
    getAllTags(),
    getAllCategories(),
    getCloudBackupLocalRevision(),
  ])
  expect([tags.length, categories.length, revision]).toEqual([10, 12, 0])
})

test('a transaction that fails leaves nothing behind, the revision included', async () => {
  const before = await getCloudBackupLocalRevision()
  const work = runDatabaseTransaction(async () => {
    await addTag('half done')
    throw new Error('no')
  })
  await expect(work).rejects.toThrow('no')
  expect(await getAllTags()).not.toContain('half done')
  expect(await getCloudBackupLocalRevision()).toBe(before)
})

test('the revision rises with settings too, and unreadable text counts as 0', async () => {
  const database = await initDatabase()
  for (const [stored, read] of [
    ['17', 17],
    ['-4', 0],
    ['abc', 0],
  ] as const) {
    await database.run(
      "UPDATE app_metadata SET value = ? WHERE key = 'cloud_backup_local_revision_v1'",
      stored,
    )
    expect(await getCloudBackupLocalRevision()).toBe(read)
  }
  await markCloudBackupSettingsChanged()
  expect(await getCloudBackupLocalRevision()).toBe(1)
})

test('everything is deleted only with the consent of the user, and categories stay', async () => {
  await expect(clearAllData({ operation: 'cloud_restore', confirmedAt: 0 })).rejects.toThrow(
    'LOCAL_DATA_REPLACEMENT_CONFIRMATION_REQUIRED',
  )
  expect(await getAllTags()).toHaveLength(10)
  await clearAllData(issueLocalDataReplacementConsent('cloud_restore'))
  expect([(await getAllTags()).length, (await getAllCategories()).length]).toEqual([0, 12])
})
