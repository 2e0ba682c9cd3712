import { isRecord, parseJson } from '../../domain/json'
import type { FileInfo } from '../../platform/files'
import { storage } from '../../platform/storage'

// A restore that goes on after a broken one need not read every picture again: what was found sound once still is,
// as long as nothing has touched the file.

const STORAGE_KEY = 'cloud_backup_restore_media_verification_v1'

/** How a file was when its digest was found right. */
export interface VerifiedFile {
  sizeBytes: number
  /** As the system reports it. */
  modificationTime: number
}

/** By digest, in lower case. */
export type VerifiedFiles = Map<string, VerifiedFile>

/** Never fails. The pictures of any other backup count as unverified. */
export async function readRestoreMediaVerification(backupId: string): Promise<VerifiedFiles> {
  const stored = parseJson(await storage.getItem(STORAGE_KEY).catch(() => null), null)
  if (!isRecord(stored) || stored.backupId !== backupId || !isRecord(stored.entries)) return new Map()
  return new Map(Object.entries(stored.entries) as [string, VerifiedFile][])
}

/** Never fails: without it the next restore only has more to read. */
export async function writeRestoreMediaVerification(backupId: string, files: VerifiedFiles): Promise<void> {
  const record = JSON.stringify({ backupId, entries: Object.fromEntries(files) })
  await storage.setItem(STORAGE_KEY, record).catch(() => {})
}

export function isCloudBackupRestoreVerificationCurrent(
  entry: VerifiedFile | undefined,
  { size, modificationTime = 0 }: Pick<FileInfo, 'size' | 'modificationTime'>,
  expectedSize: number,
): boolean {
  return (
    entry?.sizeBytes === expectedSize &&
    size === expectedSize &&
    modificationTime > 0 &&
    entry.modificationTime === modificationTime
  )
}
