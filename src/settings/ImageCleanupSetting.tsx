import { useDatabase } from '../data/DatabaseProvider'
import { useLanguage } from '../frame/LanguageProvider'
import { useOneAtATime } from '../frame/useOneAtATime'
import { handleImageCacheCleanup } from './imageCleanup'
import { SettingItem } from './SettingItem'
import { useSettingsMessages } from './settingsMessages'

/** Frees the space of pictures that no recipe or record shows any more. */
export function ImageCleanupSetting() {
  const { t } = useLanguage()
  const { isLoading, error, refreshAll } = useDatabase()
  const { showMessage } = useSettingsMessages()
  const { run } = useOneAtATime()

  async function cleanUp() {
    const message = await run(() => handleImageCacheCleanup(t, isLoading || error !== null))
    if (message) showMessage(...message)
    // Read anew, the library may allow the next try.
    if (error !== null) void refreshAll()
  }

  return <SettingItem icon="delete-sweep" title={t('settings.imageCacheCleanup')} onPress={cleanUp} />
}
