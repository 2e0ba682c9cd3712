import { createHash } from 'node:crypto'
import { mkdir, mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openStore, type Store } from '../store'
import { createBlobs } from './blobs'

let folder: string
let dataFolder: string
let store: Store
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'quorvel-blobs-'))
  dataFolder = join(folder, 'data')
  await mkdir(dataFolder)
  store = openStore(dataFolder)
  store.exec(`CREATE TABLE accounts (id TEXT PRIMARY KEY); INSERT INTO accounts VALUES ('ann'), ('bob');`)
})
afterEach(async () => {
  store.close()
  await rm(folder, { recursive: true })
})

const start = (backupKey?: string, now = Date.now) => createBlobs(dataFolder, { store, backupKey, now })

const jam = Buffer.from('Plum jam '.repeat(20_000))
const blobOf = (content: Buffer) => ({
  sha256: createHash('sha256').update(content).digest('hex'),
  size_bytes: content.length,
})

/** The files with readable contents, anywhere in the data folder. */
async function findInClear(): Promise<string[]> {
  const entries = await readdir(dataFolder, { recursive: true, withFileTypes: true })
  const files = entries.filter(entry => entry.isFile()).map(({ parentPath, name }) => join(parentPath, name))
  const contents = await Promise.all(files.map(file => readFile(file)))
  return files.filter((_, index) => contents[index]?.includes('Plum jam'))
}

test('contents lie on the disk only encrypted, from their first piece on', async () => {
  const blobs = await start()
  await blobs.keep(
    'ann',
    blobOf(jam),
    (async function* () {
      yield jam.subarray(0, 100_000)
      expect(await findInClear()).toEqual([])
      yield jam.subarray(100_000)
    })(),
  )
  expect(await findInClear()).toEqual([])
  expect(jam.equals(await buffer(await blobs.read('ann', blobOf(jam).sha256)))).toBe(true)
})

test('an altered or exchanged file is noticed before any of it is served, and counts as lost', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const blobs = await start()
  const files = join(dataFolder, 'encrypted-blobs')
  await blobs.keep('bob', blobOf(jam), [jam])
  const [bobsFile = ''] = await readdir(files)
  const bobs = await readFile(join(files, bobsFile))
  const spoilers: Record<string, (content: Buffer) => Buffer> = {
    'last byte': content =>
      Buffer.from(content.map((byte, at) => (at === content.length - 1 ? byte ^ 1 : byte))),
    'end missing': content => content.subarray(0, -1000),
    "another account's": () => bobs,
  }
  for (const [name, spoil] of Object.entries(spoilers)) {
    await blobs.keep('ann', blobOf(jam), [jam])
    const [file = ''] = (await readdir(files)).filter(other => other !== bobsFile)
    await writeFile(join(files, file), spoil(await readFile(join(files, file))))
    await expect(blobs.read('ann', blobOf(jam).sha256), name).rejects.toMatchObject({ status: 404 })
    expect(blobs.held('ann').size, name).toBe(0)
  }
})

test('what arrives again while old contents are cleared away stays', async () => {
  const blobs = await start()
  await blobs.keep('ann', blobOf(jam), [jam])
  const clearing = blobs.removeUnused('ann')
  expect(blobs.held('ann').size).toBe(0)
  await blobs.keep('ann', blobOf(jam), [jam])
  await clearing
  expect(jam.equals(await buffer(await blobs.read('ann', blobOf(jam).sha256)))).toBe(true)
})

test('the key is made once, and missed as soon as something is encrypted with it', async () => {
  await start()
  const file = `${dataFolder}.backup-key`
  const key = (await readFile(file, 'utf8')).trim()
  await rm(file)
  await (await start()).keep('ann', blobOf(jam), [jam])

  const newKey = (await readFile(file, 'utf8')).trim()
  expect(newKey).not.toBe(key)
  await expect(start(key)).rejects.toThrow('not the key')
  await rm(file)
  await expect(start()).rejects.toThrow('key is missing')
  expect(await readdir(folder)).toEqual(['data'])
  const blobs = await start(newKey)
  expect(jam.equals(await buffer(await blobs.read('ann', blobOf(jam).sha256)))).toBe(true)
})

test('a start encrypts what an early version kept in the clear, and clears away what had half arrived', async () => {
  const { sha256, size_bytes } = blobOf(jam)
  store.exec('CREATE TABLE blobs (account_id TEXT, sha256 TEXT, size_bytes INTEGER)')
  store.run('INSERT INTO blobs VALUES (?, ?, ?)', 'ann', sha256, size_bytes)
  await mkdir(join(dataFolder, 'blobs/ann'), { recursive: true })
  await writeFile(join(dataFolder, 'blobs/ann', sha256), jam)
  await mkdir(join(dataFolder, 'encrypted-blobs'))
  await writeFile(join(dataFolder, 'encrypted-blobs/half'), jam)

  const blobs = await start(undefined, () => Date.now() + 2 * 60 * 60_000)
  expect(await findInClear()).toEqual([])
  expect(jam.equals(await buffer(await blobs.read('ann', sha256)))).toBe(true)
})
