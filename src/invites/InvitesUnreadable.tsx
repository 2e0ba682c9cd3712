import { NothingHere } from '../frame/controls/NothingHere'
import { TextButton } from '../frame/controls/TextButton'
import { useLanguage } from '../frame/LanguageProvider'
import type { TextKey } from '../frame/texts'
import { failureText } from '../frame/texts/failureText'

interface InvitesUnreadableProps {
  title: TextKey
  reason: unknown
  onRetry: () => void
}

/** In place of what the back end didn't tell. */
export function InvitesUnreadable({ title, reason, onRetry }: InvitesUnreadableProps) {
  const { t } = useLanguage()
  return (
    <NothingHere icon="cloud-off" title={t(title)} hint={failureText(t, reason)}>
      <TextButton label={t('common.tryAgain')} onPress={onRetry} />
    </NothingHere>
  )
}
