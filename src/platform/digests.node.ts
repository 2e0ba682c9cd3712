import { createHash } from 'node:crypto'
import type { DigestPair, RunningDigests } from './digests'

export type { DigestPair, RunningDigests }

export async function startDigests(_size: number): Promise<RunningDigests> {
  const digests = [createHash('sha256'), createHash('md5')] as const
  return {
    add(piece) {
      for (const digest of digests) digest.update(piece)
    },
    end: () => ({ sha256: digests[0].digest(), md5: digests[1].digest() }),
  }
}

export const sha256 = (bytes: Uint8Array): Uint8Array => createHash('sha256').update(bytes).digest()
