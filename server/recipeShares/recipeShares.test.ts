import { createHash } from 'node:crypto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { callApi, startTestServer, type TestServer } from '../testing'

let server: TestServer
beforeAll(async () => {
  server = await startTestServer()
})
afterAll(() => server.close())

const content = Buffer.from('\xff\xd8\xffa photo', 'latin1')
const cover = {
  image_id: 'cover',
  content_type: 'image/jpeg',
  size_bytes: content.length,
  sha256: createHash('sha256').update(content).digest('hex'),
}
const create = async (recipe: unknown, images: unknown = [], at = server) =>
  callApi(at, 'POST /api/recipe-shares', { body: { recipe, images } })
const complete = async ({ share_id, finalize_token }: Record<string, string>, at = server) =>
  callApi(at, `POST /api/recipe-shares/${share_id}/complete`, { body: { finalize_token } })

test('a share opens only when all its pictures are there, and only for who has its link', async () => {
  const share = (await create({ name: 'Soup', image: 'cover' }, [cover])).body
  const { url } = share.uploads[0].upload
  expect((await complete(share)).status).toBe(409)
  expect((await fetch(url, { method: 'PUT', body: content })).status).toBe(200)
  expect((await complete({ ...share, finalize_token: 'guessed' })).status).toBe(403)
  const { share_url } = (await complete(share)).body
  expect((await fetch(url, { method: 'PUT', body: content })).status).toBe(404)
  const shared = await callApi(server, `GET /api/public/recipe-shares/${share_url.split('/').at(-1)}`)
  expect((await callApi(server, `GET /api/public/recipe-shares/${share.share_id}`)).status).toBe(404)

  const picture = shared.body.images[0].url
  expect(Buffer.from(await (await fetch(picture)).arrayBuffer())).toEqual(content)
  server.passTime(90 * 24 * 3_600_000)
  expect([(await fetch(picture)).status, (await fetch(share_url)).status]).toEqual([410, 410])
  await server.stop()
  await server.start()
  expect((await fetch(share_url)).status).toBe(410)
})

test('what others get leads to the address that was named for them, the app stays at its own', async () => {
  const home = 'http://192.168.1.20:8420'
  const named = await startTestServer({ publicAddress: home })
  const share = (await create({ name: 'Soup', image: 'cover' }, [cover], named)).body
  expect((await fetch(share.uploads[0].upload.url, { method: 'PUT', body: content })).status).toBe(200)
  const { share_url } = (await complete(share, named)).body
  expect(share_url).toMatch(`${home}/recipe/`)
  const page = await (await fetch(share_url.replace(home, named.address))).text()
  expect(page).toMatch(`<meta property="og:image" content="${home}/api/public/`)
  expect(page).toMatch('src="/api/public/')
  await named.close()
})

test('an unfinished share is gone after a day', async () => {
  const share = (await create({ name: 'Soup' })).body
  server.passTime(24 * 3_600_000)
  expect((await complete(share)).status).toBe(404)
})

test('the page of a recipe is in the language of its reader, and shows markup as text', async () => {
  const steps = [{ description: '<img src=x onerror=steal()>' }]
  const recipe = { name: '</title><script>steal()</script>', ingredients: ['"salt"'], steps }
  const { share_url } = (await complete((await create(recipe)).body)).body
  const open = async (language: string, agent = '') => {
    const headers = { 'Accept-Language': language, 'User-Agent': agent }
    return (await fetch(share_url, { headers })).text()
  }
  const page = await open('zh-TW,zh;q=0.9')
  expect(page).toContain('製作步驟')
  expect(page).toContain('&lt;script&gt;steal()')
  expect(page).not.toMatch(/<script|<img/)
  expect(await open('en', 'Android')).toMatch(
    /intent:\/\/recipe-share\/.*scheme=quorvelapp;package=com\.quorvelapp/,
  )
})

test.each([
  ['a recipe without a name', { name: ' ' }, []],
  ['a picture with a path for an id', { name: 'Soup' }, [{ ...cover, image_id: '../cover' }]],
  ['no list of pictures', { name: 'Soup' }, null],
])('%s is refused', async (_, recipe, images) => {
  expect((await create(recipe, images)).status).toBe(400)
})

test('the address of a screen may name a whole week of dishes', async () => {
  expect((await fetch(`${server.address}/?${'x'.repeat(200_000)}`)).status).toBe(404)
})
