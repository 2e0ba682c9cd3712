import { updateCloudBackupOnboarding } from '../../backend/cloudBackupApi'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { writeCloudBackupAutoEnabled } from '../cloud/autoBackupSwitch'
import { activateCloudBackupDevice, readCloudBackupDeviceStatus } from '../cloud/deviceRole'

/**
 * Makes this phone the one that backs the account up, by itself from now on. Fails with
 * "CLOUD_BACKUP_RESTORE_REQUIRED" when another phone does and has saved something that this one must get first.
 * After a failure automatic backup is off.
 */
export async function switchOnAutomaticBackup(userId: string): Promise<void> {
  try {
    const deviceId = await ensureSupportIdentity()
    let status = await readCloudBackupDeviceStatus(userId, deviceId)
    if (status.role === 'secondary' && status.latest_backup_id)
      throw new Error('CLOUD_BACKUP_RESTORE_REQUIRED')
    if (status.role !== 'active') status = await activateCloudBackupDevice(userId, deviceId, status)
    if (status.role !== 'active') throw new Error('CLOUD_BACKUP_DEVICE_ACTIVATION_FAILED')
    await writeCloudBackupAutoEnabled(userId, true)
  } catch (error) {
    await writeCloudBackupAutoEnabled(userId, false).catch(() => {})
    throw error
  }
  await updateCloudBackupOnboarding('enabled').catch(() => {})
}
