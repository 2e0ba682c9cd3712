import { type CloudBackupItem, fetchCloudBackups } from '../../backend/cloudBackupApi'
import { addListener } from '../../domain/listeners'

type CompletedListener = (userId: string, backup: CloudBackupItem) => void

const listeners = new Set<CompletedListener>()

/** The account's backups as the back end lists them. */
export const listCloudBackups = fetchCloudBackups

/** Hears every backup that is complete, also one that had nothing to send; gives the function that ends it. */
export function subscribeCloudBackupCompleted(listener: CompletedListener): () => void {
  return addListener(listeners, listener)
}

export function publishCompletedCloudBackup(userId: string, backup: CloudBackupItem): void {
  for (const listener of listeners) listener(userId, backup)
}
