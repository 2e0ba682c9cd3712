import { clearAllData, getCloudBackupLocalRevision, runDatabaseTransaction } from '../../data/database'
import { notifyLocalDataMutation } from '../../data/localDataChanges'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { languageChoice } from '../../frame/languageChoice'
import { themeChoice } from '../../frame/theme/themePreferences'
import { readLocalDataSnapshot } from '../cloud/captureSnapshot'
import { hasMeaningfulLocalBackupData } from '../cloud/meaningfulData'
import { mergeOperations, replaceOperations, settingAppliers } from '../importing/databaseOperations'
import { applySettings, importQuorvelData, type SettingAppliers } from '../importing/importData'
import { mergeQuorvelData } from '../importing/mergeData'
import type { BackupPayload, OnRecipeMapped } from '../payload/backupPayload'
import { buildQuorvelPayloadWithLocalMedia } from '../payload/buildPayload'
import type { BackupAppSettings, LocalDataSnapshot } from '../payload/localDataSnapshot'
import { buildBackupFileName, writeBackupJson } from './localBackupFiles'

/**
 * Puts a backup into the data on this phone: next to what is there, or in place of what a new phone has by itself.
 * Either all of it comes or nothing changes. Gives the revision that the data has then.
 *
 * What the user has saved while the backup was on its way counts: the data is read in the transaction, and nobody
 * saves anything until it ends.
 */
export async function applyBackup(payload: BackupPayload, onRecipeMapped?: OnRecipeMapped): Promise<number> {
  let revision = 0
  let appliers: SettingAppliers = settingAppliers
  await runDatabaseTransaction(async () => {
    const local = await readLocalDataSnapshot(languageChoice.current(), themeChoice.current())
    if (hasMeaningfulLocalBackupData(local)) {
      await mergeQuorvelData(payload, { ...(await mergeOperations(payload)), onRecipeMapped })
      appliers = appliersForUnset(local.appSettings)
    } else {
      await keepSafetyCopy(local)
      const consent = issueLocalDataReplacementConsent('cloud_restore')
      await clearAllData(consent, { withinTransaction: true })
      await importQuorvelData(payload, { ...(await replaceOperations(payload)), onRecipeMapped }, consent)
    }
    revision = await getCloudBackupLocalRevision()
  })
  notifyLocalDataMutation()
  if (payload.appSettings) await applySettings(payload.appSettings, appliers)
  return revision
}

/** A new phone has only its categories, meals and looks. Still nobody should have to remember them. */
async function keepSafetyCopy(local: LocalDataSnapshot): Promise<void> {
  const copy = await buildQuorvelPayloadWithLocalMedia(local)
  await writeBackupJson(buildBackupFileName(), JSON.stringify(copy))
}

/** Next to the user's own data, a setting of the backup counts only where they have chosen nothing yet. */
function appliersForUnset(local: BackupAppSettings): SettingAppliers {
  const { kitchenProfile, curatedRecipeVisibility, curatedRecipeSortMode } = local
  const isUnset = (appSettings: Partial<BackupAppSettings>) =>
    !hasMeaningfulLocalBackupData({ ...NO_LISTS, appSettings })
  const { applyKitchenProfile, applyCuratedRecipeVisibility, applyCuratedRecipeSortMode } = settingAppliers
  return {
    ...(isUnset({ kitchenProfile }) && { applyKitchenProfile }),
    ...(isUnset({ curatedRecipeVisibility }) && { applyCuratedRecipeVisibility }),
    ...(isUnset({ curatedRecipeSortMode }) && { applyCuratedRecipeSortMode }),
  }
}

const NO_LISTS = { recipes: [], plans: [], shoppingItems: [], cookRecords: [], pantryItems: [] }
