import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto'
import { open } from 'node:fs/promises'

const ALGORITHM = 'aes-256-gcm'
const IV_BYTES = 12
/** At the beginning of each file: what its content was encrypted with, and the tag that proves it unaltered. */
const HEAD_BYTES = IV_BYTES + 16

/** An encrypted file that isn't what was written, or isn't there at all. */
export class DamagedFileError extends Error {}

/** Encrypts the content while it arrives. The name says whose and what it is: no other file can stand in for it. */
export async function writeEncrypted(
  path: string,
  key: Buffer,
  name: string,
  content: AsyncIterable<Uint8Array>,
): Promise<void> {
  const iv = randomBytes(IV_BYTES)
  const cipher = createCipheriv(ALGORITHM, key, iv).setAAD(Buffer.from(name))
  const file = await open(path, 'wx', 0o600)
  try {
    await file.writeFile(Buffer.alloc(HEAD_BYTES))
    for await (const piece of content) await file.writeFile(cipher.update(piece))
    cipher.final()
    await file.write(Buffer.concat([iv, cipher.getAuthTag()]), 0, HEAD_BYTES, 0)
    await file.sync()
  } finally {
    await file.close()
  }
}

/** The content piece by piece. Only after the last one it is known whether any of them was altered. */
export async function* readEncrypted(path: string, key: Buffer, name: string): AsyncGenerator<Buffer> {
  const file = await open(path).catch(error => {
    throw error.code === 'ENOENT' ? new DamagedFileError(`${path} is missing`) : error
  })
  try {
    const head = Buffer.alloc(HEAD_BYTES)
    await file.read(head, 0, HEAD_BYTES, 0)
    const decipher = createDecipheriv(ALGORITHM, key, head.subarray(0, IV_BYTES))
      .setAAD(Buffer.from(name))
      .setAuthTag(head.subarray(IV_BYTES))
    for await (const piece of file.createReadStream({ start: HEAD_BYTES, autoClose: false })) {
      yield decipher.update(piece)
    }
    try {
      decipher.final()
    } catch {
      throw new DamagedFileError(`${path} has been altered`)
    }
  } finally {
    await file.close()
  }
}
