import { truncate } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { beforeEach, expect, test } from 'vitest'
import { sha256Hex } from '../../backup/media/digests'
import { rememberCloudBackupMediaDigests } from '../../backup/media/identityCache'
import { documentsDirectory, fileInfo, makeDirectory, writeText } from '../../platform/files'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { prepareDishInviteBackupImages } from './inviteBackupImages'

const CACHE = 'cloud_backup_image_identity_cache_v2'
const MOST_BYTES = 20 * 1024 * 1024

let folder: string
beforeEach(async () => {
  takeNewPhone()
  folder = `${documentsDirectory()}recipe_images/`
  await makeDirectory(folder)
})

const digest = (name: string) => sha256Hex(new TextEncoder().encode(name))

/** A picture that a backup knows, by a digest of its name. */
async function picture(name: string, size = 12): Promise<string> {
  const uri = folder + name
  await writeText(uri, 'RIFF....WEBP')
  await truncate(fileURLToPath(uri), size)
  const { modificationTime = 0 } = await fileInfo(uri)
  const known = { modificationTime, mimeType: 'image/webp', contentMd5: 'md5' }
  await rememberCloudBackupMediaDigests([{ uri, size, sha256: digest(name), ...known }])
  return uri
}

const step = (image?: string) => ({ description: '', image })

test('an invite gets the pictures of a recipe when the backup has them all', async () => {
  const [cover, cut, small] = [await picture('cover'), await picture('cut'), await picture('small')]
  const unknown = `${folder}unknown.webp`
  await writeText(unknown, 'RIFF....WEBP')
  const { sources, mediaDigests, thumbnailDigests } = await prepareDishInviteBackupImages([
    { id: 1, image: ` ${cover}`, thumbnailImage: small, steps: [step(cut), step(), step(cover)] },
    { id: 2, image: cover, steps: [step(unknown)] },
    { id: 3, steps: [] },
    { id: 4, image: await picture('large', MOST_BYTES), steps: [] },
    { id: 5, image: await picture('larger', MOST_BYTES + 1), steps: [] },
  ])
  expect([...sources.keys()]).toEqual([1, 4])
  expect(sources.get(1)?.map(({ image_id, sha256 }) => [image_id, sha256])).toEqual([
    ['cover', digest('cover')],
    ['step:0', digest('cut')],
    ['step:2', digest('cover')],
  ])
  expect(mediaDigests.get(cut)).toBe(digest('cut'))
  expect(thumbnailDigests).toEqual(new Map([[cover, digest('small')]]))
})

test('the small picture made of a cover goes with it until the cover is another one', async () => {
  const [same, replaced] = [await picture('same'), await picture('replaced')]
  const web = 'https://pictures.test/soup.jpg'
  const cache = JSON.parse(phone.values.get(CACHE) ?? '')
  const made = (cover: string) => ({ sourceSha256: digest(cover), thumbnailSha256: digest(`small ${cover}`) })
  cache.thumbnails = {
    'document:recipe_images/same': made('same'),
    'document:recipe_images/replaced': made('the one before'),
    [web]: made('soup'),
  }
  phone.values.set(CACHE, JSON.stringify(cache))
  const recipes = [same, replaced, web].map((image, id) => ({ id, image, steps: [] }))
  const { thumbnailDigests } = await prepareDishInviteBackupImages(recipes)
  expect(thumbnailDigests).toEqual(
    new Map([
      [same, digest('small same')],
      [web, digest('small soup')],
    ]),
  )
})
