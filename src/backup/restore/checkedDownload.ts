import { failConnection } from '../../backend/accountApi'
import type { CloudBackupDownload } from '../../backend/cloudBackupApi'
import { answerLimitFor } from '../../backend/request'
import { isStorageFull } from '../../domain/storageFull'
import { deleteFile, downloadFile, fileInfo } from '../../platform/files'
import { digestFile, isSha256 } from '../media/digests'

export interface ExpectedContent {
  sha256: string
  size_bytes: number
}

/**
 * Downloads into a file what a backup is made of. The file is there only when it has the size and the digest that
 * were announced.
 */
export async function downloadCloudBackupFileToTarget(
  { url, headers }: CloudBackupDownload['download'],
  to: string,
  { sha256, size_bytes }: ExpectedContent,
): Promise<void> {
  try {
    const signal = AbortSignal.timeout(answerLimitFor(size_bytes))
    // The failure itself would name the address, which opens the file to whoever reads it in a log.
    await downloadFile(url, to, { headers, signal }).catch(error => {
      if (isStorageFull(error)) throw new Error('No space left')
      failConnection()
    })
    if ((await fileInfo(to)).size !== size_bytes) throw new Error('CLOUD_BACKUP_SIZE_MISMATCH')
    const digests = await digestFile(to, size_bytes)
    if (digests.sha256 !== sha256.toLowerCase()) throw new Error('CLOUD_BACKUP_SHA256_MISMATCH')
  } catch (error) {
    await deleteFile(to).catch(() => {})
    throw error
  }
}

/** The digest as a part of a file's name. Whatever else the back end may send leads nowhere. */
export function digestInName(sha256: string): string {
  const digest = String(sha256).toLowerCase()
  if (!isSha256(digest)) throw new Error('CLOUD_BACKUP_DIGEST_INVALID')
  return digest
}
