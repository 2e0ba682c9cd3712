/*
 * Tries the safety copies and the restore marker against the files and stored values of a test
 * phone. Copies are written all at once and then looked up in the folder itself; markers are
 * written, read back and compared with backups and revisions.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { phone } from '../../platform/testPhone.node'
import { buildBackupFileName, writeBackupJson } from './localBackupFiles'
import {
  isCloudBackupAlreadyRestored,
  readCloudBackupRestoreMarker,
  writeCloudBackupRestoreMarker,
} from './restoreMarker'

test('a safety copy never takes the place of another, even of the same second', async () => {
  // Months count from 0, so 6 is July, and single digits are padded: 8, 5 and 2 become 080502.
  const name = buildBackupFileName(new Date(2026, 6, 4, 8, 5, 2))
  expect(name).toBe('2026-07-04-Quorvel-080502.quorvel')
  // All seven writes start together, so they get different names only if each waits for the one
  // before. The number goes in front of the extension, whatever its case, or at the end where
  // there is none, as with 'notes'.
  const written = await Promise.all(
    [name, name, name, 'Kitchen.QUORVEL', 'Kitchen.QUORVEL', 'notes', 'notes'].map((name, place) =>
      writeBackupJson(name, `菜 ${place}`),
    ),
  )
  const folder = join(phone.folder, 'documents/quorvel-backups')
  expect(readdirSync(folder).sort()).toEqual([
    '2026-07-04-Quorvel-080502-1.quorvel',
    '2026-07-04-Quorvel-080502-2.quorvel',
    name,
    'Kitchen-1.QUORVEL',
    'Kitchen.QUORVEL',
    'notes',
    'notes-1',
  ])
  expect(written[1]?.uri).toBe(`${written[0]?.directoryUri}2026-07-04-Quorvel-080502-1.quorvel`)
  // Place 4 is the second 'Kitchen.QUORVEL', so the numbers follow the order of the calls.
  expect(readFileSync(join(folder, 'Kitchen-1.QUORVEL'), 'utf8')).toBe('菜 4')
})

test('a backup counts as restored until the data on the phone changes', async () => {
  const backup = { id: 'b1', sha256: 'ab' }
  const marker = await writeCloudBackupRestoreMarker('ann', backup, 7)
  expect(await readCloudBackupRestoreMarker('ann')).toEqual(marker)
  expect(await readCloudBackupRestoreMarker('bob')).toBeNull()
  expect(isCloudBackupAlreadyRestored(backup, marker, 7)).toBe(true)
  // Another id with the same digest still counts as the same backup.
  expect(isCloudBackupAlreadyRestored({ id: 'b2', sha256: 'ab' }, marker, 7)).toBe(true)
  // Revision 8 is no longer the 7 that the marker holds.
  expect(isCloudBackupAlreadyRestored(backup, marker, 8)).toBe(false)
  expect(isCloudBackupAlreadyRestored(backup, marker, null)).toBe(false)
  expect(isCloudBackupAlreadyRestored(backup, null, 7)).toBe(false)
  const withoutDigest = { ...marker, backupSha256: '' }
  expect(isCloudBackupAlreadyRestored({ id: 'b2', sha256: '' }, withoutDigest, 7)).toBe(false)
})

// Each case spoils one member of a good marker; a revision has to be a whole number, not negative
// and not text.
test.each([{ localRevision: -1 }, { localRevision: 1.5 }, { localRevision: '7' }, { backupId: '' }])(
  'a stored marker with %j is none',
  async damage => {
    const marker = await writeCloudBackupRestoreMarker('ann', { id: 'b1', sha256: '' }, 7)
    phone.values.set('cloud_backup_restore_marker_v1_ann', JSON.stringify({ ...marker, ...damage }))
    expect(await readCloudBackupRestoreMarker('ann')).toBeNull()
  },
)
