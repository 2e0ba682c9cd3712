import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import { isRecord, parseJson } from '../../domain/json'
import { clock } from '../../platform/clock'
import { storage } from '../../platform/storage'

/** Which backup a user restored last, and the revision that the data on this phone had right after. */
export interface CloudBackupRestoreMarker {
  backupId: string
  /** As the back end listed it; may be empty. */
  backupSha256: string
  localRevision: number
  /** ISO, UTC. */
  restoredAt: string
}

const storageKey = (userId: string) => `cloud_backup_restore_marker_v1_${userId}`

/** Never fails: what can't be read is no marker. */
export async function readCloudBackupRestoreMarker(userId: string): Promise<CloudBackupRestoreMarker | null> {
  const stored = parseJson(await storage.getItem(storageKey(userId)).catch(() => null), null)
  return isMarker(stored) ? stored : null
}

export async function writeCloudBackupRestoreMarker(
  userId: string,
  backup: Pick<CloudBackupItem, 'id' | 'sha256'>,
  localRevision: number,
): Promise<CloudBackupRestoreMarker> {
  const marker: CloudBackupRestoreMarker = {
    backupId: backup.id,
    backupSha256: backup.sha256,
    localRevision,
    restoredAt: new Date(clock.now()).toISOString(),
  }
  await storage.setItem(storageKey(userId), JSON.stringify(marker))
  return marker
}

/** Whether the data on this phone still is what came with that backup: no change has followed. */
export function isCloudBackupAlreadyRestored(
  backup: Pick<CloudBackupItem, 'id' | 'sha256'>,
  marker: CloudBackupRestoreMarker | null,
  localRevision: number | null,
): boolean {
  if (!marker || localRevision === null || marker.localRevision !== localRevision) return false
  return marker.backupId === backup.id || (!!marker.backupSha256 && marker.backupSha256 === backup.sha256)
}

function isMarker(value: unknown): value is CloudBackupRestoreMarker {
  if (!isRecord(value)) return false
  const { backupId, backupSha256, localRevision, restoredAt } = value
  return (
    typeof backupId === 'string' &&
    backupId !== '' &&
    typeof backupSha256 === 'string' &&
    Number.isSafeInteger(localRevision) &&
    Number(localRevision) >= 0 &&
    typeof restoredAt === 'string'
  )
}
