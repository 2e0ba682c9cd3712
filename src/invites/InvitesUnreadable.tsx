/*
 * Fills the place of invites that couldn't be loaded with a title, a hint drawn from the failure
 * and a single button.
 */
import { useRouter } from 'expo-router'
import { useAuth } from '../backend/AuthProvider'
import { NothingHere } from '../frame/controls/NothingHere'
import { TextButton } from '../frame/controls/TextButton'
import { useLanguage } from '../frame/LanguageProvider'
import type { TextKey } from '../frame/texts'
import { failureText } from '../frame/texts/failureText'

interface InvitesUnreadableProps {
  title: TextKey
  /**
   * Whatever was caught can be handed over as it is; failureText makes the hint from it.
   */
  reason: unknown
  onRetry: () => void
}

/** In place of what the back end didn't tell, with the way to try again or to sign in. */
export function InvitesUnreadable({ title, reason, onRetry }: InvitesUnreadableProps) {
  const router = useRouter()
  const { t } = useLanguage()
  const { user, isLoading } = useAuth()
  // A missing user counts as signed out only once the account has finished loading. Until then the
  // button offers another try, so that nobody is sent to sign in too early.
  const isSignedOut = !user && !isLoading
  return (
    <NothingHere icon="cloud-off" title={t(title)} hint={failureText(t, reason)}>
      <TextButton
        label={t(isSignedOut ? 'invite.createSignIn' : 'common.tryAgain')}
        onPress={isSignedOut ? () => router.navigate('/login') : onRetry}
      />
    </NothingHere>
  )
}
