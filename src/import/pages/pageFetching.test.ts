/*
 * Tests how pages are fetched, kept and rationed, on a simulated phone whose clock moves only when
 * a test says so. Requests end in a stub that notes the address and the user agent and gives
 * whatever answer the test has set. The length of that record shows whether a page came from the
 * site or from those kept.
 */
import { beforeEach, expect, test } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { fetchRawHtml } from './pageFetching'
import { retryAfterMs } from './rateLimits'

const DAY_MS = 86_400_000
const RECIPE = 'http://m.xiachufang.com/recipe/1/'
let asked: { url: string; agent?: string }[] = []
let answer = () => new Response('<p>汤')

beforeEach(() => {
  takeNewPhone()
  passTime(2 * DAY_MS)
  asked = []
  answer = () => new Response('<p>汤')
  phone.askOutside = async (url, { headers }) => {
    asked.push({ url, agent: headers?.['User-Agent'] })
    // Calls answer anew for each request, so a test can change the site's behaviour midway. The
    // "?seen" added to the address plays a redirect, which tells finalUrl from what was asked.
    const { status, headers: answered, body } = answer()
    return { status, headers: answered, url: `${url}?seen`, body }
  }
})

test('those who ask for the same page share a request; phones and desktops get their own', async () => {
  const link = 'http://v.douyin.com/1'
  const [first, second] = await Promise.all([
    fetchRawHtml(link),
    fetchRawHtml(` ${link} `),
    fetchRawHtml(link, { useDesktopUA: true }),
  ])
  expect(first).toEqual({ html: '<p>汤', finalUrl: 'https://v.douyin.com/1?seen' })
  // The same object, not just an equal one: the address with blanks around it was tidied to the
  // same page and joined the first request.
  expect(second).toBe(first)
  expect(asked.map(({ agent }) => /iPhone|Windows/.exec(agent ?? '')?.[0])).toEqual(['iPhone', 'Windows'])
})

test('a page that is worth it is kept for its time, and beyond that when the site has had enough', async () => {
  const options = { cacheTtlMs: DAY_MS, isWorthKeeping: (html: string) => html.includes('汤') }
  answer = () => new Response('<p>验证')
  await fetchRawHtml(RECIPE, options)
  answer = () => new Response('<p>汤')
  await fetchRawHtml(RECIPE, options)
  await fetchRawHtml(RECIPE, options)
  // The first page lacks 汤 and isn't kept, so the second call asks again. The third is answered
  // from what the second kept.
  expect(asked).toHaveLength(2)

  // One millisecond past its time the kept page is too old to be used unasked, but can still stand
  // in on a 429.
  passTime(DAY_MS + 1)
  answer = () => new Response('', { status: 429, headers: { 'Retry-After': '120' } })
  expect(await fetchRawHtml(RECIPE, options)).toMatchObject({ html: '<p>汤' })
  const strictly = fetchRawHtml(RECIPE, { ...options, allowStaleOnRateLimit: false })
  await expect(strictly).rejects.toMatchObject({
    name: 'PageFetchHttpError',
    status: 429,
    retryAfterMs: 120_000,
    message: '获取频率过高，请在 120 秒后重试',
  })
  // A 503 is no rate limit, so the old page doesn't stand in although it is still there.
  answer = () => new Response('', { status: 503 })
  await expect(fetchRawHtml(RECIPE, options)).rejects.toThrow('获取失败: HTTP 503')
})

test('the newest twenty pages are kept', async () => {
  for (let page = 1; page <= 22; page++) {
    await fetchRawHtml(`https://a.example/${page}`, { cacheTtlMs: DAY_MS })
    // Gives the pages different ages, without which the order of dropping would not be settled.
    passTime(1000)
  }
  expect([...phone.values.keys()].filter(key => key.startsWith('@recipe_page_cache_v1:'))).toHaveLength(20)
  // Of 22 pages, 1 and 2 were dropped. Page 3 is the oldest left and costs no request, while page
  // 2 costs the 23rd.
  await fetchRawHtml('https://a.example/3', { cacheTtlMs: DAY_MS })
  expect(asked).toHaveLength(22)
  await fetchRawHtml('https://a.example/2', { cacheTtlMs: DAY_MS })
  expect(asked).toHaveLength(23)
})

test('Xiachufang is asked three times a minute and no more often an hour than it allows', async () => {
  const ask = (number: number) => fetchRawHtml(`${RECIPE}${number}`, { requestRateLimitPerHour: 5 })
  await Promise.all([ask(1), ask(2)])
  passTime(10_000)
  await ask(3)
  // Two requests at 0 s and one at 10 s fill the minute. The first two leave it at 60 s, hence 50
  // s to wait.
  await expect(ask(4)).rejects.toMatchObject({ code: 'client_minute_rate', retryAfterMs: 50_000 })
  // The picture's host isn't Xiachufang's, so it is fetched though the minute is full.
  await fetchRawHtml('https://i2.chuimg.com/1.jpg')
  passTime(60_000)
  await ask(5)
  await ask(6)
  // At 70 s five requests count for the hour. The oldest leaves at 3600 s, in 3530 s. With the
  // picture, six requests went out; the refused ones never did.
  await expect(ask(7)).rejects.toMatchObject({ code: 'client_hour_rate', retryAfterMs: 3_530_000 })
  expect(asked).toHaveLength(6)
})

test('what never reached Xiachufang isn’t counted: with a connection the next try may ask', async () => {
  answer = () => {
    throw new Error('Network request failed')
  }
  // Three tries would use up the default three a minute if the failed ones weren't given back.
  for (const number of [1, 2, 3]) await expect(fetchRawHtml(`${RECIPE}${number}`)).rejects.toThrow('Network')
  answer = () => new Response('<p>汤')
  expect(await fetchRawHtml(`${RECIPE}4`)).toMatchObject({ html: '<p>汤' })
})

test('a site that is silent for 20 seconds has given no page', async () => {
  phone.askOutside = (_, { signal }) =>
    new Promise((_, refuse) => signal?.addEventListener('abort', () => refuse(new Error('gone'))))
  // The expectation is attached before time passes, so the rejection finds a handler waiting.
  const fetching = expect(fetchRawHtml('https://a.example/')).rejects.toMatchObject({ name: 'AbortError' })
  passTime(20_000)
  await fetching
})

test.each([
  [{ 'retry-after': ' 1.5 ' }, 1500],
  [{ 'retry-after': '0', 'x-ratelimit-reset': '9' }, 0],
  [{ 'retry-after': 'Fri, 01 Jan 1999 00:00:00 GMT' }, 0],
  [{ 'retry-after': 'soon', 'x-ratelimit-reset': '9' }, 9000],
  [{ 'x-ratelimit-reset': '0' }, undefined],
])('%j asks to wait %s ms', (headers, wait) => {
  // Retry-After goes first, in seconds or as a date, and a past date means no wait. Only when it
  // can't be read does the reset header count, and a reset of 0 says nothing.
  expect(retryAfterMs({ headers: new Headers(headers) })).toBe(wait)
})
