import { updateCloudBackupOnboarding } from '../backend/cloudBackupApi'
import { ensureSupportIdentity } from '../backend/supportIdentity'
import { writeCloudBackupAutoEnabled } from '../backup/cloud/autoBackupSwitch'
import { activateCloudBackupDevice, readCloudBackupDeviceStatus } from '../backup/cloud/deviceRole'

/**
 * Sets up automatic backup for an account that signed in for it: on this phone when no other one holds the
 * backup role and the user agrees to the first backup. Never fails: what goes wrong leaves it off.
 */
export async function setUpAutomaticBackup(
  userId: string,
  askFirstBackup: (hasCloudBackup: boolean) => Promise<boolean>,
): Promise<void> {
  try {
    const deviceId = await ensureSupportIdentity()
    let status = await readCloudBackupDeviceStatus(userId, deviceId)
    if (status.role === 'secondary') {
      await writeCloudBackupAutoEnabled(userId, false)
      return
    }
    if (status.role === 'available') status = await activateCloudBackupDevice(userId, deviceId, status)
    if (status.role !== 'active') return
    const agreed = await askFirstBackup(!!status.latest_backup_id)
    await writeCloudBackupAutoEnabled(userId, agreed)
    await updateCloudBackupOnboarding(agreed ? 'enabled' : 'later').catch(() => {})
  } catch {
    await writeCloudBackupAutoEnabled(userId, false).catch(() => {})
  }
}
