import { cloudBackupErrorCode } from '../cloud/backupFailure'

/** For whoever looks into the log of a phone. */
export function logRestoreFailure(backupId: string, stage: string, error: unknown): void {
  const code = cloudBackupErrorCode(error)
  console.error(`[CloudBackup] restore failed backup=${backupId} stage=${stage} code=${code}`)
}
