import { createHash } from 'node:crypto'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import * as api from './cloudBackupApi'
import { type RunningBackEnd, startBackEnd } from './runningBackEnd'
import { type ScriptedReply, scriptBackEnd } from './scriptedBackEnd'

const DEVICE = 'kitchen phone/1'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
  await backEnd.signIn('ann@kitchen.example')
})
afterAll(() => backEnd.close())

test('a backup goes to the cloud, comes back and is deleted', async () => {
  const free = await api.fetchCloudBackupDeviceStatus(DEVICE)
  expect(free).toMatchObject({ role: 'available', device_id: DEVICE, latest_backup_id: null })
  const claimed = await api.claimCloudBackupDevice({
    device_id: DEVICE,
    base_backup_id: free.latest_backup_id,
    base_generation: free.generation,
    restored_backup_id: null,
    confirm_takeover: false,
  })
  expect(claimed.role).toBe('active')

  const recipes = '[{"name":"Soup"}]'
  const sha256 = createHash('sha256').update(recipes).digest('hex')
  const manifest = {
    format_version: 4,
    item_counts: { recipes: 1 },
    sections: { recipes: { sha256, size_bytes: recipes.length } },
    media: [],
  }
  const base = { base_backup_id: claimed.latest_backup_id, base_generation: claimed.generation }
  const session = await api.createIncrementalCloudBackupSession({ manifest, device_id: DEVICE, ...base })
  const { id } = session.backup
  expect(session.uploads.map(upload => upload.blob_sha256)).toEqual([sha256])
  const { url, method, headers } = await api.createCloudBackupBlobUploadUrl(id, sha256)
  expect((await fetch(url, { method, headers, body: recipes })).ok).toBe(true)
  await api.confirmCloudBackupBlobUpload(id, sha256)
  expect(await api.completeCloudBackupUpload(id)).toMatchObject({
    backup: { id, status: 'ready' },
    device_status: { latest_backup_id: id },
  })
  expect((await api.fetchCloudBackups()).map(backup => backup.id)).toEqual([id])

  expect((await api.createCloudBackupRestoreSession(id)).manifest).toEqual(manifest)
  const { download } = await api.createCloudBackupRestoreBlobDownloadUrl(id, sha256)
  expect(await (await fetch(download.url, { headers: download.headers })).text()).toBe(recipes)
  await api.deleteCloudBackup(id)
  expect(await api.fetchCloudBackups()).toEqual([])
  expect((await api.updateCloudBackupOnboarding('later')).cloud_backup_onboarding?.state).toBe('later')
  await expect(
    api.createIncrementalCloudBackupSession({ manifest, device_id: DEVICE, ...base }),
  ).rejects.toMatchObject({ status: 409, code: 'CLOUD_BACKUP_VERSION_CONFLICT' })
})

test('a backup of the old kind comes back in one piece', async () => {
  const content = new TextEncoder().encode('a whole package')
  const id = await backEnd.storeBackupPackage('ann@kitchen.example', DEVICE, content)
  await expect(api.createCloudBackupRestoreSession(id)).rejects.toMatchObject({ status: 404 })
  const { backup, download } = await api.createCloudBackupDownloadUrl(id)
  expect(backup.size_bytes).toBe(content.length)
  expect(await (await fetch(download.url, { headers: download.headers })).text()).toBe('a whole package')
})

test('ids are encoded in the path, and members without a value are sent', async () => {
  const sent = scriptBackEnd([200], [200, { device_status: { role: 'active' } }])
  await api.confirmCloudBackupBlobUpload('a/b', 'c?d')
  const claim = {
    device_id: DEVICE,
    base_backup_id: null,
    base_generation: 0,
    restored_backup_id: null,
    confirm_takeover: false,
  }
  await api.claimCloudBackupDevice(claim)
  vi.unstubAllGlobals()
  expect(sent[0]?.url).toBe(`${backEnd.address}/api/cloud-backups/a%2Fb/blobs/c%3Fd/confirm`)
  expect(sent[1]?.body).toEqual(claim)
})

test('nothing of a backup travels where others can read along', async () => {
  const refused = /加密/
  const elsewhere = { url: 'http://files.example/1', headers: {} }
  const download: ScriptedReply = [200, { download: elsewhere }]
  scriptBackEnd([200, { uploads: [elsewhere] }], [200, elsewhere], download, download)
  const session = { manifest: {}, device_id: DEVICE, base_backup_id: null, base_generation: 0 }
  await expect(api.createIncrementalCloudBackupSession(session)).rejects.toThrow(refused)
  await expect(api.createCloudBackupBlobUploadUrl('1', '2')).rejects.toThrow(refused)
  await expect(api.createCloudBackupDownloadUrl('1')).rejects.toThrow(refused)
  await expect(api.createCloudBackupRestoreBlobDownloadUrl('1', '2')).rejects.toThrow(refused)

  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'http://kitchen.example')
  const sent = scriptBackEnd([200])
  await expect(api.createIncrementalCloudBackupSession(session)).rejects.toThrow(refused)
  expect(sent).toEqual([])
})
