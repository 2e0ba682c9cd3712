import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

export type Sign = (text: string) => string

/** Signs with a key that the data folder keeps, so that what was signed holds over a restart. */
export function createSigning(folder: string): Sign {
  const file = join(folder, 'signing-key')
  if (!existsSync(file)) writeFileSync(file, randomBytes(32), { mode: 0o600 })
  const key = readFileSync(file)
  return text => createHmac('sha256', key).update(text).digest('base64url')
}

/** Compares without telling by its time how much of the text was right. */
export function isSameText(a: string, b: string): boolean {
  return timingSafeEqual(createHash('sha256').update(a).digest(), createHash('sha256').update(b).digest())
}
