import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestServer, type TestServer } from '../testing'

let server: TestServer
let folder: string
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'quorvel-web-'))
  await mkdir(join(folder, 'web'))
  await writeFile(join(folder, 'secret.txt'), 'secret')
  await writeFile(join(folder, 'web/index.html'), '<html><head></head><body>the app</body></html>')
  await writeFile(join(folder, 'web/sqlite.wasm'), 'wasm')
  await writeFile(join(folder, 'web/pictures.js'), 'worker')
  server = await startTestServer({ webFolder: join(folder, 'web') })
})
afterAll(async () => {
  await server.close()
  await rm(folder, { recursive: true })
})

/** As fetch, but with the path exactly as given. */
function get(path: string) {
  return new Promise<[number | undefined, string | undefined, string]>(resolve => {
    request(server.address, { path }, async response => {
      const body = Buffer.concat(await response.toArray()).toString()
      resolve([response.statusCode, response.headers['content-type'], body])
    }).end()
  })
}

test.each([
  ['/', 200, 'text/html; charset=utf-8', 'the app'],
  ['/(modals)/RecipeDetail?id=12', 200, 'text/html; charset=utf-8', 'the app'],
  ['/sqlite.wasm', 200, 'application/wasm', 'wasm'],
  ['/pictures.js?v=2', 200, 'text/javascript; charset=utf-8', 'worker'],
  ['/documents/missing.jpg', 404, 'text/plain; charset=utf-8', ''],
  ['/../secret.txt', 404, 'text/plain; charset=utf-8', ''],
  ['/..%2fsecret.txt', 404, 'text/plain; charset=utf-8', ''],
  ['/%zz', 400, 'text/plain; charset=utf-8', ''],
  ['/api/unknown', 404, 'application/json; charset=utf-8', ''],
])('%s is answered with %i as %s', async (path, status, type, content) => {
  const [foundStatus, foundType, body] = await get(path)
  expect([foundStatus, foundType]).toEqual([status, type])
  expect(body).toContain(content)
  expect(body).not.toContain('secret')
})

test('a text comes compressed, and as it is now', async () => {
  const file = join(folder, 'web/app.js')
  const ask = async (headers = {}) => {
    const answer = await fetch(`${server.address}/app.js`, { headers })
    const { status, headers: answered } = answer
    return {
      status,
      form: answered.get('content-encoding'),
      tag: answered.get('etag') ?? '',
      text: await answer.text(),
    }
  }
  await writeFile(file, 'first')
  const [first, beside] = await Promise.all([ask(), ask()])
  expect(first).toMatchObject({ status: 200, form: 'gzip', text: 'first' })
  expect(beside).toEqual(first)
  expect(await ask({ 'Accept-Encoding': 'identity' })).toEqual({ ...first, form: null })
  expect(await ask({ 'If-None-Match': first.tag })).toMatchObject({ status: 304, text: '' })
  await writeFile(file, 'built anew')
  expect(await ask({ 'If-None-Match': first.tag })).toMatchObject({ status: 200, text: 'built anew' })
})
