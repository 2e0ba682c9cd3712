import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { cacheDirectory, listDirectory, writeBase64, writeText } from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { takeNewPhone } from '../../platform/testPhone.node'
import { uploadRecipeImportImages } from './imageUpload'
import { prepareRecipeImportImages } from './preparedImages'

vi.mock('../../platform/pictures', { spy: true })

let server: RunningBackEnd
beforeAll(async () => {
  server = await startBackEnd()
})
afterAll(() => server.close())
beforeEach(() => {
  takeNewPhone()
  vi.mocked(resizePicture).mockReset()
})

const UPLOADS = '/api/recipe-import/uploads'

async function pick(...orders: number[]) {
  const images = orders.map((order, place) => ({
    id: `p${place}`,
    localUri: `${cacheDirectory()}p${place}.jpg`,
    order,
  }))
  for (const { localUri, id } of images) await writeBase64(localUri, btoa(`\xff\xd8\xff${id}`))
  return images
}
/** What lies beside the picked photos. */
const generatedFiles = async () =>
  (await listDirectory(cacheDirectory() as string)).filter(name => !name.startsWith('p'))

/** How often the photos' place was asked for, completed and removed, and how often a photo was sent. */
const callsMade = () =>
  vi.mocked(fetch).mock.calls.map(([address, { method } = {}]) => {
    const path = new URL(String(address)).pathname.replace(UPLOADS, '').replace(/\/[\da-f-]{36}/, '')
    return `${method} ${path}`.trim()
  })

test('photos are sent in their order, and taken back once when they have been read', async () => {
  vi.mocked(fetch).mockClear()
  const images = await pick(2, 1, 1)
  const { transportUrls, localUris, cleanup } = await uploadRecipeImportImages(images)
  expect(localUris.map(uri => uri.slice(-6))).toEqual(['p1.jpg', 'p2.jpg', 'p0.jpg'])
  expect(transportUrls.map(url => url.slice(-2))).toEqual(['p1', 'p2', 'p0'])
  expect(await generatedFiles()).toHaveLength(3)
  await Promise.all([cleanup(), cleanup()])
  await cleanup()
  expect(callsMade()).toEqual([
    'POST',
    'PUT /images/p1',
    'PUT /images/p2',
    'PUT /images/p0',
    'POST /complete',
    'DELETE',
  ])
  expect(await generatedFiles()).toEqual([])
})

test.each([
  [`POST ${UPLOADS}`, 503, 'RECIPE_IMPORT_UPLOAD_UNAVAILABLE', ['POST']],
  [`PUT ${UPLOADS}/*`, 429, 'RECIPE_IMPORT_UPLOAD_RATE_LIMITED', ['POST', 'PUT /images/p0', 'DELETE']],
  [
    `POST ${UPLOADS}/*`,
    409,
    'RECIPE_IMPORT_UPLOAD_INCOMPLETE',
    ['POST', 'PUT /images/p0', 'POST /complete', 'DELETE'],
  ],
])(
  'a refusal of %s with %i says how long to wait and leaves nothing',
  async (request, status, code, calls) => {
    server.fail(request, { status, retryAfterSeconds: 30 })
    const images = await pick(0)
    vi.mocked(fetch).mockClear()
    await expect(uploadRecipeImportImages(images)).rejects.toThrow(
      expect.objectContaining({ code, status, retryAfterMs: 30_000 }),
    )
    expect(callsMade()).toEqual(calls)
    expect(await generatedFiles()).toEqual([])
  },
)

test('an upload that is cleaned up half-way ends as cancelled', async () => {
  const images = await pick(0, 1)
  let cleaned: Promise<void> | undefined
  const upload = uploadRecipeImportImages(images, {
    onCleanupReady(cleanup) {
      server.fail(`PUT ${UPLOADS}/*`, {
        async meanwhile() {
          cleaned = cleanup()
        },
      })
    },
  })
  await expect(upload).rejects.toThrow(
    expect.objectContaining({ name: 'AbortError', message: 'Recipe import upload cancelled' }),
  )
  await cleaned
  expect(callsMade().at(-1)).toBe('DELETE')
  expect(await generatedFiles()).toEqual([])
})

test.each([
  ['no photos', [], 'RECIPE_IMPORT_IMAGE_COUNT_INVALID'],
  ['ten photos', Array.from({ length: 10 }, (_, id) => `${id}`), 'RECIPE_IMPORT_IMAGE_COUNT_INVALID'],
  ['an id used twice', ['a', 'a'], 'RECIPE_IMPORT_IMAGE_ID_INVALID'],
  ['an id with a space', ['a b'], 'RECIPE_IMPORT_IMAGE_ID_INVALID'],
])('%s are refused before anything is drawn', async (_, ids, code) => {
  const images = ids.map((id, order) => ({ id, order, localUri: 'file:///none.jpg' }))
  await expect(prepareRecipeImportImages(images)).rejects.toThrow(code)
  expect(resizePicture).not.toHaveBeenCalled()
})

const MEGABYTE = 1024 * 1024

test('a heavy photo loses quality, and one that never gets light enough fails and leaves nothing', async () => {
  let bytes = 2.6 * MEGABYTE
  vi.mocked(resizePicture).mockImplementation(async (_, { quality }) => {
    const uri = `${cacheDirectory()}drawn.jpg`
    await writeText(uri, 'x'.repeat(bytes * quality))
    return { uri, width: 10, height: 10 }
  })
  const images = await pick(0)
  const [prepared] = await prepareRecipeImportImages(images)
  expect(prepared?.sizeBytes).toBeLessThanOrEqual(2 * MEGABYTE)
  const sizes = vi.mocked(resizePicture).mock.calls.map(([, size]) => size)
  expect(sizes).toEqual([0.92, 0.82, 0.72].map(quality => ({ longest: 2048, quality })))
  expect(await generatedFiles()).toEqual(['drawn.jpg'])

  bytes = 7 * MEGABYTE
  await expect(prepareRecipeImportImages(images)).rejects.toThrow('RECIPE_IMPORT_IMAGE_TOO_LARGE')
  expect(await generatedFiles()).toEqual([])
})

test('a file that is no photo is told as such', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const [image] = await pick(0)
  await writeText(String(image?.localUri), 'a letter')
  await expect(prepareRecipeImportImages(image ? [image] : [])).rejects.toThrow(
    'RECIPE_IMPORT_IMAGE_PREPARE_FAILED',
  )
})
