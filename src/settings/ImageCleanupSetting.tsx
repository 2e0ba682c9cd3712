/*
 * Starts the cleanup of cached pictures from a settings line and shows the message that comes of
 * it.
 */
import { useLanguage } from '../frame/LanguageProvider'
import { useOneAtATime } from '../frame/useOneAtATime'
import { handleImageCacheCleanup } from './imageCleanup'
import { SettingItem } from './SettingItem'
import { useSettingsMessages } from './settingsMessages'

/** Frees the space of pictures that no recipe or record shows any more. */
export function ImageCleanupSetting() {
  const { t } = useLanguage()
  const { showMessage } = useSettingsMessages()
  const { run } = useOneAtATime()

  async function cleanUp() {
    const message = await run(() => handleImageCacheCleanup(t))
    // The message is a list of arguments for showMessage, hence the spreading. Without one,
    // nothing is shown.
    if (message) showMessage(...message)
  }

  return <SettingItem icon="delete-sweep" title={t('settings.imageCacheCleanup')} onPress={cleanUp} />
}
