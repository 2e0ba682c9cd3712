import { storage } from '../platform/storage'

const storageKey = (userId: string) => `cloud_backup_wifi_notice_acknowledged_v1_${userId}`

/** Whether to advise Wi-Fi before a backup: until the user has gone on once, or has a cloud backup already. */
export async function shouldShowCloudBackupWifiNotice(
  userId: string,
  hasCloudBackup: boolean,
): Promise<boolean> {
  return !hasCloudBackup && !(await readCloudBackupWifiNoticeAcknowledged(userId))
}

export async function readCloudBackupWifiNoticeAcknowledged(userId: string): Promise<boolean> {
  return (await storage.getItem(storageKey(userId))) === '1'
}

export function acknowledgeCloudBackupWifiNotice(userId: string): Promise<void> {
  return storage.setItem(storageKey(userId), '1')
}
