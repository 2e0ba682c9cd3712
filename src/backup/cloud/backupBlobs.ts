import type { Digests } from '../media/digests'

/** What is sent to the back end as one piece: a section of the data or a picture. */
export interface BackupBlob extends Digests {
  sizeBytes: number
  mimeType: string
  kind: 'section' | 'media'
  /** The file that holds it, or else the bytes. */
  sourceUri?: string
  bytes?: Uint8Array
}

/** By digest. */
export type BackupBlobs = Map<string, BackupBlob>

/** Adds a picture unless its bytes are there already, and gives what stands for it in the sections. */
export function addPicture(blobs: BackupBlobs, picture: Omit<BackupBlob, 'kind'>): string {
  const sha256 = picture.sha256.toLowerCase()
  if (!blobs.has(sha256)) blobs.set(sha256, { ...picture, sha256, kind: 'media' })
  return `blob://${sha256}`
}

/** The digest in what stands for a picture; nothing when the picture is in no blob. */
export const digestOfReference = (reference: string): string | undefined =>
  /^blob:\/\/([0-9a-f]{64})$/i.exec(reference)?.[1]?.toLowerCase()

export const blobOf = (blobs: BackupBlobs, reference: string): BackupBlob | undefined =>
  blobs.get(digestOfReference(reference) ?? '')
