import { bytesToHex } from '@noble/hashes/utils.js'
import { type DigestPair, sha256, startDigests } from '../../platform/digests'
import { fileInfo, readInPieces } from '../../platform/files'
import { takePauses } from '../../platform/pauses'
import { uint8ArrayToBase64 } from '../package/mediaTexts'

export interface Digests {
  /** 64 hexadecimal digits in lower case. */
  sha256: string
  /** Base64. */
  contentMd5: string
}

/**
 * The digests of a file's first `expectedSize` bytes, or of all that it holds now. Fails when it holds fewer: it has
 * changed since it was looked at.
 */
export async function digestFile(address: string, expectedSize?: number): Promise<Digests> {
  const size = expectedSize ?? (await fileInfo(address)).size ?? 0
  const digests = await startDigests(size)
  let missing = size
  await readInPieces(address, piece => {
    const part = piece.subarray(0, missing)
    digests.add(part)
    missing -= part.length
  })
  if (missing > 0) throw new Error('CLOUD_BACKUP_MEDIA_SIZE_CHANGED')
  return asTexts(digests.end())
}

/** The app goes on drawing and listening meanwhile. */
export async function digestBytesCooperatively(bytes: Uint8Array, chunkSize = 262_144): Promise<Digests> {
  const digests = await startDigests(bytes.length)
  const pause = takePauses()
  for (let start = 0; start < bytes.length; start += chunkSize) {
    digests.add(bytes.subarray(start, start + chunkSize))
    await pause()
  }
  return asTexts(digests.end())
}

const asTexts = ({ sha256, md5 }: DigestPair): Digests => ({
  sha256: bytesToHex(sha256),
  contentMd5: uint8ArrayToBase64(md5),
})

export const sha256Hex = (bytes: Uint8Array): string => bytesToHex(sha256(bytes))

export const isSha256 = (text: unknown): text is string =>
  typeof text === 'string' && /^[0-9a-f]{64}$/.test(text)
