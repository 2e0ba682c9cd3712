/*
 * Holds the digests of files and of byte arrays against those that Node's crypto module makes of
 * the same text.
 */
import { createHash } from 'node:crypto'
import { beforeEach, expect, test } from 'vitest'
import { cacheDirectory, writeText } from '../../platform/files'
import { takeNewPhone } from '../../platform/testPhone.node'
import { digestBytesCooperatively, digestFile } from './digests'

beforeEach(takeNewPhone)

const digestsOf = (text: string) => ({
  sha256: createHash('sha256').update(text).digest('hex'),
  contentMd5: createHash('md5').update(text).digest('base64'),
})

test('a file is digested whole, or as far as it is expected to go', async () => {
  const file = `${cacheDirectory()}photo.jpg`
  const text = 'photo'.repeat(100_000)
  await writeText(file, text)
  expect(await digestFile(file)).toEqual(digestsOf(text))
  // Of the 500,000 bytes only the first 5 count; whatever is read after them is cut to nothing.
  expect(await digestFile(file, 5)).toEqual(digestsOf('photo'))
  // One byte more than the file holds stays missing at its end, which counts as a change.
  await expect(digestFile(file, text.length + 1)).rejects.toThrow('CLOUD_BACKUP_MEDIA_SIZE_CHANGED')
  await writeText(file, '')
  expect(await digestFile(file)).toEqual(digestsOf(''))
})

test('bytes have the same digests in pieces of any size', async () => {
  // The 5 bytes go in as five pieces, as 4 and 1, and as a single short one.
  for (const size of [1, 4, 100]) {
    expect(await digestBytesCooperatively(new TextEncoder().encode('photo'), size)).toEqual(
      digestsOf('photo'),
    )
  }
})
