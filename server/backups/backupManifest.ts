import { ApiError } from '../http'
import type { Blob } from './blobs'

/** What the app says of a backup: its parts and pictures by digest. Members beyond these are kept as they came. */
interface BackupManifest {
  format_version: number
  item_counts: Record<string, number>
  sections: Record<string, Blob>
  media: Blob[]
}

export function readManifest(value: unknown): BackupManifest {
  const { format_version, item_counts, sections, media } = (value ?? {}) as Partial<BackupManifest>
  const valid =
    Number.isInteger(format_version) &&
    isObject(item_counts) &&
    Object.values(item_counts).every(isCount) &&
    isObject(sections) &&
    Object.values(sections).every(isBlob) &&
    Array.isArray(media) &&
    media.every(isBlob)
  if (!valid) throw new ApiError(400, 'The backup manifest is malformed')
  return value as BackupManifest
}

/** Every content of the backup, once. */
export function listBlobs({ sections, media }: BackupManifest): Blob[] {
  return [...new Map([...media, ...Object.values(sections)].map(blob => [blob.sha256, blob])).values()]
}

const isObject = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isCount = (value: unknown) => Number.isSafeInteger(value) && Number(value) >= 0

function isBlob(value: unknown): value is Blob {
  const { sha256, size_bytes } = (value ?? {}) as Partial<Blob>
  return typeof sha256 === 'string' && /^[0-9a-f]{64}$/.test(sha256) && isCount(size_bytes)
}
