import type { CloudBackupItem } from '../../backend/cloudBackupApi'

/** Work of which only one runs in the whole app, for one user. */
interface SingleRun<Result> {
  /** Whose run it is; null while there is none. */
  readonly userId: string | null
  /** Starts the work, or gives the result of what runs for this user already. Fails while another user's runs. */
  start(userId: string, work: () => Promise<Result>): Promise<Result>
}

function createSingleRun<Result>(): SingleRun<Result> {
  let running: { userId: string; result: Promise<Result> } | null = null
  return {
    get userId() {
      return running?.userId ?? null
    },
    async start(userId, work) {
      if (running && running.userId !== userId) throw new Error('CLOUD_BACKUP_BUSY')
      running ??= {
        userId,
        // The work finds itself running from its first step on.
        result: Promise.resolve()
          .then(work)
          .finally(() => {
            running = null
          }),
      }
      return running.result
    },
  }
}

export interface BackupAttemptResult {
  /** "disabled": automatic backup is off; "up-to-date": there was nothing to send. */
  status: 'disabled' | 'up-to-date' | 'completed'
  /** The local revision on which this was decided. */
  revision: number
  /** With "completed". */
  backup?: CloudBackupItem
}

/** Finds out whether there is anything to back up, and does it. */
export const activeAttempt = createSingleRun<BackupAttemptResult>()
/** Sends a backup. */
export const activeUpload = createSingleRun<CloudBackupItem>()
