import {
  readCloudBackupConfirmedRevision,
  readCloudBackupLastOutcome,
  readCloudBackupLastSuccess,
} from '../../backup/cloud/backupRecords'
import { getCloudBackupLocalRevision } from '../../data/database'
import { type DishInviteDiagnosticEmitter, emitInviteDiagnostic } from '../inviteDiagnostics'

/** Whether the latest cloud backup is known to hold all of this phone's data, every picture included. */
export async function hasCurrentCloudBackupForLocalData(
  userId: string,
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<boolean> {
  const [localRevision, confirmedRevision, outcome, lastSuccess] = await Promise.all([
    getCloudBackupLocalRevision(),
    readCloudBackupConfirmedRevision(userId),
    readCloudBackupLastOutcome(userId),
    readCloudBackupLastSuccess(userId),
  ])
  emitInviteDiagnostic(diagnostics, 'context', {
    local_rev: localRevision,
    confirmed_rev: confirmedRevision,
    outcome: outcome?.status ?? 'none',
  })
  const answer = (isCurrent: boolean, reason: string) => {
    emitInviteDiagnostic(diagnostics, 'context', { can_confirm: isCurrent, confirm_reason: reason })
    return isCurrent
  }
  if (localRevision > confirmedRevision) return answer(false, 'revision_ahead')
  if (outcome?.status === 'success' || outcome?.status === 'up-to-date') return answer(true, 'completed')
  // Earlier versions of the app kept the time of a backup, but not how it went.
  if (!outcome && lastSuccess) return answer(true, 'legacy_completed')
  return answer(false, 'outcome_not_confirmed')
}
