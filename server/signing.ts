import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

export type Sign = (text: string) => string

const KEY_BYTES = 32

/** Signs with a key that the data folder keeps, so that what was signed holds over a restart. */
export function createSigning(folder: string): Sign {
  const key = keepKey(join(folder, 'signing-key'))
  return text => createHmac('sha256', key).update(text).digest('base64url')
}

function keepKey(file: string): Buffer {
  const kept = existsSync(file) ? readFileSync(file) : Buffer.alloc(0)
  // A full disk or a killed server leaves a short one, with which anybody could sign.
  if (kept.length >= KEY_BYTES) return kept
  const fresh = randomBytes(KEY_BYTES)
  writeFileSync(file, fresh, { mode: 0o600 })
  return fresh
}

/** Compares without telling by its time how much of the text was right. */
export function isSameText(a: string, b: string): boolean {
  return timingSafeEqual(createHash('sha256').update(a).digest(), createHash('sha256').update(b).digest())
}
