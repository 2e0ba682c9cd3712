import { useEffect, useRef, useState } from 'react'
import { reportAction } from '../../backend/usageEvents'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import type { Translate } from '../../frame/texts'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { deviceInfo } from '../../platform/device'
import {
  type AndroidUpdateManifest,
  checkForAndroidUpdate,
  downloadAndroidUpdate,
  installAndroidUpdate,
  releaseNoteLines,
  requestAndroidInstallPermission,
} from './androidUpdate'

export interface AndroidUpdateProgress {
  phase: 'downloading' | 'permission' | 'verifying' | 'opened' | 'error'
  /** The share of the package that has come, 0 to 1. */
  progress: number
  versionName: string
  /** What went wrong, in phase "error". */
  error?: string
}

/** Looks for a newer package, and with the user's consent leads it to the system's installer. */
export function useAndroidUpdate() {
  const { t } = useLanguage()
  const [found, setFound] = useState<AndroidUpdateManifest | null>(null)
  const [isChecked, setIsChecked] = useState(false)
  // Busy through the question and the update that follow the check.
  const checking = useOneAtATime()
  const [progress, setProgress] = useState<AndroidUpdateProgress | null>(null)

  const isOnScreen = useRef(false)
  useEffect(() => {
    isOnScreen.current = true
    return () => {
      isOnScreen.current = false
    }
  }, [])

  async function check() {
    track('settings_check_update')
    const answer = await checkForAndroidUpdate().catch(error => {
      console.warn('checkForAndroidUpdate:', error)
      return null
    })
    // Over another screen the question would come as a surprise, and nothing would show the update that follows it.
    if (!isOnScreen.current) return
    if (answer) {
      setIsChecked(true)
      setFound(answer.hasUpdate ? answer.manifest : null)
    }
    if (!answer) tell(t('common.error'), t('settings.updateCheckFailed'))
    else if (!answer.hasUpdate) tell(t('settings.updateLatestTitle'), t('settings.updateLatestMessage'))
    else if (await confirmUpdate(answer.manifest, t)) await runUpdate(answer.manifest)
  }

  const tell = (title: string, message: string) => showAlert(title, message, [{ text: t('common.confirm') }])

  async function runUpdate(manifest: AndroidUpdateManifest) {
    const { versionCode, versionName } = manifest
    const params = { version_code: versionCode, version_name: versionName }
    const enter = (phase: AndroidUpdateProgress['phase'], share: number, error?: string) =>
      setProgress({ phase, progress: share, versionName, error })
    try {
      enter('downloading', 0)
      track('settings_update_download_start', params)
      const uri = await downloadAndroidUpdate(manifest, share => enter('downloading', share))
      enter('permission', 1)
      if (!(await requestAndroidInstallPermission())) throw new Error('INSTALL_PERMISSION_DENIED')
      enter('verifying', 1)
      await installAndroidUpdate(uri, manifest.sha256)
      enter('opened', 1)
      track('settings_update_installer_opened', params)
    } catch (failure) {
      const error = (failure instanceof Error && failure.message) || 'UNKNOWN_UPDATE_ERROR'
      enter('error', 0, error)
      track('settings_update_failed', { version_code: versionCode, error: error.slice(0, 120) })
    }
  }

  return {
    found,
    isChecked,
    isChecking: checking.isBusy,
    progress,
    checkForUpdate: () => checking.run(check),
    closeProgress: () => setProgress(null),
  }
}

/** Whether the package bears the version that is running: it mends that one. */
export const isRepair = ({ versionName }: AndroidUpdateManifest): boolean =>
  versionName.trim() === deviceInfo().appVersion.trim()

function confirmUpdate(manifest: AndroidUpdateManifest, t: Translate): Promise<boolean> {
  const title = isRepair(manifest) ? 'settings.updateRepairTitle' : 'settings.updateAvailableTitle'
  const notes = releaseNoteLines(manifest)
  if (notes.length === 0) notes.push(t('settings.updateReleaseNotesFallback'))
  return new Promise(answer => {
    showAlert(
      t(title),
      [t('settings.updateReleaseNotesTitle'), ...notes.map(note => `• ${note}`)].join('\n'),
      [
        { text: t('appUpdate.later'), style: 'cancel', onPress: () => answer(false) },
        { text: t('appUpdate.updateNow'), onPress: () => answer(true) },
      ],
      { cancelable: true, onDismiss: () => answer(false) },
    )
  })
}

function track(action: string, params?: Record<string, unknown>) {
  reportAction(action, { route: '/(tabs)/settings', params })
}
