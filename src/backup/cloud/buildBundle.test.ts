import { beforeEach, expect, test, vi } from 'vitest'
import type { Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { passTime } from '../../platform/clock.node'
import { cacheDirectory, documentsDirectory, makeDirectory, writeText } from '../../platform/files'
import { takeNewPhone } from '../../platform/testPhone.node'
import { sha256Hex } from '../media/digests'
import type { LocalDataSnapshot } from '../payload/localDataSnapshot'
import { encodeSection } from './backupSections'
import { buildIncrementalCloudBackupBundle, type CloudBackupBundle } from './buildBundle'

const startDigests = vi.hoisted(() => vi.fn())
vi.mock('../../platform/digests', async original => {
  const platform = await original<typeof import('../../platform/digests')>()
  return { ...platform, startDigests: startDigests.mockImplementation(platform.startDigests) }
})
const resizePicture = vi.hoisted(() => vi.fn())
vi.mock('../../platform/pictures', () => ({ resizePicture }))

let folder: string
beforeEach(async () => {
  takeNewPhone()
  folder = `${documentsDirectory()}recipe_images/`
  await makeDirectory(folder)
  resizePicture.mockReset()
  resizePicture.mockImplementation(uri => draw(`small ${nameOf(uri)}`))
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response('GIF89a from the web')),
  )
})

const nameOf = (uri: string) => uri.split('/').at(-1)
const blob = (content: string) => `blob://${sha256Hex(new TextEncoder().encode(content))}`

async function picture(name: string, content = `RIFF....WEBP${name}`): Promise<string> {
  await writeText(folder + name, content)
  return folder + name
}

async function draw(content: string): Promise<{ uri: string }> {
  const uri = `${cacheDirectory()}drawn.jpg`
  await writeText(uri, content)
  return { uri }
}

const recipe = (fields: Partial<Recipe>): Recipe => ({ ...testRecipe('鱼'), id: 1, ...fields })

const library = (recipes: Recipe[], photos: string[] = []): LocalDataSnapshot => ({
  recipes,
  plans: [],
  shoppingItems: [],
  cookRecords: photos.length
    ? [
        {
          id: 1,
          uniqueKey: 'key',
          date: '2026-07-10',
          mealType: 'dinner',
          recipeName: '鱼',
          images: photos,
          createdAt: '',
          updatedAt: '',
        },
      ]
    : [],
  pantryItems: [],
  appSettings: {
    mealSettings: [],
    categories: [],
    tags: [],
    language: 'system',
    theme: 'system',
    themeStyle: 'classic',
  },
})

function section({ manifest, blobs }: CloudBackupBundle, name: 'recipes' | 'cookRecords') {
  const bytes = blobs.find(({ sha256 }) => sha256 === manifest.sections[name].sha256)?.bytes
  return JSON.parse(new TextDecoder().decode(bytes))
}

test('an empty library is two pieces: one for its lists, which are alike, and one for its settings', async () => {
  const { manifest, blobs, totalBytes } = await buildIncrementalCloudBackupBundle(library([]))
  expect(blobs.map(({ kind, mimeType, sizeBytes }) => [kind, mimeType, sizeBytes])).toEqual([
    ['section', 'application/json', 2],
    ['section', 'application/json', totalBytes - 2],
  ])
  expect(manifest).toMatchObject({ format: 'quorvel', format_version: 4, media: [] })
  expect(manifest.sections.recipes).toEqual({
    sha256: '4f53cda18c2baa0c0354bb5f9a3ecbe5ed12ab4d8e11ba873c2f11161202b945',
    content_md5: '11FxOYiYfpMxmANj4kGJzg==',
    size_bytes: 2,
  })
  expect(manifest.item_counts).toEqual({
    recipes: 0,
    plans: 0,
    shoppingItems: 0,
    cookRecords: 0,
    pantryItems: 0,
  })
})

test('each picture is one piece, however often it is used, or stays what can still be said of it', async () => {
  vi.mocked(fetch).mockImplementationOnce(async () => new Response('', { status: 404 }))
  const fish = await picture('fish.webp')
  const photos: [value: string, backedUp: string | undefined][] = [
    ['http://127.0.0.1/gone.jpg', 'http://127.0.0.1/gone.jpg'],
    ['http://127.0.0.1/soup.jpg', blob('GIF89a from the web')],
    [fish, blob('RIFF....WEBPfish.webp')],
    [await picture('copy.webp', 'RIFF....WEBPfish.webp'), blob('RIFF....WEBPfish.webp')],
    [await picture('cat.gif', 'GIF89a'), blob('GIF89a')],
    [`data:image/png;base64,${btoa('embedded')}`, blob('embedded')],
    ['data:text/plain,hello', 'data:text/plain,hello'],
    ['content://photos/1', 'content://photos/1'],
    [`${folder}gone.jpg`, undefined],
  ]
  const bundle = await buildIncrementalCloudBackupBundle(
    library(
      [],
      photos.map(([value]) => value),
    ),
  )
  const [record] = section(bundle, 'cookRecords')
  expect(record.images).toEqual(photos.flatMap(([, backedUp]) => backedUp ?? []))
  expect(bundle.manifest.media.map(({ sha256, mime_type }) => [`blob://${sha256}`, mime_type])).toEqual([
    [blob('GIF89a from the web'), 'image/jpeg'],
    [blob('RIFF....WEBPfish.webp'), 'image/webp'],
    [blob('GIF89a'), 'image/gif'],
    [blob('embedded'), 'image/png'],
  ])
  // Of two equal files the one that was read first is sent.
  const sourceUri = expect.stringMatching(/(fish|copy)\.webp$/)
  expect(bundle.blobs[1]).toMatchObject({ kind: 'media', sourceUri, sizeBytes: 21 })
  expect(bundle).toMatchObject({ mediaCount: 4, externalMediaCount: 2 })
})

test('an unchanged library gives the same backup without reading a picture again', async () => {
  const snapshot = library(
    [recipe({ image: await picture('fish.webp') }), recipe({ image: await picture('cat.gif', 'GIF89a') })],
    ['http://127.0.0.1/soup.jpg'],
  )
  const first = await buildIncrementalCloudBackupBundle(snapshot)
  startDigests.mockClear()
  resizePicture.mockClear()
  const second = await buildIncrementalCloudBackupBundle(snapshot)
  expect({ ...second.manifest, exported_at: '' }).toEqual({ ...first.manifest, exported_at: '' })
  const sections = 6
  expect(startDigests).toHaveBeenCalledTimes(sections)
  expect(resizePicture).not.toHaveBeenCalled()
  expect(fetch).toHaveBeenCalledTimes(1)
})

test('a picture that was out of reach is left alone for an hour', async () => {
  const web = 'http://127.0.0.1/soup.jpg'
  const file = `${folder}late.webp`
  vi.mocked(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'))
  const images = async () =>
    section(await buildIncrementalCloudBackupBundle(library([], [web, file])), 'cookRecords')[0].images
  expect(await images()).toEqual([web])
  await picture('late.webp')
  expect(await images()).toEqual([web])
  passTime(3_600_000)
  expect(await images()).toEqual([blob('GIF89a from the web'), blob('RIFF....WEBPlate.webp')])
})

test('every recipe with a cover in the backup has a small picture there', async () => {
  const cover = await picture('cover.webp')
  const own = await picture('own.webp')
  const large = await picture('large.webp', 'RIFF....WEBP'.padEnd(81_921))
  vi.mocked(fetch).mockResolvedValue(new Response('', { status: 404 }))
  const bundle = await buildIncrementalCloudBackupBundle(
    library([
      recipe({ image: cover }),
      recipe({ image: cover }),
      recipe({ image: cover, thumbnailImage: own }),
      recipe({ image: cover, thumbnailImage: large }),
      recipe({ image: `${folder}gone.jpg`, thumbnailImage: own }),
      recipe({ image: 'http://127.0.0.1/gone.jpg', thumbnailImage: own }),
    ]),
  )
  const made = blob('small cover.webp')
  const ownOne = blob('RIFF....WEBPown.webp')
  expect(
    section(bundle, 'recipes').map(({ thumbnailImage }: { thumbnailImage?: string }) => thumbnailImage),
  ).toEqual([made, made, ownOne, made, ownOne, undefined])
  const thumbnail = bundle.blobs.find(({ sha256 }) => made.endsWith(sha256))
  expect(thumbnail?.sourceUri).toBe(
    `${documentsDirectory()}cloud_backup_media_v1/recipe_thumb_${thumbnail?.sha256}.jpg`,
  )
})

test('a cover is drawn smaller until it fits', async () => {
  const sizes = [90_000, 90_000, 70_000]
  resizePicture.mockImplementation(() => draw('x'.repeat(sizes.shift() ?? 0)))
  const bundle = await buildIncrementalCloudBackupBundle(
    library([recipe({ image: await picture('fish.webp') })]),
  )
  expect(section(bundle, 'recipes')[0].thumbnailImage).toBe(blob('x'.repeat(70_000)))
  expect(resizePicture.mock.calls.map(([, { width }]) => width)).toEqual([320, 240, 160])
})

test('a long list has the bytes that it has written at once', async () => {
  const recipes = Array.from({ length: 3000 }, (_, id) => ({ id, name: '番茄🍅汤'.repeat(id % 40) }))
  const bytes = await encodeSection(recipes)
  expect(new TextDecoder().decode(bytes) === JSON.stringify(recipes)).toBe(true)
})
