/*
 * Takes the cook's details through `sendInvite` to a shared link, and turns failures into alerts.
 * Until `sendInvite` resolves, a failure means that the invite wasn't created. After that `onSent`
 * runs, and a later failure concerns only the link. `onCreated` follows a successful share
 * directly, or waits until the cook presses the button of the alert.
 */
import { showAlert } from '../../frame/alerts'
import { currentTexts } from '../../frame/currentTexts'
import { haptics } from '../../frame/haptics'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import type { DishInvite } from '../dishInvite'
import { createDishInviteDiagnostics, emitInviteDiagnostic } from '../inviteDiagnostics'
import { askForResultNotification } from '../resultNotification'
import { inviteShareText, shareDishInvite } from '../shareDishInvite'
import { inviteFailureText, needsNewBackup } from './inviteFailureText'
import { inviteLimits } from './inviteForm'
import { BackupNeededError, type InviteDetails, type InviteSender, sendInvite } from './sendInvite'

/**
 * `diagnostic` is left out because `createAndShare` makes its own, from the number of recipes.
 */
interface Creation extends Omit<InviteSender, 'diagnostic'> {
  shownLanguage: ResolvedLanguage
  /** The invite stands, whatever becomes of its link. */
  onSent: () => void
  onOpenCloudBackup: () => void
  /** The cook knows of the invite, and the screen has done its work. */
  onCreated: (inviteId: string, shareUrl: string) => void
}

/** Makes an invite and passes its link on. Tells the cook what has become of it; never fails. */
export async function createAndShare(details: InviteDetails, creation: Creation): Promise<void> {
  // `sender` keeps what `sendInvite` needs, while the callbacks and the shown language stay here.
  const { shownLanguage, onSent, onOpenCloudBackup, onCreated, ...sender } = creation
  const diagnostic = createDishInviteDiagnostics(details.recipes.length)
  const reportFailure = (what: string, error: unknown) => {
    emitInviteDiagnostic(diagnostic, 'operation_error', { reason: 'exception' })
    console.warn(what, error)
    haptics.error()
  }

  emitInviteDiagnostic(diagnostic, 'before_create')
  let created: { invite: DishInvite; shareUrl: string }
  try {
    created = await sendInvite(details, { ...sender, diagnostic })
  } catch (error) {
    // This comes before the other cases: once the cook has called off, no error of any kind brings
    // up an alert or gets reported.
    if (sender.signal.aborted) return
    // A needed backup is a question to the cook, so it skips the error diagnostic, the warning and
    // the haptics.
    if (error instanceof BackupNeededError) return askForBackup(error.pictures, onOpenCloudBackup)
    reportFailure('Invite not created:', error)
    return tellFailure(error, onOpenCloudBackup)
  }

  const { invite, shareUrl } = created
  // Called before sharing, so the caller learns that the invite exists even when the link doesn't
  // go out.
  onSent()
  // Neither this write nor the question about notifications is awaited. Limits that can't be
  // remembered must not make a finished invite look failed.
  inviteLimits.write({ maxPicks: details.max_picks, maxResponses: details.max_responses }).catch(() => {})
  void askForResultNotification(invite.id, shownLanguage)
  const finish = () => onCreated(invite.id, shareUrl)
  try {
    emitInviteDiagnostic(diagnostic, 'share_requested')
    await shareDishInvite(inviteShareText(details, shareUrl), shareUrl)
    emitInviteDiagnostic(diagnostic, 'share_returned')
    finish()
  } catch (error) {
    reportFailure('Invite not shared:', error)
    const t = currentTexts()
    // Whoever reads only that something failed makes a second invite.
    showAlert(t('invite.createNotShared'), t('invite.createNotSharedHint'), [
      { text: t('invite.createOpenResults'), onPress: finish },
    ])
  }
}

function askForBackup(pictures: number, openCloudBackup: () => void) {
  const t = currentTexts()
  showAlert(t('plan.dishInviteBackupRequiredTitle'), t('plan.dishInviteBackupRequiredMessage', pictures), [
    { text: t('common.cancel'), style: 'cancel' },
    { text: t('plan.dishInviteBackupRequiredAction'), onPress: openCloudBackup },
  ])
}

function tellFailure(error: unknown, openCloudBackup: () => void) {
  const t = currentTexts()
  const wayOut = { text: t('plan.dishInviteBackupRequiredAction'), onPress: openCloudBackup }
  // The backup is offered only where a new one helps, as for `INVITE_BACKUP_COPY_NOT_READY`. Other
  // errors pass an empty list of buttons.
  showAlert(
    t('invite.createFailed'),
    inviteFailureText(t, error),
    needsNewBackup(error) ? [{ text: t('common.cancel'), style: 'cancel' }, wayOut] : [],
  )
}
