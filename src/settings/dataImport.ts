import { importQuorvelFile } from '../backup/importing/importFile'
import { isQuorvelFileName, readQuorvelFile } from '../backup/package/readPackage'
import { issueLocalDataReplacementConsent } from '../data/replacementConsent'
import type { TextKey } from '../frame/texts'
import { storingFailure } from '../frame/texts/failureText'
import { type ChosenFile, chooseFile } from '../platform/chosenFiles'
import { deleteFile } from '../platform/files'

/** What to tell in the end. It is put into words then: the backup may have brought another language. */
export interface ImportOutcome {
  title: TextKey
  lines: [text: TextKey, ...args: number[]][]
}

const failure = (text: TextKey): ImportOutcome => ({ title: 'common.error', lines: [[text]] })

const UNREADABLE: Record<string, TextKey> = {
  INVALID_JSON: 'settings.recipeImportInvalidJson',
  UNSUPPORTED_VERSION: 'settings.recipeImportUnsupportedVersion',
}

interface ImportScreen {
  /** Covers everything, or uncovers it, and ends when that can be seen. */
  cover: (isCovered: boolean) => Promise<void>
  askToReplace: () => Promise<boolean>
  refreshAll: () => Promise<void>
}

/** Lets the user choose a backup file and imports it. Gives nothing when they don't want to after all. */
export async function handleImportRecipes(screen: ImportScreen): Promise<ImportOutcome | undefined> {
  const { cover, askToReplace, refreshAll } = screen
  let file: ChosenFile | null = null
  try {
    file = await chooseFile(() => void cover(true))
    if (!file) return
    if (!isQuorvelFileName(file.name)) return failure('settings.recipeImportWrongExtension')
    const read = await readQuorvelFile(file.uri)
    if (!read.ok) return failure(UNREADABLE[read.code] ?? 'settings.recipeImportInvalidFile')
    await cover(false)
    if (!(await askToReplace())) return
    await cover(true)
    const consent = issueLocalDataReplacementConsent('local_backup_import')
    const { recipeCount, damagedPictures } = await importQuorvelFile(file.uri, read.payload, consent)
    await refreshAll()
    const lines: ImportOutcome['lines'] = [['settings.dataImportSuccess', recipeCount]]
    if (damagedPictures > 0) lines.push(['settings.dataImportPicturesDamaged', damagedPictures])
    return { title: 'common.success', lines }
  } catch (error) {
    console.warn('Data not imported:', error)
    return failure(storingFailure(error, 'settings.recipeImportFailed'))
  } finally {
    if (file) await deleteFile(file.uri).catch(() => {})
    await cover(false)
  }
}
