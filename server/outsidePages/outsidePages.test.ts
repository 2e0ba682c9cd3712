import { afterAll, beforeAll, expect, test } from 'vitest'
import { callApi, startTestServer, type TestServer } from '../testing'
import { createOutsideSites } from './outsideSites'
import { playedLinks } from './playedSites/playedSites'
import { askPublicSite, isPublicAddress } from './publicSites'

let server: TestServer
beforeAll(async () => {
  server = await startTestServer()
})
afterAll(() => server.close())

const askFor = (url: string) =>
  fetch(`${server.address}/api/outside-pages`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ url }),
  })

test('another site’s page comes as data that no browser shows, with what the site said of it', async () => {
  const response = await askFor(playedLinks.bilibiliShort)
  expect(Object.fromEntries(response.headers)).toMatchObject({
    'content-type': 'application/octet-stream',
    'content-disposition': 'attachment',
    'x-content-type-options': 'nosniff',
  })
  const answer = JSON.parse(decodeURIComponent(response.headers.get('Outside-Answer') ?? ''))
  expect(answer).toMatchObject({ status: 200, url: 'https://www.bilibili.com/video/BV1xx411c7mD/?p=1' })
  expect(await response.text()).toContain('宫保鸡丁')
})

test.each([
  'https://other.example/',
  'https://xiachufang.com.other.example/',
  'https://notxiachufang.com/',
  'https://www.xiachufang.com:8420/',
  'https://me:secret@www.xiachufang.com/',
  'https://127.0.0.1/',
  'https://[::1]/',
  'https://localhost/',
  'file:///etc/passwd',
])('%s is not asked for', async url => {
  const { status, body } = await callApi(server, 'POST /api/outside-pages', { body: { url } })
  expect([status, body.detail]).toEqual([403, expect.stringContaining('这里只能读取已设置的网站')])
})

test('no redirect leads to where the first address could not', async () => {
  const asked: string[] = []
  const fetchOutside = createOutsideSites(async address => {
    asked.push(address.href)
    return new Response(null, { status: 302, headers: { Location: 'https://localhost/api/auth/me' } })
  })
  await expect(fetchOutside(playedLinks.xiachufang, {})).rejects.toThrow('这里只能读取已设置的网站')
  expect(asked).toEqual([playedLinks.xiachufang])
})

test('an answer without end is broken off', async () => {
  const response = await askFor('https://www.xiachufang.com/recipe/0999/')
  await expect(response.arrayBuffer()).rejects.toThrow()
})

test.each([
  ['8.8.8.8', true],
  ['2606:4700::1111', true],
  ['127.0.0.1', false],
  ['10.1.2.3', false],
  ['172.31.0.1', false],
  ['192.168.1.1', false],
  ['169.254.169.254', false],
  ['100.64.0.1', false],
  ['0.0.0.0', false],
  ['224.0.0.1', false],
  ['255.255.255.255', false],
  ['::1', false],
  ['::ffff:127.0.0.1', false],
  ['::ffff:8.8.8.8', false],
  ['fe80::1', false],
  ['fd00::1', false],
  ['2002:7f00:1::', false],
  ['64:ff9b::7f00:1', false],
])('%s is on the public web: %s', (address, isPublic) => {
  expect(isPublicAddress(address)).toBe(isPublic)
})

test('a name that points home is not connected to', async () => {
  const port = Number(new URL(server.address).port)
  const home = new URL(`https://localhost:${port}/`)
  await expect(askPublicSite(home, { headers: {} })).rejects.toThrow('localhost is not on the public web')
})
