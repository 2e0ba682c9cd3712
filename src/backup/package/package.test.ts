import { writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { strToU8, zipSync } from 'fflate'
import { expect, test, vi } from 'vitest'
import type { Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { cacheDirectory, documentsDirectory, listDirectory } from '../../platform/files'
import { phone } from '../../platform/testPhone.node'
import { copyArchiveEntry, readArchiveDirectory } from './archive'
import { readQuorvelFile } from './readPackage'
import { writeQuorvelPackageFile } from './writePackage'

const cache = String(cacheDirectory())
const destination = `${cache}kitchen.quorvel`

function stored(name: string, content: Uint8Array | string): string {
  const uri = `${documentsDirectory()}${name}`
  writeFileSync(fileURLToPath(uri), content)
  return uri
}

const kitchen = (...recipes: Partial<Recipe>[]) => ({
  recipes: recipes.map((fields, id) => ({ ...testRecipe(`菜${id}`), id, ...fields })),
  plans: [],
  shoppingItems: [],
  cookRecords: [],
  pantryItems: [],
  appSettings: {
    mealSettings: [],
    categories: [],
    tags: [],
    language: 'zh',
    theme: 'dark',
    themeStyle: 'classic',
  },
})

async function contentOf(uri: string, name: string): Promise<Buffer | undefined> {
  const entry = (await readArchiveDirectory(uri))?.get(name)
  const pieces: Uint8Array[] = []
  if (entry) await copyArchiveEntry(uri, entry, async piece => void pieces.push(piece))
  return entry && Buffer.concat(pieces)
}

test('a package holds each picture once, byte by byte, and gives back the document', async () => {
  // With marks that look like the entries and the end of another archive.
  const photo = Buffer.concat([Buffer.alloc(2_500_000, 7), zipSync({ 'manifest.json': strToU8('{}') })])
  const image = stored('photo.png', photo)
  phone.askOutside = async address => {
    const { status, headers, body } = new Response('GIF89a from the web', {
      status: address.endsWith('404') ? 404 : 200,
    })
    return { status, headers, body, url: address }
  }
  const progress = vi.fn()
  const written = await writeQuorvelPackageFile(
    kitchen(
      { image, thumbnailImage: stored('empty.jpg', '') },
      { image, steps: [{ description: '切', image: 'data:image/gif;base64,R0lG' }] },
      { image: 'https://a.b/c.jpg', thumbnailImage: 'https://a.b/404' },
      { image: `${documentsDirectory()}gone.jpg` },
    ),
    destination,
    { onProgress: progress },
  )
  expect(written).toMatchObject({ uri: destination, mediaCount: 4, externalMediaCount: 2 })
  const last = progress.mock.lastCall?.[0]
  expect(last).toEqual({
    completedMedia: 4,
    totalMedia: 4,
    completedBytes: last.totalBytes,
    totalBytes: last.totalBytes,
  })
  expect(await listDirectory(cache)).toEqual(['kitchen.quorvel'])

  const result = await readQuorvelFile(destination)
  const [first, second, third, fourth] = result.ok ? result.payload.recipes : []
  const packed = (value = '') => contentOf(destination, value.replace('package://', ''))
  expect((await packed(first?.image))?.equals(photo)).toBe(true)
  expect(second?.image).toBe(first?.image)
  expect(String(await packed(first?.thumbnailImage))).toBe('')
  expect(second?.steps?.[0]?.image).toMatch(/^package:\/\/media\/\d\.gif$/)
  expect(String(await packed(second?.steps?.[0]?.image))).toBe('GIF')
  expect([String(await packed(third?.image)), third?.thumbnailImage]).toEqual([
    'GIF89a from the web',
    'https://a.b/404',
  ])
  expect(fourth).not.toHaveProperty('image')
})

test('a package that breaks off leaves nothing behind', async () => {
  const image = stored('shrinking.jpg', 'long enough')
  const writing = writeQuorvelPackageFile(kitchen({ image }), `${cache}half.quorvel`, {
    onProgress: () => void stored('shrinking.jpg', ''),
  })
  await expect(writing).rejects.toThrow('QUORVEL_EXPORT_SOURCE_TRUNCATED')
  expect((await listDirectory(cache)).filter(name => name.startsWith('half'))).toEqual([])
})

/** As archives past 4 GB end: the numbers stand in a second end before the first. */
function withLargeEnd(archive: Uint8Array): Buffer {
  const entries = Buffer.from(archive.subarray(0, -22))
  const end = Buffer.from(archive.subarray(-22))
  const largeEnd = Buffer.alloc(76)
  largeEnd.writeUInt32LE(0x06064b50)
  largeEnd.writeBigUInt64LE(BigInt(end.readUInt32LE(12)), 40)
  largeEnd.writeBigUInt64LE(BigInt(end.readUInt32LE(16)), 48)
  largeEnd.writeUInt32LE(0x07064b50, 56)
  largeEnd.writeBigUInt64LE(BigInt(entries.length), 64)
  return Buffer.concat([entries, largeEnd, end.fill(255, 8, 20)])
}

test('what people pick is read, or said to be unreadable', async () => {
  const document = JSON.stringify({
    format: 'quorvel',
    version: 4,
    recipes: [{ name: '汤', ingredients: [] }],
  })
  const archive = zipSync({ 'manifest.json': strToU8(document) })
  const outcome = async (content: Uint8Array | string) => {
    const result = await readQuorvelFile(stored('picked.quorvel', content))
    return result.ok ? result.payload.recipes.map(({ name }) => name).join() : result.code
  }
  expect(await outcome(archive)).toBe('汤')
  expect(await outcome(withLargeEnd(archive))).toBe('汤')
  expect(await outcome(`\uFEFF ${document}`)).toBe('汤')
  expect(await outcome(archive.subarray(0, -30))).toBe('INVALID_JSON')
  const plain = Buffer.from(zipSync({ 'manifest.json': strToU8(document) }, { level: 0 }))
  expect(await outcome(withByte(plain, plain.indexOf('"version":4') + 10, '3'))).toBe('INVALID_JSON')
  expect(await outcome(zipSync({ 'other.json': strToU8(document) }))).toBe('INVALID_FORMAT')
  expect(await outcome(document.slice(0, -1))).toBe('INVALID_JSON')
  expect(await outcome('')).toBe('INVALID_JSON')
})

const withByte = (file: Buffer, place: number, letter: string) =>
  Buffer.concat([file.subarray(0, place), Buffer.from(letter), file.subarray(place + 1)])

test('an archive that was made to fill the phone gets no room there', async () => {
  const blank = new Uint8Array(3 * 1024 * 1024)
  const large = Buffer.from(zipSync({ 'media/0.jpg': blank }))
  expect(await contentOf(stored('large.quorvel', large), 'media/0.jpg')).toBeUndefined()

  large.writeUInt32LE(1000, large.lastIndexOf('PK\x01\x02') + 24)
  const lying = stored('lying.quorvel', large)
  const [entry] = [...((await readArchiveDirectory(lying)) ?? []).values()]
  const add = vi.fn()
  await expect(entry && copyArchiveEntry(lying, entry, add)).rejects.toThrow('DAMAGED')
  expect(add).not.toHaveBeenCalled()

  const names = Array.from({ length: 9 }, (_, number) => `media/${number}.jpg`)
  const many = zipSync(Object.fromEntries(names.map(name => [name, blank.subarray(0, 900_000)])))
  await expect(readArchiveDirectory(stored('many.quorvel', many))).rejects.toThrow('DAMAGED')
})
