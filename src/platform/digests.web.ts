import { sha256 as sha256InScript } from '@noble/hashes/sha2.js'
import type { IHasher } from 'hash-wasm'
import type { DigestPair, RunningDigests } from './digests'

export type { DigestPair, RunningDigests }

// Making a digester takes longer than the digest of a small picture.
const idle: (readonly [sha256: IHasher, md5: IHasher])[] = []

export async function startDigests(_size: number): Promise<RunningDigests> {
  const digesters = idle.pop() ?? (await makeDigesters())
  const [sha256, md5] = digesters
  sha256.init()
  md5.init()
  return {
    add(piece) {
      sha256.update(piece)
      md5.update(piece)
    },
    end() {
      idle.push(digesters)
      return { sha256: sha256.digest('binary'), md5: md5.digest('binary') }
    },
  }
}

async function makeDigesters() {
  // A fifth of a megabyte that the first screen shouldn't wait for.
  const { createMD5, createSHA256 } = await import('hash-wasm')
  return Promise.all([createSHA256(), createMD5()])
}

export const sha256 = (bytes: Uint8Array): Uint8Array => sha256InScript(bytes)
