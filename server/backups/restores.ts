import { ApiError } from '../http'
import type { Store } from '../store'

const DAY = 24 * 60 * 60 * 1000

/** Remembers which backups are being restored, and lets an account restore only so many different ones a month. */
export function createRestores(store: Store, restoresAMonth: number, now: () => number) {
  store.exec(`
    CREATE TABLE IF NOT EXISTS begun_restores (
      account_id TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
      backup_id TEXT NOT NULL,
      begun_at INTEGER NOT NULL,
      PRIMARY KEY (account_id, backup_id)
    );
    DROP TABLE IF EXISTS restores;`)

  return {
    /** A restore that is tried again costs nothing. */
    begin(accountId: string, backupId: string) {
      const today = new Date(now())
      const others = store.all(
        'SELECT 1 FROM begun_restores WHERE account_id = ? AND backup_id <> ? AND begun_at >= ?',
        accountId,
        backupId,
        Date.UTC(today.getUTCFullYear(), today.getUTCMonth()),
      )
      if (others.length >= restoresAMonth) {
        throw new ApiError(429, '本月恢复次数已用完', { code: 'CLOUD_BACKUP_MONTHLY_RESTORE_LIMIT' })
      }
      store.run('INSERT OR REPLACE INTO begun_restores VALUES (?, ?, ?)', accountId, backupId, now())
    },

    /** The backups that a phone may still be fetching piece by piece. */
    running(accountId: string): Set<string> {
      const restores = store.all<{ backup_id: string }>(
        'SELECT backup_id FROM begun_restores WHERE account_id = ? AND begun_at > ?',
        accountId,
        now() - DAY,
      )
      return new Set(restores.map(({ backup_id }) => backup_id))
    },
  }
}
