import { createHash } from 'node:crypto'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { callApi, startTestServer, type TestServer } from '../testing'

let server: TestServer
beforeEach(async () => {
  server = await startTestServer()
})
afterEach(() => server.close())

const UPLOADS = '/api/recipe-import/uploads'
const photo = Buffer.from('\xff\xd8\xffa photo', 'latin1')
const announced = {
  image_id: 'soup',
  content_type: 'image/jpeg',
  size_bytes: photo.length,
  sha256: createHash('sha256').update(photo).digest('hex'),
}
const open = async (images: unknown = [announced]) => callApi(server, `POST ${UPLOADS}`, { body: { images } })
const put = async (url: string, body: Uint8Array<ArrayBuffer>) =>
  (await fetch(url, { method: 'PUT', body })).status
const token = (cleanup_token: string) => ({ headers: { 'X-Recipe-Import-Upload-Token': cleanup_token } })

test('a photo arrives only as it was announced, and only who opened the upload can end it', async () => {
  const { upload_id, cleanup_token, uploads } = (await open()).body
  const { url } = uploads[0].upload
  const complete = async (token_: string) =>
    (await callApi(server, `POST ${UPLOADS}/${upload_id}/complete`, token(token_))).status
  expect(await put(url, photo.subarray(1))).toBe(400)
  expect(await put(url, Buffer.alloc(photo.length))).toBe(400)
  expect(await put(url, Buffer.alloc(photo.length + 1))).toBe(413)
  expect(await put(url.replace('soup', 'stew'), photo)).toBe(404)
  expect(await complete(cleanup_token)).toBe(409)
  expect(await put(url, photo)).toBe(200)
  expect(await complete('guessed')).toBe(403)
  expect(await complete(cleanup_token)).toBe(200)
  const remove = async (token_: string) =>
    (await callApi(server, `DELETE ${UPLOADS}/${upload_id}`, token(token_))).status
  expect(await remove('guessed')).toBe(403)
  expect(await remove(cleanup_token)).toBe(200)
  expect(await remove(cleanup_token)).toBe(404)
})

test('an upload that nobody ended is gone after an hour', async () => {
  const { upload_id, cleanup_token, uploads } = (await open()).body
  server.passTime(60 * 60_000)
  expect(await put(uploads[0].upload.url, photo)).toBe(404)
  await open()
  expect((await callApi(server, `DELETE ${UPLOADS}/${upload_id}`, token(cleanup_token))).status).toBe(404)
})

test('a language model gets pictures as data, and no address that it could ask for', async () => {
  await server.close()
  server = await startTestServer({
    answerChat: async ({ messages }) => ({
      model: 'test',
      choices: [{ message: { role: 'assistant', content: JSON.stringify(messages) } }],
    }),
  })
  const { upload_id, cleanup_token, uploads } = (await open()).body
  const { url } = uploads[0].upload
  await put(url, photo)
  const look = async (...urls: string[]) => {
    const content = urls.map(url => ({ type: 'image_url', image_url: { url } }))
    const body = { messages: [{ role: 'user', content }], use_vision: true }
    const { choices, error } = (await callApi(server, 'POST /api/ai/chat/completions', { body })).body
    return choices?.[0].message.content ?? error.message
  }
  expect(await look(url)).toContain(`data:image/jpeg;base64,${photo.toString('base64')}`)
  const shown = await look('https://pictures.example/soup.png', 'http://127.0.0.1:11434/api/tags')
  expect(shown).toContain('data:image/png;base64,')
  expect(shown).not.toContain('http')
  const video = { type: 'video_url', video_url: { url: 'http://127.0.0.1:11434/' } }
  const asking = { messages: [{ role: 'user', content: [video] }] }
  expect((await callApi(server, 'POST /api/ai/chat/tasks', { body: asking })).status).toBe(400)
  await callApi(server, `DELETE ${UPLOADS}/${upload_id}`, token(cleanup_token))
  expect(await look(url)).toBe('图片无法读取，请重试')
})

test.each([
  ['no picture', [], 400],
  ['a path for an id', [{ ...announced, image_id: '../soup' }], 400],
  ['one id for two', [announced, announced], 400],
  ['a text', [{ ...announced, content_type: 'text/html' }], 415],
  ['a large picture', [{ ...announced, size_bytes: 2 * 1024 ** 2 + 1 }], 413],
  ['nothing', null, 400],
])('%s is refused', async (_, images, status) => {
  expect((await open(images)).status).toBe(status)
})

test('a full server asks for patience', async () => {
  for (let count = 0; count < 50; count += 1) await open()
  const { status, headers } = await open()
  expect([status, headers.get('Retry-After')]).toEqual([503, '60'])
})
