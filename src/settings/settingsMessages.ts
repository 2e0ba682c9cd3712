import { showAlert } from '../frame/alerts'
import { useLanguage } from '../frame/LanguageProvider'
import { openAddress } from '../platform/links'

/** What the settings tell, as alerts over whatever is open. Questions are asked with `askBeforeLoss`. */
export function useSettingsMessages() {
  const { t } = useLanguage()

  function showMessage(title: string, body: string) {
    showAlert(title, body, [{ text: t('common.confirm') }])
  }

  return {
    showMessage,

    /** Says that something was done; a touch beside it is enough to go on. */
    showSheetSuccess(title: string, body: string) {
      showAlert(title, body, [{ text: t('common.ok') }], { cancelable: true })
    },

    /** Opens a page in the system's browser. */
    async openExternalUrl(address: string) {
      try {
        await openAddress(address)
      } catch {
        showMessage(t('common.error'), t('common.couldNotOpenLink'))
      }
    },
  }
}
