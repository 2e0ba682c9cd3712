import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'

/** Says that a shopping list couldn't be changed. What is still on it, the list itself shows. */
export function useFailureReport(): (error: unknown) => void {
  const { t } = useLanguage()
  return error => {
    console.error('Shopping list not changed:', error)
    haptics.error()
    showAlert(t('common.error'), t(storingFailure(error, 'shopping.completeAllFailed')))
  }
}
