import { md5 } from '@noble/hashes/legacy.js'
import { sha256 as sha256InScript } from '@noble/hashes/sha2.js'
import { requireNativeModule } from 'expo'

/** The SHA-256 and the MD5 of the same bytes. */
export interface DigestPair {
  sha256: Uint8Array
  md5: Uint8Array
}

/** Both digests at once, of bytes that come piece by piece. */
export interface RunningDigests {
  add(piece: Uint8Array): void
  end(): DigestPair
}

/** What `expo-crypto` calls too; its own function gives the same answer only later. */
const phone = requireNativeModule<{
  digest(algorithm: 'SHA-256' | 'MD5', answer: Uint8Array, bytes: Uint8Array): void
}>('ExpoCrypto')

// The phone digests only what it gets whole, a hundred times as fast as the script does piece by piece.
const MOST_BYTES_HELD = 64 * 1024 * 1024

export async function startDigests(size: number): Promise<RunningDigests> {
  return size > MOST_BYTES_HELD ? digestInScript() : digestWhole(size)
}

function digestWhole(size: number): RunningDigests {
  const bytes = new Uint8Array(size)
  let end = 0
  return {
    add(piece) {
      bytes.set(piece, end)
      end += piece.length
    },
    end() {
      const whole = bytes.subarray(0, end)
      const pair = { sha256: new Uint8Array(32), md5: new Uint8Array(16) }
      phone.digest('SHA-256', pair.sha256, whole)
      phone.digest('MD5', pair.md5, whole)
      return pair
    },
  }
}

function digestInScript(): RunningDigests {
  const digests = [sha256InScript.create(), md5.create()] as const
  return {
    add(piece) {
      for (const digest of digests) digest.update(piece)
    },
    end: () => ({ sha256: digests[0].digest(), md5: digests[1].digest() }),
  }
}

export function sha256(bytes: Uint8Array): Uint8Array {
  const answer = new Uint8Array(32)
  phone.digest('SHA-256', answer, bytes)
  return answer
}
