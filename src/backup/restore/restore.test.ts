import { readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { clearAllData, getCloudBackupLocalRevision } from '../../data/database'
import { writeKitchenProfile } from '../../data/kitchenProfile'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { testRecipe } from '../../domain/testRecipes'
import { type AlertRequest, takeOverAlerts } from '../../frame/alerts'
import { languageChoice } from '../../frame/languageChoice'
import { passTimeUntil } from '../../platform/clock.node'
import { cacheDirectory, downloadFile } from '../../platform/files'
import { phone } from '../../platform/testPhone.node'
import { writeCloudBackupAutoEnabled } from '../cloud/autoBackupSwitch'
import { captureCurrentCloudBackupSnapshot } from '../cloud/captureSnapshot'
import { BACKUP_SECTION_NAMES } from '../cloud/cloudBackupManifest'
import { lastCloudBackupProgress } from '../cloud/cloudBackupProgress'
import { performCloudBackupIfNeeded } from '../cloud/performBackup'
import { sha256Hex } from '../media/digests'
import { writeQuorvelPackageFile } from '../package/writePackage'
import { comparable, fillKitchen, testPicture } from '../testKitchen'
import { restoreCloudBackup } from './restoreCloudBackup'
import { isCloudBackupAlreadyRestored, readCloudBackupRestoreMarker } from './restoreMarker'
import { restoreMedia } from './restoreMedia'

vi.mock('../../platform/files', { spy: true })

const NO_PICTURE = { sha256: '', size_bytes: 1, content_md5: '', mime_type: '' }
const DOWNLOAD = 'GET /api/blobs/*'

let backEnd: RunningBackEnd
let userId: string
let backup: CloudBackupItem
let before: unknown
/** What the user has read, after saying yes to the restore. */
let told: (string | undefined)[]
const stopListening = takeOverAlerts(({ message, buttons }: AlertRequest) => {
  if (buttons.length > 1) buttons.at(-1)?.onPress?.()
  else told.push(message)
})

const snapshot = async () => (await captureCurrentCloudBackupSnapshot('zh', 'dark')).snapshot

beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  backEnd = await startBackEnd()
  userId = (await backEnd.signIn('ann@kitchen.example')).id
  await writeCloudBackupAutoEnabled(userId, true)
  await fillKitchen()
  await languageChoice.write('en')
  before = comparable(await snapshot())
  const done = await performCloudBackupIfNeeded({ userId, deviceId: 'old', language: 'en', theme: 'dark' })
  if (!done.backup) throw new Error(done.status)
  backup = done.backup
})
afterAll(() => {
  stopListening()
  return backEnd.close()
})

beforeEach(async () => {
  told = []
  await takeNewPhone()
})

/** The phone as somebody takes it out of the box and signs in on it. */
async function takeNewPhone() {
  await clearAllData(issueLocalDataReplacementConsent('local_backup_import'))
  await writeKitchenProfile({ name: '', avatarUri: null })
  await writeCloudBackupAutoEnabled(userId, false)
  await languageChoice.write('zh')
  for (const folder of readdirSync(join(phone.folder, 'documents'))) {
    rmSync(join(phone.folder, 'documents', folder), { recursive: true })
  }
}

function restore(wanted = backup): Promise<boolean> {
  const refreshAll = async () => {}
  const askForWifi = async () => true
  const request = { userId, backup: wanted, takeover: false, askForWifi, refreshAll, refreshUser: refreshAll }
  return passTimeUntil(restoreCloudBackup(request))
}

test('a new phone gets everything back, each picture included', async () => {
  expect(await restore()).toBe(true)
  expect(comparable(await snapshot())).toEqual(before)
  expect(languageChoice.current()).toBe('en')
  expect(told).toEqual([
    'Cloud and local data merged safely on this device.\n' +
      'Automatic backup is still off here, so new changes are not saved to the cloud yet.',
  ])
  expect(readdirSync(join(phone.folder, 'documents/quorvel-backups'))).toHaveLength(1)
  const marker = await readCloudBackupRestoreMarker(userId)
  expect(isCloudBackupAlreadyRestored(backup, marker, await getCloudBackupLocalRevision())).toBe(true)
})

test('what the user saves while a backup is on its way stays', async () => {
  backEnd.fail(DOWNLOAD, { meanwhile: () => insertRecipe(testRecipe('刚写的菜')) })
  expect(await restore()).toBe(true)
  expect((await getAllRecipes()).map(({ name }) => name)).toEqual(['新菜', '番茄汤', '旧菜', '刚写的菜'])
  expect(languageChoice.current()).toBe('zh')
})

const REFUSED = '恢复失败，当前数据已保留或回滚；请稍后重试。'
const DAMAGED = '文件完整性校验失败，未修改当前设备数据。'
const SESSION = 'POST /api/cloud-backups/*/restore-session'

test.each([
  ['a used-up month', SESSION, { code: 'CLOUD_BACKUP_MONTHLY_RESTORE_LIMIT', status: 429 }, /^本月恢复次数/],
  ['a line that is cut at once', SESSION, { cut: 'before' }, REFUSED],
  ['a damaged part', DOWNLOAD, { file: 'damaged' }, DAMAGED],
  ['a part that breaks off', DOWNLOAD, { file: 'cut' }, REFUSED],
] as const)('%s is told, and changes nothing', async (_, request, fault, message) => {
  await insertRecipe(testRecipe('我的菜'))
  const own = await snapshot()
  backEnd.fail(request, fault)
  expect(await restore()).toBe(false)
  expect(told).toEqual([expect.stringMatching(message)])
  expect(await snapshot()).toEqual(own)
  expect(await restore()).toBe(true)
})

test('a full phone is told as such, not to try again', async () => {
  vi.mocked(downloadFile).mockRejectedValueOnce(new Error('write failed: ENOSPC (No space left on device)'))
  expect(await restore()).toBe(false)
  expect(told).toEqual(['存储空间不够。请腾出一些空间，然后再试一次。'])
})

test('after a broken restore only those pictures are fetched that are missing', async () => {
  const damaged = sha256Hex(readFileSync(fileURLToPath(testPicture('table'))))
  backEnd.fail(`GET /api/blobs/*/${damaged}`, { file: 'damaged', times: 3 })
  expect(await restore()).toBe(false)
  expect(told).toEqual([DAMAGED])
  expect(lastCloudBackupProgress()).toMatchObject({ operation: 'restore', stage: 'failed' })

  const fetches = vi.mocked(fetch).mockClear()
  expect(await restore()).toBe(true)
  const downloads = fetches.mock.calls.filter(([url]) => String(url).includes('/api/blobs/'))
  expect(downloads).toHaveLength(BACKUP_SECTION_NAMES.length + 1)
  expect(comparable(await snapshot())).toEqual(before)
})

test('a backup of the old kind comes back from its one file', async () => {
  await fillKitchen()
  const file = `${cacheDirectory()}kitchen.quorvel`
  const kitchen = await snapshot()
  const packed = comparable(kitchen)
  await writeQuorvelPackageFile(kitchen, file)
  const content = readFileSync(fileURLToPath(file))
  const id = await backEnd.storeBackupPackage('ann@kitchen.example', 'old', content)
  await takeNewPhone()
  expect(await restore({ ...backup, id, size_bytes: content.length })).toBe(true)
  expect(comparable(await snapshot())).toEqual(packed)
  expect(readdirSync(join(phone.folder, 'cache')).filter(name => name.includes('restore'))).toEqual([])
})

test('what is damaged in a backup of the old kind is told, and the rest comes', async () => {
  const image = testPicture('soup')
  await insertRecipe(testRecipe('汤', { image }))
  const file = `${cacheDirectory()}kitchen.quorvel`
  await writeQuorvelPackageFile(await snapshot(), file)
  const content = readFileSync(fileURLToPath(file))
  const place = content.indexOf(readFileSync(fileURLToPath(image)))
  content.writeUInt8((content[place] ?? 0) ^ 1, place)
  const id = await backEnd.storeBackupPackage('ann@kitchen.example', 'old', content)
  await takeNewPhone()
  expect(await restore({ ...backup, id, size_bytes: content.length })).toBe(true)
  expect(await getAllRecipes()).toMatchObject([{ name: '汤', image: undefined }])
  expect(told.at(-1)).toBe('文件中有 1 张图片已损坏，未能导入。')
})

test('when the line is cut, thousands of pictures are not tried one by one', async () => {
  const picture = (place: number) => sha256Hex(new TextEncoder().encode(`picture ${place}`))
  const media = Array.from({ length: 1000 }, (_, place) => ({ ...NO_PICTURE, sha256: picture(place) }))
  const fetches = vi.mocked(fetch).mockClear()
  await expect(passTimeUntil(restoreMedia('gone', media, () => {}))).rejects.toThrow()
  expect(fetches.mock.calls.length).toBeLessThan(100)
})

test('what the back end calls a digest is no way to another folder', async () => {
  const picture = { ...NO_PICTURE, sha256: '../../databases/quorvelkit.db' }
  await expect(passTimeUntil(restoreMedia('b1', [picture], () => {}))).rejects.toThrow('DIGEST_INVALID')
})
