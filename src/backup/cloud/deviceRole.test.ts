import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { AccountApiHttpError } from '../../backend/accountApi'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import {
  readCloudBackupAutoEnabled,
  subscribeCloudBackupAutoEnabled,
  writeCloudBackupAutoEnabled,
} from './autoBackupSwitch'
import {
  activateCloudBackupDevice,
  CloudBackupDeviceConflictError,
  isCloudBackupDeviceConflict,
  readCloudBackupDeviceStatus,
  reconcileCloudBackupDeviceOwnership,
  subscribeCloudBackupDeviceStatus,
} from './deviceRole'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

test('one phone has the backup role, until another one takes it over', async () => {
  const { id: ann } = await backEnd.signIn('ann@kitchen.example')
  expect(await reconcileCloudBackupDeviceOwnership(ann, 'old phone')).toBe(null)
  expect(backEnd.requestsTo('/api/cloud-backups/device-status?device_id=old%20phone')).toBe(0)

  await writeCloudBackupAutoEnabled(ann, true)
  const heard = vi.fn()
  const stopListening = [subscribeCloudBackupDeviceStatus(heard), subscribeCloudBackupAutoEnabled(heard)]
  expect(await reconcileCloudBackupDeviceOwnership(ann, 'old phone')).toMatchObject({ role: 'active' })
  expect(heard.mock.calls).toEqual([
    [ann, expect.objectContaining({ role: 'available' })],
    [ann, expect.objectContaining({ role: 'active' })],
  ])

  // No phone has backed anything up, so there is nothing to restore first.
  const seenByNewPhone = await readCloudBackupDeviceStatus(ann, 'new phone')
  expect(seenByNewPhone).toMatchObject({ role: 'secondary', latest_backup_id: null })
  expect(await activateCloudBackupDevice(ann, 'new phone', seenByNewPhone)).toMatchObject({ role: 'active' })

  heard.mockClear()
  const conflict = await reconcileCloudBackupDeviceOwnership(ann, 'old phone').catch(error => error)
  expect(conflict).toBeInstanceOf(CloudBackupDeviceConflictError)
  expect(conflict.deviceStatus).toMatchObject({ role: 'secondary', active_device_id: 'new phone' })
  expect(heard).toHaveBeenLastCalledWith(ann, false)
  expect(await readCloudBackupAutoEnabled(ann)).toBe(false)
  for (const stop of stopListening) stop()
})

test('a conflict is known by its kind or by the code of the back end', () => {
  const refusal = (code: string) => new AccountApiHttpError(409, '', code)
  expect(isCloudBackupDeviceConflict(refusal('CLOUD_BACKUP_DEVICE_CONFLICT'))).toBe(true)
  expect(isCloudBackupDeviceConflict(refusal('CLOUD_BACKUP_VERSION_CONFLICT'))).toBe(false)
})
