import type { BackupSectionName, CloudBackupManifest } from '../cloud/cloudBackupManifest'
import { type BackupPayload, QUORVEL_FORMAT } from './backupPayload'
import { readQuorvelDocument } from './readPayload'

const CONTENT_ADDRESS = 'blob://'

/** Local files by the digests of what they hold. */
type RestoredFiles = ReadonlyMap<string, string>

/** Puts the sections of a cloud backup together again. Fails when a picture is missing or a section unreadable. */
export function hydrateIncrementalCloudBackupPayload(
  manifest: Pick<CloudBackupManifest, 'format_version' | 'exported_at'>,
  sections: Partial<Record<BackupSectionName, unknown>>,
  restoredFiles: RestoredFiles,
): BackupPayload {
  const result = readQuorvelDocument({
    format: QUORVEL_FORMAT,
    version: manifest.format_version,
    exportedAt: manifest.exported_at,
    ...(replaceIncrementalBlobUris(sections, restoredFiles) as object),
  })
  if (!result.ok) throw new Error(`CLOUD_BACKUP_RESTORE_${result.code}`)
  return result.payload
}

/** The value with local files in place of digests, also where they are names of members. */
export function replaceIncrementalBlobUris(value: unknown, restoredFiles: RestoredFiles): unknown {
  if (typeof value === 'string') return localFile(value, restoredFiles)
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(element => replaceIncrementalBlobUris(element, restoredFiles))
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [
      localFile(name, restoredFiles),
      replaceIncrementalBlobUris(member, restoredFiles),
    ]),
  )
}

function localFile(text: string, restoredFiles: RestoredFiles): string {
  if (!text.startsWith(CONTENT_ADDRESS)) return text
  const file = restoredFiles.get(text.slice(CONTENT_ADDRESS.length).toLowerCase())
  if (file === undefined) throw new Error('CLOUD_BACKUP_RESTORE_MEDIA_MISSING')
  return file
}
