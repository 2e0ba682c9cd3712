import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { deleteCloudBackup, fetchCloudBackups } from '../../backend/cloudBackupApi'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { clearAllData, markCloudBackupSettingsChanged } from '../../data/database'
import { insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { testRecipe } from '../../domain/testRecipes'
import { phone } from '../../platform/testPhone.node'
import { readCloudBackupAutoEnabled, writeCloudBackupAutoEnabled } from './autoBackupSwitch'
import { readCloudBackupConfirmedRevision, readCloudBackupLastOutcome } from './backupRecords'
import { type CloudBackupProgressEvent, subscribeCloudBackupProgress } from './cloudBackupProgress'
import {
  activateCloudBackupDevice,
  CloudBackupDeviceConflictError,
  readCloudBackupDeviceStatus,
} from './deviceRole'
import { performCloudBackupIfNeeded } from './performBackup'

const UPLOAD = 'PUT /api/blobs/*'
const OPEN = 'POST /api/cloud-backups/incremental-sessions'
const COMPLETE = 'POST /api/cloud-backups/*/complete'

let backEnd: RunningBackEnd
let kitchens = 0
let userId: string
let events: CloudBackupProgressEvent[]
beforeAll(async () => {
  backEnd = await startBackEnd()
  subscribeCloudBackupProgress(event => events.push(event))
})
afterAll(() => backEnd.close())

/** Another user on the same phone, with automatic backup on and something new to save. */
beforeEach(async () => {
  kitchens += 1
  userId = (await backEnd.signIn(`kitchen-${kitchens}@example.com`)).id
  await writeCloudBackupAutoEnabled(userId, true)
  await insertRecipe(testRecipe(`面 ${kitchens}`))
  events = []
})

const backUp = (options = {}) =>
  performCloudBackupIfNeeded({ userId, deviceId: 'phone', language: 'zh', theme: 'system', ...options })

/** How many contents were sent since the last call of this. */
const sent = () => events.splice(0).filter(({ stage }) => stage === 'transferring').length - 1

test('only what has changed travels', async () => {
  const first = await backUp()
  expect(first).toMatchObject({
    status: 'completed',
    backup: { status: 'ready', item_counts: { recipes: 1 } },
  })
  expect(sent()).toBeGreaterThan(2)

  expect(await backUp()).toEqual({ status: 'up-to-date', revision: first.revision })
  expect(events).toEqual([])
  await insertRecipe(testRecipe('饭'))
  expect((await backUp()).revision).toBeGreaterThan(first.revision)
  expect(sent()).toBe(1)
})

test.each([
  ['a refused upload', UPLOAD, { status: 500 }, 'CLOUD_BACKUP_UPLOAD_FAILED_500'],
  ['a line cut during an upload', UPLOAD, { cut: 'before' }, '网络请求失败，请稍后重试'],
  ['a lost answer to an upload', UPLOAD, { cut: 'after' }, '网络请求失败，请稍后重试'],
  ['a lost answer to the opening', OPEN, { cut: 'after' }, '网络请求失败，请稍后重试'],
  ['a refused completion', COMPLETE, { status: 503 }, '服务器暂时出了点问题'],
  ['a lost answer to the completion', COMPLETE, { cut: 'after' }, '网络请求失败，请稍后重试'],
] as const)('after %s the next try goes on from there', async (_, request, fault, errorCode) => {
  backEnd.fail(request, fault)
  await expect(backUp()).rejects.toThrow()
  const outcome = await readCloudBackupLastOutcome(userId)
  expect(outcome).toMatchObject({ status: 'failed', errorCode })
  expect(outcome?.totalItems).toBe(events.find(({ stage }) => stage === 'transferring')?.totalItems)
  expect(events.at(-1)).toMatchObject({ stage: 'failed', userId, errorCode })

  events = []
  const { revision } = await backUp()
  expect(events.every(({ continuation }) => continuation)).toBe(true)
  expect(events.at(-1)).toMatchObject({ stage: 'completed' })
  expect(await readCloudBackupConfirmedRevision(userId)).toBe(revision)
})

test('a phone that loses the role meanwhile stops backing up by itself', async () => {
  const takeOver = async () => {
    const seen = await readCloudBackupDeviceStatus('nobody', 'new phone')
    await activateCloudBackupDevice('nobody', 'new phone', seen)
  }
  backEnd.fail(COMPLETE, { meanwhile: takeOver })
  const conflict = await backUp().catch(error => error)
  expect(conflict).toBeInstanceOf(CloudBackupDeviceConflictError)
  expect(conflict.deviceStatus).toMatchObject({ role: 'secondary', active_device_id: 'new phone' })
  expect(events.at(-1)).toMatchObject({ stage: 'failed', errorCode: 'CLOUD_BACKUP_DEVICE_CONFLICT' })
  expect(await backUp()).toMatchObject({ status: 'disabled' })
})

test('a status that is out of date costs one try', async () => {
  await backUp()
  const old = await readCloudBackupDeviceStatus(userId, 'phone')
  await deleteCloudBackup(String(old.latest_backup_id))
  await insertRecipe(testRecipe('饭'))
  await expect(backUp({ deviceStatus: old })).rejects.toMatchObject({ code: 'CLOUD_BACKUP_VERSION_CONFLICT' })
  expect(await backUp({ deviceStatus: old })).toMatchObject({ status: 'completed' })
  expect(await readCloudBackupAutoEnabled(userId)).toBe(true)
})

test('a backup ends with the session of its user', async () => {
  backEnd.fail(UPLOAD, { meanwhile: () => backEnd.signIn(`guest-${kitchens}@example.com`) })
  await expect(backUp()).rejects.toThrow('登录状态已变更')
  expect(await readCloudBackupDeviceStatus('guest', 'phone')).toMatchObject({
    role: 'available',
    generation: 0,
  })
})

test('an empty phone backs up too, but leaves a backup alone that holds something', async () => {
  const emptyPhone = () => clearAllData(issueLocalDataReplacementConsent('local_backup_import'))
  await emptyPhone()
  await backUp()
  await markCloudBackupSettingsChanged()
  expect(await backUp({ theme: 'dark' })).toMatchObject({ status: 'completed' })

  await insertRecipe(testRecipe('饭'))
  await backUp()
  await emptyPhone()
  await expect(backUp()).rejects.toThrow('CLOUD_BACKUP_RESTORE_REQUIRED')
  expect(await fetchCloudBackups()).toHaveLength(3)
})

test('everything is sent again when the cloud has lost it or a backup holds more than before', async () => {
  const { backup } = await backUp()
  await deleteCloudBackup(String(backup?.id))
  expect(await backUp()).toMatchObject({ status: 'completed' })
  phone.values.set(`cloud_backup_payload_schema_v1_${userId}`, 'older')
  expect(await backUp()).toMatchObject({ status: 'completed' })
  expect(await backUp()).toMatchObject({ status: 'up-to-date' })
})

test('one backup runs at a time', async () => {
  const running = backUp()
  await expect(backUp({ userId: 'somebody else' })).rejects.toThrow('CLOUD_BACKUP_BUSY')
  expect(await backUp()).toBe(await running)
  expect(events.filter(({ stage }) => stage === 'preparing')).toHaveLength(1)
})
