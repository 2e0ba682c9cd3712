import { ActivityIndicator } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { SettingItem } from '../SettingItem'
import { AndroidUpdateOverlay } from './AndroidUpdateOverlay'
import { offersAndroidUpdates } from './androidUpdate'
import { isRepair, useAndroidUpdate } from './useAndroidUpdate'

/** Looks for a newer package of the app and installs it. Absent where there is nowhere to look. */
export function AndroidUpdateSetting() {
  return offersAndroidUpdates() ? <UpdateRow /> : null
}

function UpdateRow() {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const { found, isChecked, isChecking, progress, checkForUpdate, closeProgress } = useAndroidUpdate()

  function subtitle() {
    if (found) {
      return t(
        isRepair(found) ? 'settings.updateRepairAvailable' : 'settings.updateAvailable',
        found.versionName,
      )
    }
    if (isChecking) return t('settings.updateChecking')
    return t(isChecked ? 'settings.updateLatestShort' : 'settings.checkUpdateDesc')
  }

  return (
    <>
      <SettingItem
        icon="system-update"
        title={t('settings.checkUpdate')}
        subtitle={subtitle()}
        dot={found !== null}
        onPress={checkForUpdate}
        trailing={isChecking ? <ActivityIndicator size="small" color={primary} /> : undefined}
      />
      <AndroidUpdateOverlay progress={progress} onClose={closeProgress} />
    </>
  )
}
