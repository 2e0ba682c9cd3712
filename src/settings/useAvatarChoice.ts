import { latestKitchenProfile, persistKitchenAvatar, writeKitchenProfile } from '../data/kitchenProfile'
import { showAlert } from '../frame/alerts'
import { useLanguage } from '../frame/LanguageProvider'
import { storingFailure } from '../frame/texts/failureText'
import { useOneAtATime } from '../frame/useOneAtATime'
import { pickPictures } from '../platform/picker'
import { trackSettingsEvent } from './settingsEvents'

/** Lets the user choose another picture for the kitchen. */
export function useAvatarChoice() {
  const { t } = useLanguage()
  const { run, isBusy } = useOneAtATime()

  async function choose() {
    try {
      const picked = await pickPictures({ from: 'library', crop: [1, 1], quality: 0.82 })
      const [uri] = picked.status === 'picked' ? picked.uris : []
      if (uri) {
        const avatarUri = await persistKitchenAvatar(uri)
        // The name may have changed while the picture was being copied.
        await writeKitchenProfile({ ...latestKitchenProfile.read(), avatarUri })
        trackSettingsEvent('settings_update_kitchen_avatar', { source: 'library' })
      }
    } catch (error) {
      showAlert(t('common.error'), t(storingFailure(error, 'settings.kitchenAvatarSaveFailed')))
    }
  }

  return { isBusy, choose: () => run(choose) }
}
