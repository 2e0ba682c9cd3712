import {
  type CloudBackupDeviceStatus,
  claimCloudBackupDevice,
  fetchCloudBackupDeviceStatus,
} from '../backend/cloudBackupApi'

// Only one device of an account writes its cloud backup.

type DeviceStatusListener = (userId: string, status: CloudBackupDeviceStatus) => void

const listeners = new Set<DeviceStatusListener>()

/** Hears every status that is read or claimed; gives the function that ends it. */
export function subscribeCloudBackupDeviceStatus(listener: DeviceStatusListener): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export async function readCloudBackupDeviceStatus(
  userId: string,
  deviceId: string,
): Promise<CloudBackupDeviceStatus> {
  return publish(userId, await fetchCloudBackupDeviceStatus(deviceId))
}

/** Claims the backup role for this device. The status must be the one just read for it. */
export async function activateCloudBackupDevice(
  userId: string,
  deviceId: string,
  currentStatus: CloudBackupDeviceStatus,
  restoredBackupId?: string,
): Promise<CloudBackupDeviceStatus> {
  const status = await claimCloudBackupDevice({
    device_id: deviceId,
    base_backup_id: currentStatus.latest_backup_id,
    base_generation: currentStatus.generation,
    restored_backup_id: restoredBackupId ?? null,
    confirm_takeover: currentStatus.role === 'secondary',
  })
  return publish(userId, status)
}

function publish(userId: string, status: CloudBackupDeviceStatus): CloudBackupDeviceStatus {
  for (const listener of listeners) listener(userId, status)
  return status
}
