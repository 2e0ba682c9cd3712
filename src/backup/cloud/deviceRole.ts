import { AccountApiHttpError } from '../../backend/accountApi'
import {
  type CloudBackupDeviceStatus,
  claimCloudBackupDevice,
  fetchCloudBackupDeviceStatus,
} from '../../backend/cloudBackupApi'
import { addListener } from '../../domain/listeners'
import { readCloudBackupAutoEnabled, writeCloudBackupAutoEnabled } from './autoBackupSwitch'

// Only one device of an account writes its cloud backup.

type DeviceStatusListener = (userId: string, status: CloudBackupDeviceStatus) => void

const DEVICE_CONFLICT = 'CLOUD_BACKUP_DEVICE_CONFLICT'
const listeners = new Set<DeviceStatusListener>()
let lastSeen: { userId: string; status: CloudBackupDeviceStatus } | undefined

/** Another device writes the account's backup. */
export class CloudBackupDeviceConflictError extends Error {
  override name = 'CloudBackupDeviceConflictError'
  /** The status that showed it, when it could be read. */
  readonly deviceStatus: CloudBackupDeviceStatus | null

  constructor(deviceStatus: CloudBackupDeviceStatus | null) {
    super(DEVICE_CONFLICT)
    this.deviceStatus = deviceStatus
  }
}

/** Whether this phone found that another device writes the backup, or the back end said so. */
export function isCloudBackupDeviceConflict(error: unknown): boolean {
  return (
    error instanceof CloudBackupDeviceConflictError ||
    (error instanceof AccountApiHttpError && error.code === DEVICE_CONFLICT)
  )
}

/** Hears every status that the back end gives; gives the function that ends it. */
export function subscribeCloudBackupDeviceStatus(listener: DeviceStatusListener): () => void {
  return addListener(listeners, listener)
}

export function publishCloudBackupDeviceStatus(
  userId: string,
  status: CloudBackupDeviceStatus,
): CloudBackupDeviceStatus {
  lastSeen = { userId, status }
  for (const listener of listeners) listener(userId, status)
  return status
}

/** The back end takes no upload that builds on anything older than what it said last. */
export function lastCloudBackupDeviceStatus(userId: string): CloudBackupDeviceStatus | undefined {
  return lastSeen?.userId === userId ? lastSeen.status : undefined
}

export async function readCloudBackupDeviceStatus(
  userId: string,
  deviceId: string,
): Promise<CloudBackupDeviceStatus> {
  return publishCloudBackupDeviceStatus(userId, await fetchCloudBackupDeviceStatus(deviceId))
}

/**
 * Claims the backup role for this device, from another one if need be. The status must be the one just read for
 * this device. A backup that another device has made must have been restored here first.
 */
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
  return publishCloudBackupDeviceStatus(userId, status)
}

/** Takes the role when it is free. While another device holds it, automatic backup goes off here. */
export async function requireActiveCloudBackupDevice(
  userId: string,
  deviceId: string,
): Promise<CloudBackupDeviceStatus> {
  let status = await readCloudBackupDeviceStatus(userId, deviceId)
  if (status.role === 'available') status = await activateCloudBackupDevice(userId, deviceId, status)
  if (status.role !== 'secondary') return status
  await writeCloudBackupAutoEnabled(userId, false)
  throw new CloudBackupDeviceConflictError(status)
}

/** The same for a user whose automatic backup is on; null for others, without asking the back end. */
export async function reconcileCloudBackupDeviceOwnership(
  userId: string,
  deviceId: string,
): Promise<CloudBackupDeviceStatus | null> {
  return (await readCloudBackupAutoEnabled(userId)) ? requireActiveCloudBackupDevice(userId, deviceId) : null
}
