import { useEffect, useRef } from 'react'
import { Keyboard } from 'react-native'
import { useAuth } from '../../backend/AuthProvider'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { showToast } from '../../platform/toast'
import { createDishInviteDiagnostics, emitInviteDiagnostic } from '../inviteDiagnostics'
import { askForResultNotification } from '../resultNotification'
import { inviteShareText, shareDishInvite } from '../shareDishInvite'
import { inviteFailureText } from './inviteFailureText'
import { inviteLimits } from './inviteForm'
import { BackupNeededError, type InviteDetails, sendInvite } from './sendInvite'
import type { InviteForm } from './useInviteForm'

interface SendingSurroundings {
  /** The invite stands, whatever becomes of its link. */
  onSent: () => void
  onOpenCloudBackup: () => void
  /** The cook knows of the invite, and the screen has done its work. */
  onCreated: (inviteId: string, shareUrl: string) => void
}

/** Makes the invite that the form describes, and passes its link on. */
export function useInviteSending(form: InviteForm, surroundings: SendingSurroundings) {
  const { onSent, onOpenCloudBackup, onCreated } = surroundings
  const { t, language, resolvedLanguage } = useLanguage()
  const { theme } = useTheme()
  const userId = useAuth().user?.id
  const { run, isBusy } = useOneAtATime()
  const underWay = useRef<AbortController>(undefined)
  const cancel = () => underWay.current?.abort()
  useEffect(() => () => underWay.current?.abort(), [])

  async function create(signal: AbortSignal) {
    const details = form.describe()
    const diagnostic = createDishInviteDiagnostics(form.selected.length)
    emitInviteDiagnostic(diagnostic, 'before_create')
    try {
      const { invite, shareUrl } = await sendInvite(details, { userId, language, theme, diagnostic, signal })
      inviteLimits.write(form.limits).catch(() => {})
      void askForResultNotification(invite.id, resolvedLanguage)
      onSent()
      const finish = () => onCreated(invite.id, shareUrl)
      emitInviteDiagnostic(diagnostic, 'share_requested')
      await share(details, shareUrl).then(finish, error => {
        emitInviteDiagnostic(diagnostic, 'operation_error', { reason: 'exception' })
        console.warn('Invite not shared:', error)
        // A second invite would be the answer to "failed".
        showAlert(t('invite.createNotShared'), t('invite.createNotSharedHint'), [
          { text: t('invite.createOpenResults'), onPress: finish },
        ])
      })
      emitInviteDiagnostic(diagnostic, 'share_returned')
    } catch (error) {
      if (signal.aborted) return
      emitInviteDiagnostic(diagnostic, 'operation_error', { reason: 'exception' })
      if (error instanceof BackupNeededError) return askForBackup(error.pictures)
      console.warn('Invite not created:', error)
      haptics.error()
      showAlert(t('invite.createFailed'), inviteFailureText(t, error))
    }
  }

  async function share(details: InviteDetails, shareUrl: string) {
    const outcome = await shareDishInvite(inviteShareText(details, shareUrl), shareUrl)
    if (outcome === 'copied') showToast(t('invite.createLinkCopied'))
  }

  const askForBackup = (pictures: number) =>
    showAlert(t('plan.dishInviteBackupRequiredTitle'), t('plan.dishInviteBackupRequiredMessage', pictures), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('plan.dishInviteBackupRequiredAction'), onPress: onOpenCloudBackup },
    ])

  function start() {
    if (!form.title.trim()) return showAlert(t('common.notice'), t('invite.createNameMissing'))
    Keyboard.dismiss()
    const thisOne = new AbortController()
    void run(() => {
      underWay.current = thisOne
      // Whoever cancels waits for nothing. What has been made by then is undone behind the scenes.
      const cancelled = new Promise<void>(end => thisOne.signal.addEventListener('abort', () => end()))
      return Promise.race([create(thisOne.signal), cancelled])
    })
  }

  return { start, cancel, isBusy }
}
