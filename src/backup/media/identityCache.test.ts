import { utimes } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { beforeEach, expect, test, vi } from 'vitest'
import { deleteFile, documentsDirectory, makeDirectory, writeText } from '../../platform/files'
import { yieldToUiThread } from '../../platform/pauses'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { sha256Hex } from './digests'
import {
  type BackupMediaDigest,
  keepOnlyDigestsOf,
  readMediaDigestCache,
  readRecipeThumbnailDigestCache,
  rememberCloudBackupMediaDigests,
  withIdentityCache,
} from './identityCache'
import { validatedManagedMedia } from './knownMedia'
import { recipeThumbnailCacheKey } from './mediaIdentity'

const whileDigesting = vi.hoisted(() => vi.fn(async () => {}))
vi.mock('../../platform/digests', async original => {
  const digests = await original<typeof import('../../platform/digests')>()
  return {
    ...digests,
    async startDigests(size: number) {
      await whileDigesting()
      return digests.startDigests(size)
    },
  }
})

const WEBP = 'RIFF....WEBP'
const UNREAD = 'a'.repeat(64)
const sha256 = (text: string) => sha256Hex(new TextEncoder().encode(text))

let picture: string
beforeEach(async () => {
  takeNewPhone()
  whileDigesting.mockReset()
  await makeDirectory(`${documentsDirectory()}recipe_images`)
  picture = `${documentsDirectory()}recipe_images/fish.webp`
  await write(WEBP)
  const file = { size: WEBP.length, modificationTime: 100_000, mimeType: 'image/webp' }
  await rememberCloudBackupMediaDigests([{ uri: picture, ...file, sha256: UNREAD, contentMd5: 'x' }])
})

async function write(content: string, seconds = 100): Promise<void> {
  await writeText(picture, content)
  await utimes(fileURLToPath(picture), seconds, seconds)
}

const validated = (): Promise<BackupMediaDigest | undefined> =>
  withIdentityCache(() => validatedManagedMedia(picture, readMediaDigestCache()))

const remembered = () =>
  withIdentityCache(async () => readMediaDigestCache()['document:recipe_images/fish.webp'])

test('a picture is digested again once its file has changed, and only then', async () => {
  expect(await validated()).toMatchObject({ sha256: UNREAD })
  await write(WEBP, 101)
  const anew = { sha256: sha256(WEBP), modificationTime: 101_000, sourceUri: picture }
  expect(await validated()).toMatchObject(anew)
  expect(await remembered()).toMatchObject(anew)
})

test.each([
  ['gone', () => deleteFile(picture)],
  ['empty', () => write('')],
  ['of a kind that not every browser shows', () => write('GIF89a......')],
  [
    'replaced while it is digested',
    async () => {
      await write(`${WEBP}a new`)
      whileDigesting.mockImplementation(() => write(`${WEBP}and newer`))
    },
  ],
])('a picture file that is %s is not taken for the known one, which stays remembered', async (_, change) => {
  await change()
  expect(await validated()).toBeUndefined()
  expect(await remembered()).toMatchObject({ sha256: UNREAD })
})

test('the caches of older versions are joined, and what contradicts itself in them is forgotten', async () => {
  const oldPhone =
    'file:///var/mobile/Containers/Data/Application/0a1b2c3d-0000-0000-0000-0123456789ab/Documents/recipe_images'
  const entry = { size: 5, modificationTime: 7, mimeType: 'image/png', sha256: 'a', contentMd5: 'b' }
  const web = 'https://pictures.test/a.png'
  phone.values = new Map([
    [
      'cloud_backup_media_digest_cache_v1',
      JSON.stringify({
        [`${oldPhone}/fish.webp`]: entry,
        [picture]: { ...entry, sha256: 'c' },
        [web]: entry,
      }),
    ],
    [
      'cloud_backup_recipe_thumbnail_cache_v1',
      JSON.stringify({
        [`${oldPhone}/fish.webp`]: { thumbnailSha256: 'a' },
        [picture]: { thumbnailSha256: 'b' },
        [`${oldPhone}/fish.webp?`]: { thumbnailSha256: 'c' },
      }),
    ],
  ])
  await withIdentityCache(async () => {
    expect(readMediaDigestCache()).toEqual({
      'document:recipe_images/fish.webp': { size: 5, modificationTime: 0, mimeType: 'image/png', sha256: '' },
      [web]: entry,
    })
    expect(readRecipeThumbnailDigestCache()).toEqual({ [`${oldPhone}/fish.webp?`]: { thumbnailSha256: 'c' } })
  })
})

test('one at a time holds the lock, and what it has changed is kept also when it fails', async () => {
  const steps: string[] = []
  const failing = withIdentityCache(async () => {
    steps.push('first')
    await keepOnlyDigestsOf([])
    await yieldToUiThread()
    steps.push('first ends')
    throw new Error('A full disk')
  })
  const next = withIdentityCache(
    async () => steps.push(`second, with ${Object.keys(readMediaDigestCache()).length} digests`),
    () => {
      steps.push('second has it')
      throw new Error('Not of interest')
    },
  )
  await expect(failing).rejects.toThrow('A full disk')
  await next
  expect(steps).toEqual(['first', 'first ends', 'second has it', 'second, with 0 digests'])
  expect(readMediaDigestCache).toThrow('Backup image cache is not locked')
})

test.each(['{"version":3,"media":{},"thumbnails":{}}', '{"version":2,"media":{"a'])(
  'the damaged cache %s is begun anew',
  async damaged => {
    phone.values.set('cloud_backup_image_identity_cache_v2', damaged)
    expect(await withIdentityCache(async () => readMediaDigestCache())).toEqual({})
  },
)

test('only a cover of more than 512 letters has a digest for its key', () => {
  expect(recipeThumbnailCacheKey(` ${'x'.repeat(512)} `)).toBe('x'.repeat(512))
  expect(recipeThumbnailCacheKey('x'.repeat(513))).toBe(`uri-sha256:${sha256('x'.repeat(513))}`)
})
