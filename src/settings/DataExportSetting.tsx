/*
 * Starts an export after the user has confirmed it, and shows how far it has come. The progress
 * lives in runningExport, outside the component, so a line that is drawn anew picks up an export
 * already under way. The outcome comes back from performExportData and is told in a message.
 */
import { useSyncExternalStore } from 'react'
import { ActivityIndicator } from 'react-native'
import { showAlert } from '../frame/alerts'
import { useLanguage } from '../frame/LanguageProvider'
import type { Translate } from '../frame/texts'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { type ExportProgress, performExportData, runningExport } from './dataExport'
import { SettingItem } from './SettingItem'
import { trackSettingsEvent } from './settingsEvents'
import { useSettingsMessages } from './settingsMessages'

/** Puts everything that the user has into a file of their own. */
export function DataExportSetting() {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const { showMessage } = useSettingsMessages()
  // The read function must return the same object as long as nothing has changed, or React would
  // draw again and again. It serves as the server's snapshot, too.
  const { progress } = useSyncExternalStore(runningExport.subscribe, runningExport.read, runningExport.read)

  async function exportData() {
    const outcome = await performExportData()
    // No outcome means that there is nothing to tell, so the export ends without a message.
    if (!outcome) return
    if ('failure' in outcome) return showMessage(t('common.error'), t(outcome.failure))
    const { missingPictures } = outcome
    // Missing pictures don't make the export a failure: with 3 of them, a second line is added to
    // the success message, with 0 none.
    const missing = missingPictures > 0 ? `\n${t('cloudBackup.picturesMissing', missingPictures)}` : ''
    showMessage(t('common.success'), t('settings.dataSaveSuccess') + missing)
  }

  function handleExportData() {
    trackSettingsEvent('settings_export_data')
    showAlert(t('settings.exportData'), t('settings.exportDataConfirmMessage'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.confirm'), onPress: exportData },
    ])
  }

  // While an export runs the line has no onPress, so a second one can't be started from it.
  return (
    <SettingItem
      icon="file-upload"
      title={t('settings.exportData')}
      subtitle={progress ? progressText(t, progress) : undefined}
      onPress={progress ? undefined : handleExportData}
      trailing={progress ? <ActivityIndicator size="small" color={primary} /> : undefined}
    />
  )
}

/**
 * Counts are shown only between the two phases named here. The percentage comes ready-made with
 * the progress and isn't worked out from the counts.
 */
function progressText(t: Translate, { phase, completedMedia, totalMedia, percent }: ExportProgress): string {
  if (phase === 'preparing') return t('settings.exportPreparing')
  if (phase === 'sharing') return t('settings.exportOpeningShare')
  return t('settings.exportProgress', completedMedia, totalMedia, percent)
}
