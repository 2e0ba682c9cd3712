import { beforeEach, expect, test, vi } from 'vitest'
import { downloadPicture } from '../../data/pictureFiles'
import { fileInfo, readText, writeText } from '../../platform/files'
import { takeNewPhone } from '../../platform/testPhone.node'
import { copyCuratedImage, getCachedCuratedImageUri, getExistingCachedCuratedImageUri } from './curatedImages'

vi.mock('../../data/pictureFiles', async original => ({
  ...(await original<typeof import('../../data/pictureFiles')>()),
  downloadPicture: vi.fn(),
}))

const PICTURE = 'HTTPS://recipes.example/festival/001.JPG?rev=1.png#top'

beforeEach(() => {
  takeNewPhone()
  vi.mocked(downloadPicture)
    .mockReset()
    .mockImplementation((url, file) => writeText(file, url))
})

test('a picture is loaded once for all who show it and then found on the phone', async () => {
  expect(await getExistingCachedCuratedImageUri(PICTURE)).toBeUndefined()
  const [copy, same] = await Promise.all([
    getCachedCuratedImageUri(PICTURE),
    getCachedCuratedImageUri(PICTURE),
  ])
  expect(copy).toMatch(/curated_recipe_images_v1\/\w{1,7}\.jpg$/)
  expect(same).toBe(copy)
  expect(await getExistingCachedCuratedImageUri(PICTURE)).toBe(copy)
  expect(await getCachedCuratedImageUri(PICTURE)).toBe(copy)
  expect(downloadPicture).toHaveBeenCalledTimes(1)
})

test('the library gets a file of its own: the large picture, the small one without a network, or none', async () => {
  const small = 'https://recipes.example/thumb/001.jpg'
  expect(await copyCuratedImage(PICTURE, small)).toBeUndefined()
  await getCachedCuratedImageUri(small)
  vi.mocked(downloadPicture).mockRejectedValueOnce(new Error('offline'))
  const copies = [await copyCuratedImage(PICTURE, small), await copyCuratedImage(PICTURE, small)]
  expect(await Promise.all(copies.map(copy => readText(copy ?? '')))).toEqual([small, PICTURE])
  for (const copy of copies) expect(copy).toContain('/recipe_images/')
})

test('half a picture doesn’t stay, and the next view tries again', async () => {
  vi.mocked(downloadPicture).mockImplementationOnce(async (_, file) => {
    await writeText(file, 'pic')
    expect((await fileInfo(file)).exists).toBe(true)
    throw new Error('offline')
  })
  expect(await getCachedCuratedImageUri(PICTURE)).toBe(PICTURE)
  expect(await getExistingCachedCuratedImageUri(PICTURE)).toBeUndefined()
  expect(await getCachedCuratedImageUri(PICTURE)).not.toBe(PICTURE)
})

test('what is no web address is shown as it is', async () => {
  for (const uri of ['file:///photo.jpg', 'data:image/png;base64,AA', '']) {
    expect(await getCachedCuratedImageUri(uri)).toBe(uri)
    expect(await getExistingCachedCuratedImageUri(uri)).toBe(uri)
  }
  expect(downloadPicture).not.toHaveBeenCalled()
})
