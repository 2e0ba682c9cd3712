import { type AlertButton, showAlert } from '../frame/alerts'
import { useLanguage } from '../frame/LanguageProvider'
import { openAddress } from '../platform/links'

/** What the settings tell and ask, each as an alert over whatever is open. */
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

    /** Whether the user wants it done after all. */
    confirmDestructiveAction(title: string, body: string, actionLabel = t('common.confirm')) {
      return new Promise<boolean>(answer => {
        const cancel: AlertButton = {
          text: t('common.cancel'),
          style: 'cancel',
          onPress: () => answer(false),
        }
        const act: AlertButton = { text: actionLabel, style: 'destructive', onPress: () => answer(true) }
        showAlert(title, body, [cancel, act], { cancelable: true, onDismiss: () => answer(false) })
      })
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
