import { createHash, randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import type { Accounts } from './accounts'
import { type BackupManifest, listBlobs, manifestFingerprint, readManifest } from './backupManifest'
import { createBackupRole } from './backupRole'
import type { Blob, Blobs } from './blobs'
import { ApiError, type Call, type Routes, readJson } from './http'
import type { Store } from './store'

const DAY = 24 * 60 * 60 * 1000
const GIGABYTE = 1024 ** 3
const NEWEST_KEPT = 10
const DAYS_KEPT = 30

export interface BackupLimits {
  /** The largest backup that an account may store. */
  backupBytes: number
  /** How many different backups an account may restore in a calendar month. */
  restoresAMonth: number
}

export const DEFAULT_BACKUP_LIMITS: BackupLimits = { backupBytes: 10 * GIGABYTE, restoresAMonth: 10 }

export interface CloudBackups {
  routes: Routes
  /** Keeps a backup as the one whole package that early versions of the app made. */
  storePackage(email: string, deviceId: string, content: Uint8Array): Promise<string>
}

interface BackupRow {
  id: string
  account_id: string
  device_id: string
  status: 'uploading' | 'ready'
  sha256: string
  size_bytes: number
  item_counts: string
  /** Empty for a backup that is one whole package. */
  manifest: string
  /** The backup that was the newest, and its generation, when this one began. */
  base_backup_id: string | null
  base_generation: number
  created_at: number
  uploaded_at: number | null
}

interface CloudBackupsOptions {
  store: Store
  accounts: Accounts
  blobs: Blobs
  limits: BackupLimits
  now: () => number
}

export function createCloudBackups(options: CloudBackupsOptions): CloudBackups {
  const { store, accounts, blobs, limits, now } = options
  const role = createBackupRole(store)
  store.exec(`
    CREATE TABLE IF NOT EXISTS backups (
      id TEXT PRIMARY KEY,
      account_id TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
      device_id TEXT NOT NULL,
      status TEXT NOT NULL,
      sha256 TEXT NOT NULL,
      size_bytes INTEGER NOT NULL,
      item_counts TEXT NOT NULL,
      manifest TEXT NOT NULL,
      base_backup_id TEXT,
      base_generation INTEGER NOT NULL,
      created_at INTEGER NOT NULL,
      uploaded_at INTEGER
    );
    CREATE TABLE IF NOT EXISTS restores (
      account_id TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
      month TEXT NOT NULL,
      backup_id TEXT NOT NULL,
      PRIMARY KEY (account_id, month, backup_id)
    );`)

  async function claimDevice({ request }: Call) {
    const accountId = accounts.signedInAccount(request)
    const claim = await readJson(request)
    const deviceId = readDeviceId(claim.device_id)
    role.claim(accountId, deviceId, claim)
    return { device_status: role.describe(accountId, deviceId) }
  }

  // Uploads

  async function openSession({ request }: Call) {
    const accountId = accounts.signedInAccount(request)
    const body = await readJson(request, 32 * 1024 * 1024)
    const deviceId = readDeviceId(body.device_id)
    const manifest = readManifest(body.manifest)
    role.requireActive(accountId, deviceId)
    role.requireBase(accountId, body)
    const content = listBlobs(manifest)
    const size = content.reduce((sum, blob) => sum + blob.size_bytes, 0)
    if (size > limits.backupBytes) {
      throw new ApiError(413, '备份超过了云端空间上限', { code: 'CLOUD_BACKUP_TOO_LARGE' })
    }
    const { latest_backup_id, generation } = role.describe(accountId, deviceId)
    const latest = latest_backup_id ? findBackup(accountId, latest_backup_id) : null
    const sha256 = manifestFingerprint(manifest)
    const unchanged = latest?.sha256 === sha256
    const backup: BackupRow =
      latest && unchanged
        ? latest
        : {
            id: randomUUID(),
            account_id: accountId,
            device_id: deviceId,
            status: 'uploading',
            sha256,
            size_bytes: size,
            item_counts: JSON.stringify(manifest.item_counts),
            manifest: JSON.stringify(manifest),
            base_backup_id: latest_backup_id,
            base_generation: generation,
            created_at: now(),
            uploaded_at: null,
          }
    if (!unchanged) {
      store.transaction(() => {
        // An upload that was given up leaves its blobs: what the new one needs of them isn't sent again.
        store.run(`DELETE FROM backups WHERE account_id = ? AND status = 'uploading'`, accountId)
        insertBackup(backup)
      })
    }
    return {
      backup: describeBackup(backup),
      device_status: role.describe(accountId, deviceId),
      max_bytes: limits.backupBytes,
      unchanged,
      uploads: unchanged
        ? []
        : missingBlobs(accountId, manifest).map(blob => uploadGrant(request, accountId, blob, false)),
    }
  }

  function missingBlobs(accountId: string, manifest: BackupManifest): Blob[] {
    const held = blobs.held(accountId)
    return listBlobs(manifest).filter(({ sha256, size_bytes }) => held.get(sha256) !== size_bytes)
  }

  function uploadGrant(request: IncomingMessage, accountId: string, blob: Blob, uploaded: boolean) {
    const { url, expiresIn } = blobs.uploadAddress(request, accountId, blob)
    return {
      blob_sha256: blob.sha256,
      url,
      method: 'PUT',
      headers: { 'Content-Type': 'application/octet-stream' },
      expires_in: expiresIn,
      already_uploaded: uploaded,
    }
  }

  async function completeUpload({ request }: Call, backupId: string) {
    const accountId = accounts.signedInAccount(request)
    const backup = findBackup(accountId, backupId)
    // Asked again after a lost answer, a finished backup is simply told again.
    if (backup.status !== 'ready') {
      role.requireActive(accountId, backup.device_id)
      role.requireBase(accountId, backup)
      if (missingBlobs(accountId, JSON.parse(backup.manifest)).length > 0) {
        throw new ApiError(409, '备份内容尚未全部上传', { code: 'CLOUD_BACKUP_UPLOAD_INCOMPLETE' })
      }
      store.transaction(() => {
        store.run(`UPDATE backups SET status = 'ready', uploaded_at = ? WHERE id = ?`, now(), backupId)
        role.setLatestBackup(accountId, backupId)
        removeOldBackups(accountId)
      })
      await removeUnusedBlobs(accountId)
    }
    return {
      backup: describeBackup(findBackup(accountId, backupId)),
      device_status: role.describe(accountId, backup.device_id),
    }
  }

  /** Keeps the newest backups and, for a month, the last of each day. */
  function removeOldBackups(accountId: string) {
    const days = new Set<number>()
    readyBackups(accountId).forEach(({ id, uploaded_at }, index) => {
      const day = Math.floor((uploaded_at ?? 0) / DAY)
      const lastOfDay = !days.has(day) && day > Math.floor(now() / DAY) - DAYS_KEPT
      days.add(day)
      if (index >= NEWEST_KEPT && !lastOfDay) store.run('DELETE FROM backups WHERE id = ?', id)
    })
  }

  async function removeUnusedBlobs(accountId: string) {
    const unused = new Set(blobs.held(accountId).keys())
    for (const backup of store.all<BackupRow>('SELECT * FROM backups WHERE account_id = ?', accountId)) {
      for (const { sha256 } of contentOf(backup)) unused.delete(sha256)
    }
    await blobs.remove(accountId, [...unused])
  }

  // Restores

  function openRestore({ request }: Call, backupId: string) {
    const accountId = accounts.signedInAccount(request)
    const { manifest } = findBackup(accountId, backupId)
    if (!manifest) throw new ApiError(404, '这份备份以整包保存')
    countRestore(accountId, backupId)
    return { manifest: JSON.parse(manifest) }
  }

  function downloadPackage({ request }: Call, backupId: string) {
    const accountId = accounts.signedInAccount(request)
    const backup = findBackup(accountId, backupId)
    if (backup.manifest) throw new ApiError(404, '这份备份没有整包')
    countRestore(accountId, backupId)
    return { backup: describeBackup(backup), download: download(request, accountId, backup) }
  }

  /** A restore that is tried again costs nothing. */
  function countRestore(accountId: string, backupId: string) {
    const month = new Date(now()).toISOString().slice(0, 7)
    const others = store.all(
      'SELECT 1 FROM restores WHERE account_id = ? AND month = ? AND backup_id <> ?',
      accountId,
      month,
      backupId,
    )
    if (others.length >= limits.restoresAMonth) {
      throw new ApiError(429, '本月恢复次数已用完', { code: 'CLOUD_BACKUP_MONTHLY_RESTORE_LIMIT' })
    }
    store.run('INSERT OR IGNORE INTO restores VALUES (?, ?, ?)', accountId, month, backupId)
  }

  const download = (request: IncomingMessage, accountId: string, blob: Blob) => ({
    url: blobs.downloadAddress(request, accountId, blob),
    headers: {},
  })

  // Single backups

  function findBackup(accountId: string, backupId: string): BackupRow {
    const backup = store.first<BackupRow>(
      'SELECT * FROM backups WHERE id = ? AND account_id = ?',
      backupId,
      accountId,
    )
    if (!backup) throw new ApiError(404, '备份不存在')
    return backup
  }

  function findBlob(accountId: string, backupId: string, sha256: string): Blob {
    const blob = contentOf(findBackup(accountId, backupId)).find(blob => blob.sha256 === sha256)
    if (!blob) throw new ApiError(404, '备份中没有这项内容')
    return blob
  }

  const readyBackups = (accountId: string) =>
    store.all<BackupRow>(
      `SELECT * FROM backups WHERE account_id = ? AND status = 'ready' ORDER BY uploaded_at DESC, rowid DESC`,
      accountId,
    )

  function insertBackup(backup: BackupRow) {
    const names = Object.keys(backup)
    store.run(
      `INSERT INTO backups (${names}) VALUES (${names.map(() => '?')})`,
      ...(Object.values(backup) as (string | number | null)[]),
    )
  }

  async function deleteBackup({ request }: Call, backupId: string) {
    const accountId = accounts.signedInAccount(request)
    findBackup(accountId, backupId)
    store.transaction(() => {
      store.run('DELETE FROM backups WHERE id = ?', backupId)
      if (role.latestBackup(accountId) === backupId) {
        role.setLatestBackup(accountId, readyBackups(accountId)[0]?.id ?? null)
      }
    })
    await removeUnusedBlobs(accountId)
  }

  async function rememberOnboarding({ request }: Call) {
    const accountId = accounts.signedInAccount(request)
    const { state } = await readJson(request)
    if (typeof state !== 'string' || !['enabled', 'later', 'dismissed', 'restored'].includes(state)) {
      throw new ApiError(400, 'Unknown onboarding state')
    }
    const remindAfter = state === 'later' ? now() + 7 * DAY : null
    return { user: accounts.setBackupOnboarding(accountId, state, remindAfter) }
  }

  return {
    routes: {
      'GET /api/cloud-backups/device-status': ({ request, query }) => ({
        device_status: role.describe(accounts.signedInAccount(request), readDeviceId(query.get('device_id'))),
      }),
      'POST /api/cloud-backups/device-claim': claimDevice,
      'PATCH /api/cloud-backups/onboarding': rememberOnboarding,
      'GET /api/cloud-backups': ({ request }) => ({
        items: readyBackups(accounts.signedInAccount(request)).map(describeBackup),
      }),
      'DELETE /api/cloud-backups/:id': deleteBackup,
      'POST /api/cloud-backups/incremental-sessions': openSession,
      'POST /api/cloud-backups/:id/blobs/:sha256/upload-url'({ request }, backupId, sha256) {
        const accountId = accounts.signedInAccount(request)
        const blob = findBlob(accountId, backupId, sha256)
        const uploaded = blobs.held(accountId).get(sha256) === blob.size_bytes
        return uploadGrant(request, accountId, blob, uploaded)
      },
      'POST /api/cloud-backups/:id/blobs/:sha256/confirm'({ request }, backupId, sha256) {
        const accountId = accounts.signedInAccount(request)
        findBlob(accountId, backupId, sha256)
        if (!blobs.held(accountId).has(sha256)) throw new ApiError(409, '内容尚未上传')
      },
      'POST /api/cloud-backups/:id/complete': completeUpload,
      'POST /api/cloud-backups/:id/restore-session': openRestore,
      'POST /api/cloud-backups/:id/download-url': downloadPackage,
      'POST /api/cloud-backups/:id/blobs/:sha256/download-url'({ request }, backupId, sha256) {
        const accountId = accounts.signedInAccount(request)
        const blob = findBlob(accountId, backupId, sha256)
        return { download: download(request, accountId, blob), size_bytes: blob.size_bytes }
      },
    },
    async storePackage(email, deviceId, content) {
      const account = store.first<{ id: string }>('SELECT id FROM accounts WHERE email = ?', email)
      if (!account) throw new Error(`Nobody has signed in as ${email}`)
      const sha256 = createHash('sha256').update(content).digest('hex')
      const backup: BackupRow = {
        id: randomUUID(),
        account_id: account.id,
        device_id: deviceId,
        status: 'ready',
        sha256,
        size_bytes: content.length,
        item_counts: '{}',
        manifest: '',
        base_backup_id: null,
        base_generation: 0,
        created_at: now(),
        uploaded_at: now(),
      }
      await blobs.keep(account.id, backup, [content])
      insertBackup(backup)
      role.setLatestBackup(account.id, backup.id)
      return backup.id
    },
  }
}

function contentOf({ manifest, sha256, size_bytes }: BackupRow): Blob[] {
  return manifest ? listBlobs(JSON.parse(manifest)) : [{ sha256, size_bytes }]
}

function describeBackup(backup: BackupRow) {
  const { id, device_id, status, sha256, size_bytes, created_at, uploaded_at } = backup
  const { cookRecords, shoppingItems, pantryItems, ...counts } = JSON.parse(backup.item_counts)
  return {
    id,
    device_id,
    status,
    sha256,
    size_bytes,
    item_counts: {
      ...counts,
      cook_records: cookRecords,
      shopping_items: shoppingItems,
      pantry_items: pantryItems,
    },
    created_at: new Date(created_at).toISOString(),
    uploaded_at: uploaded_at === null ? null : new Date(uploaded_at).toISOString(),
  }
}

function readDeviceId(value: unknown): string {
  if (typeof value !== 'string' || !value.trim() || value.length > 128) {
    throw new ApiError(400, '"device_id" is missing')
  }
  return value
}
