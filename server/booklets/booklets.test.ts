import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestServer, type TestServer } from '../testing'
import { RELEASE } from './booklets'

let server: TestServer
beforeAll(async () => {
  server = await startTestServer()
})
afterAll(() => server.close())

test('outside the release there is nothing to read', async () => {
  for (const path of [
    'packs.yaml',
    'unknown/images/a.jpg',
    '..%2f/images/packs.jpg',
    'unknown/images/thumb/a.jpg',
  ]) {
    expect((await fetch(`${server.address}${RELEASE}/${path}`)).status).toBe(404)
  }
})
