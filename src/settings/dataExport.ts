import { captureCurrentCloudBackupSnapshot } from '../backup/cloud/captureSnapshot'
import { type BackupPackageProgress, writeQuorvelPackageFile } from '../backup/package/writePackage'
import { createLiveState } from '../domain/liveState'
import { languageChoice } from '../frame/languageChoice'
import type { TextKey } from '../frame/texts'
import { storingFailure } from '../frame/texts/failureText'
import { themeChoice } from '../frame/theme/themePreferences'
import { saveFile } from '../platform/chosenFiles'
import { cacheDirectory, deleteFile } from '../platform/files'
import { yieldToUiThread } from '../platform/pauses'
import { trackSettingsEvent } from './settingsEvents'

export interface ExportProgress {
  /** Until pictures are being packed, while they are, and once the user can say where the file goes. */
  phase: 'preparing' | 'packaging' | 'sharing'
  completedMedia: number
  totalMedia: number
  percent: number
}

const AT_START: ExportProgress = { phase: 'preparing', completedMedia: 0, totalMedia: 0, percent: 0 }

/** An export goes on when its screen is left, and shows again when the user comes back. */
export const runningExport = createLiveState<{ progress: ExportProgress | null }>({ progress: null })

function show(progress: ExportProgress | null): void {
  if (JSON.stringify(progress) !== JSON.stringify(runningExport.read().progress)) {
    runningExport.change({ progress })
  }
}

/**
 * Writes everything into one file and lets the user say where it goes. Gives nothing when they don't, or else how many
 * pictures the saved file lacks: some are gone, and others their site doesn't give just now.
 */
export async function performExportData(): Promise<
  { missingPictures: number } | { failure: TextKey } | undefined
> {
  if (runningExport.read().progress) return
  trackSettingsEvent('settings_export_save_click')
  show(AT_START)
  try {
    await yieldToUiThread(50)
    const { snapshot } = await captureCurrentCloudBackupSnapshot(
      await languageChoice.read(),
      await themeChoice.read(),
    )
    const folder = `${cacheDirectory()}export/`
    // The last export stayed there for as long as its copy was being made.
    await deleteFile(folder).catch(() => {})
    const file = folder + encodeURIComponent(exportFileName(new Date()))
    const { mediaCount, externalMediaCount } = await writeQuorvelPackageFile(snapshot, file, {
      onProgress: progress => show(whilePackaging(progress)),
    })
    show({ phase: 'sharing', completedMedia: mediaCount, totalMedia: mediaCount, percent: 100 })
    if (!(await saveFile(file))) {
      trackSettingsEvent('settings_export_save_cancelled')
      return
    }
    trackSettingsEvent('settings_export_save_success', {
      channel: 'android_saf',
      format: 'zip_package',
      media_count: mediaCount,
    })
    return { missingPictures: externalMediaCount }
  } catch (error) {
    console.warn('Data not exported:', error)
    const reason = error instanceof Error ? error.message.slice(0, 120) : ''
    trackSettingsEvent('settings_export_save_failed', { error: reason || 'unknown' })
    return { failure: storingFailure(error, 'settings.dataExportFailed') }
  } finally {
    show(null)
  }
}

/** "Quorvel数据-20260710-183000.quorvel", in local time. */
function exportFileName(now: Date): string {
  const digits = (...parts: number[]) => parts.map(part => String(part).padStart(2, '0')).join('')
  const day = digits(now.getFullYear(), now.getMonth() + 1, now.getDate())
  return `Quorvel数据-${day}-${digits(now.getHours(), now.getMinutes(), now.getSeconds())}.quorvel`
}

function whilePackaging(progress: BackupPackageProgress): ExportProgress {
  const { completedMedia, totalMedia, completedBytes, totalBytes } = progress
  const percent = totalBytes > 0 ? Math.min(99, Math.round((completedBytes * 100) / totalBytes)) : 0
  return { phase: 'packaging', completedMedia, totalMedia, percent }
}
