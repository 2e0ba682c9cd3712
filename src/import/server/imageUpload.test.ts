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

test.each<[string, [number, number], number, string[]]>([
  ['a small one is drawn once', [2048, 1000], MEGABYTE, ['0.92']],
  ['a square one gets its width', [3000, 3000], MEGABYTE, ['0.92', '0.92 width 2048']],
  ['a tall one gets its height', [1500, 4000], MEGABYTE, ['0.92', '0.92 height 2048']],
  ['a heavy one loses quality', [100, 100], 2.6 * MEGABYTE, ['0.92', '0.82', '0.72']],
])('%s', async (_, [width, height], bytes, drawn) => {
  const [image] = await pick(0)
  if (!image) return
  let count = 0
  vi.mocked(resizePicture).mockImplementation(async (_, { quality }) => {
    const uri = `${cacheDirectory()}drawn${count++}.jpg`
    await writeText(uri, 'x'.repeat(bytes * quality))
    return { uri, width, height }
  })
  const [prepared] = await prepareRecipeImportImages([image])
  expect(prepared?.sizeBytes).toBeLessThanOrEqual(2 * MEGABYTE)
  expect(
    vi
      .mocked(resizePicture)
      .mock.calls.map(([, { quality, ...size }]) => [quality, ...Object.entries(size).flat()].join(' ')),
  ).toEqual(drawn)
  expect(await generatedFiles()).toHaveLength(1)
})

test('a photo that never gets small enough fails and leaves nothing', async () => {
  vi.mocked(resizePicture).mockImplementation(async () => {
    const uri = `${cacheDirectory()}drawn.jpg`
    await writeText(uri, 'x'.repeat(3 * MEGABYTE))
    return { uri, width: 10, height: 10 }
  })
  await expect(prepareRecipeImportImages(await pick(0))).rejects.toThrow('RECIPE_IMPORT_IMAGE_TOO_LARGE')
  expect(resizePicture).toHaveBeenCalledTimes(7)
  expect(await generatedFiles()).toEqual([])
})
