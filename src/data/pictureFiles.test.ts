import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import {
  cacheDirectory,
  documentsDirectory,
  listDirectory,
  makeDirectory,
  writeText,
} from '../platform/files'
import { takeNewPhone } from '../platform/testPhone.node'
import {
  downloadAndPersistImageUrl,
  managedDocumentRelativePath,
  persistDataUrlToLocalFile,
  persistImageUri,
  pictureFolder,
  repairLocalImageUri,
  resolveImageUriForWebPreview,
} from './pictureFiles'

const PNG = 'iVBORw0KGgoAAAANSUhEUg=='

let server: Server
let site: string
beforeAll(async () => {
  server = createServer((request, response) => {
    response.statusCode = request.url?.includes('missing') ? 404 : 200
    response.end(request.url?.includes('login') ? '<html>Sign in first</html>' : 'GIF89a and so on')
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())
beforeEach(takeNewPhone)

const keptFiles = () => listDirectory(`${documentsDirectory()}recipe_images`).catch(() => [])

test('a picked picture is copied in once and keeps its ending', async () => {
  const picked = `${cacheDirectory()}ab.JPEG`
  await writeText(picked, 'x')
  const kept = await persistImageUri(picked)
  expect(kept).toMatch(/\/documents\/recipe_images\/recipe_\d+_[a-z0-9]+\.JPEG$/)
  expect(await persistImageUri(kept)).toBe(kept)
  expect(await keptFiles()).toHaveLength(1)
})

test('what is no file stays the reference that it was', async () => {
  for (const reference of [
    '',
    '  ',
    'data:image/png;base64,aa',
    `${cacheDirectory()}gone.jpg`,
    'content://a/1',
  ]) {
    expect(await persistImageUri(reference)).toBe(reference)
  }
  expect(await keptFiles()).toEqual([])
})

test.each([
  ['/photo.JPEG?size=2', 'jpeg'],
  ['/photo', 'jpg'],
  ['/a.longer', 'jpg'],
  ['/a.we-bp', 'jpg'],
])('a picture from %s is kept with the ending %s', async (path, extension) => {
  const kept = await downloadAndPersistImageUrl(site + path)
  expect(kept).toMatch(new RegExp(`/recipe_images/remote_\\d+_[a-z0-9]+\\.${extension}$`))
})

test('a page never becomes a picture', async () => {
  for (const address of [`${site}/missing.jpg`, `${site}/login.jpg`]) {
    expect(await persistImageUri(address)).toBe(address)
  }
  expect(await keptFiles()).toEqual([])
})

test('data URLs become files by their type', async () => {
  expect(await persistDataUrlToLocalFile(` data:image/heif;base64,${PNG} `)).toMatch(/import_.*\.heic$/)
  expect(await persistDataUrlToLocalFile(`DATA:text/plain;BASE64,aGk\n=`)).toMatch(/import_.*\.jpg$/)
  expect(await persistDataUrlToLocalFile(' data:image/png;base64,  ')).toBe('data:image/png;base64,')
  expect(await persistDataUrlToLocalFile('data:image/png,aa ')).toBe('data:image/png,aa')
})

test('pictures are found again after the documents folder has moved', async () => {
  const folder = pictureFolder() as string
  await makeDirectory(`${documentsDirectory()}kitchen_profile`)
  await makeDirectory(folder)
  await writeText(`${folder}a.jpg`, 'x')
  await writeText(`${documentsDirectory()}kitchen_profile/me.jpg`, 'x')
  const cases = [
    [`${folder.slice('file://'.length)}a.jpg`, `${folder}a.jpg`],
    [
      'file:///var/mobile/X/Documents/kitchen_profile/me.jpg',
      `${documentsDirectory()}kitchen_profile/me.jpg`,
    ],
    ['file:///data/user/0/old/files/recipe_images/%61.jpg?v=1', `${folder}a.jpg`],
    ['/old/gone.jpg', 'file:///old/gone.jpg'],
    [' content://media/1 ', 'content://media/1'],
    ['https://a.example/a.jpg', 'https://a.example/a.jpg'],
  ]
  for (const [stored = '', found] of cases) expect(await repairLocalImageUri(stored)).toBe(found)
})

test('a picture has one path on all devices, and none that leads out of its folder', () => {
  const here = documentsDirectory() as string
  const iphone =
    'file:///private/var/mobile/Containers/Data/Application/01234567-89ab-CDEF-0123-456789abcdef/Documents/'
  const cases: [string, string | undefined][] = [
    [`${here}recipe_images/a%20b.jpg`, 'recipe_images/a%20b.jpg'],
    [`${here}recipe_images/a b.jpg`, 'recipe_images/a%20b.jpg'],
    [`${iphone}kitchen_profile/avatar.jpg`, 'kitchen_profile/avatar.jpg'],
    [`${here}recipe_images/`, undefined],
    [`${here}other/a.jpg`, undefined],
    [`${here}recipe_images/../a.jpg`, undefined],
    [`${here}recipe_images/a%2Fb.jpg`, undefined],
    [`${here}recipe_images/a%252e.jpg`, undefined],
    [`${here}recipe_images/a%0A.jpg`, undefined],
    [`${here}recipe_images/a.jpg?x=1`, undefined],
    ['https://a.example/recipe_images/a.jpg', undefined],
  ]
  for (const [uri, path] of cases) expect([uri, managedDocumentRelativePath(uri)]).toEqual([uri, path])
})

test('a web view gets small pictures, whole files that nothing can draw, and addresses as they are', async () => {
  const picture = await persistDataUrlToLocalFile(`data:image/png;base64,${PNG}`)
  expect(await resolveImageUriForWebPreview(picture)).toBe(`data:image/jpeg;base64,${PNG}`)
  expect(await listDirectory(cacheDirectory() as string)).toEqual([])
  const unknown = await persistDataUrlToLocalFile('data:image/heic;base64,aGk=')
  expect(await resolveImageUriForWebPreview(unknown)).toBe('data:image/heic;base64,aGk=')
  expect(await resolveImageUriForWebPreview('/gone.jpg')).toBe('file:///gone.jpg')
  expect(await resolveImageUriForWebPreview(' HTTPS://a.example/a.jpg')).toBe('HTTPS://a.example/a.jpg')
  expect(await resolveImageUriForWebPreview('content://media/1')).toBe('')
})
