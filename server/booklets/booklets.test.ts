import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestServer, type TestServer } from '../testing'
import { RELEASE } from './booklets'

let server: TestServer
beforeAll(async () => {
  server = await startTestServer()
})
afterAll(() => server.close())

const ask = (path: string) => fetch(`${server.address}${RELEASE}/${path}`)

test('a dish has one picture for good, and another than its neighbour', async () => {
  const [first, again, neighbour] = await Promise.all(
    ['001', '001', '002'].map(async number => {
      const answer = await ask(`seasonal/images/thumb/seasonal-spring-${number}.jpg?rev=seasonal120-v1`)
      expect(answer.headers.get('content-type')).toBe('image/jpeg')
      return Buffer.from(await answer.arrayBuffer())
    }),
  )
  expect(again).toEqual(first)
  expect(neighbour).not.toEqual(first)
})

test('a page names pictures that are there', async () => {
  const { packs } = await (await ask('catalog.json')).json()
  const { id, pagePathTemplate, coverImage } = packs[0]
  const page = await (await ask(pagePathTemplate.replace('{page}', '001'))).json()
  expect(page).toMatchObject({ packId: id, page: 1 })
  for (const picture of [coverImage, page.recipes[0].image, page.recipes[0].thumbnailImage]) {
    expect((await ask(picture)).status).toBe(200)
  }
})

test('outside the release there is nothing to read', async () => {
  for (const path of [
    'packs.yaml',
    'unknown/images/a.jpg',
    '..%2f/images/packs.jpg',
    'seasonal/images/a.jpg',
  ]) {
    expect((await ask(path)).status).toBe(404)
  }
})
