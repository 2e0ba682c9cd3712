import { runDatabaseTransaction } from '../../data/database'
import { notifyLocalDataMutation } from '../../data/localDataChanges'
import type { LocalDataReplacementConsent } from '../../data/replacementConsent'
import type { BackupPayload } from '../payload/backupPayload'
import { replaceOperations, settingAppliers } from './databaseOperations'
import { applySettings, importQuorvelData } from './importData'
import { preparePictures } from './preparePictures'

/**
 * Imports what was read from a backup file. When it fails, the library is as it was and no picture has stayed. A damaged
 * picture fails nothing: the rest comes without it.
 */
export async function importQuorvelFile(
  uri: string,
  read: BackupPayload,
  consent?: LocalDataReplacementConsent,
): Promise<{ recipeCount: number; damagedPictures: number }> {
  const { payload, damagedPictures, discard } = await preparePictures(read, uri)
  let recipeCount = 0
  try {
    await runDatabaseTransaction(async () => {
      const result = await importQuorvelData(payload, await replaceOperations(payload), consent)
      recipeCount = result.recipeCount
    })
  } catch (error) {
    await discard()
    throw error
  }
  notifyLocalDataMutation()
  if (payload.appSettings && payload.version >= 2) await applySettings(payload.appSettings, settingAppliers)
  return { recipeCount, damagedPictures }
}
