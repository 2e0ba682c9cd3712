/*
 * Runs the page fetching against a faked network. Each test hands answer() the replies it wants,
 * and answer() replaces phone.askOutside, which notes every address in the shared list asked and
 * takes the next reply by that list's length. A new phone and an empty list before each test keep
 * kept pages and counts from leaking over. The remaining tests need no network and check the list
 * of addresses and the verdict on a page directly.
 */
import { beforeEach, expect, test } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import {
  buildXiachufangFetchCandidates,
  fetchXiachufangPage,
  isUsefulXiachufangPage,
} from './xiachufangFetching'

const LINK = 'https://www.xiachufang.com/recipe/12/?from=app'
const VERIFICATION = '<title> 滑动验证</title><p class="ingredient">'
const RECIPE = '<h1 class="recipe-name">汤</h1>'
let asked: string[] = []

/** What the hosts answer in turn: a page, a status, or nothing at all. */
function answer(...answers: (string | number | null)[]): void {
  phone.askOutside = async url => {
    // push returns the new length, so the first request reads reply 0. A request beyond the list
    // finds undefined and fails like null.
    const next = answers[asked.push(url) - 1]
    if (next === null || next === undefined) throw new Error('No network')
    const { status, headers, body } = new Response(
      String(next),
      typeof next === 'number' ? { status: next } : {},
    )
    return { status, headers, url, body }
  }
}

beforeEach(() => {
  takeNewPhone()
  passTime(3_600_000)
  asked = []
})

test('a page behind a verification is looked for at the other hosts, and only the recipe is kept', async () => {
  answer(VERIFICATION, VERIFICATION, RECIPE)
  expect(await fetchXiachufangPage(LINK)).toMatchObject({ html: RECIPE })
  // The retry address carries the clock's 13 digits, which differ from run to run, so they are
  // swapped for a fixed word first.
  expect(asked.map(url => url.replace(/\d{13}/, 'now'))).toEqual([
    'https://m.xiachufang.com/recipe/12/',
    'https://hanwuji.xiachufang.com/recipe/12/?app_retry=now',
    'https://www.xiachufang.com/recipe/12/',
  ])
  // Both refused pages were fetched too, yet only the recipe may be stored, or a later import
  // would be answered by a verification page.
  expect([...phone.values.values()].filter(value => value.includes('html'))).toHaveLength(1)
})

// One refusal outweighs the failures after it: the 404 in the first row is not reported. Without a
// refusal the last failure wins, here the 404 over the lost network.
test.each([
  [[VERIFICATION, null, 404], '下厨房页面暂时触发访问验证，请稍后重试'],
  [[null, null, 404], '获取失败: HTTP 404'],
])('hosts that answer %j', async (answers, message) => {
  answer(...answers)
  await expect(fetchXiachufangPage(LINK)).rejects.toThrow(message)
})

test('a link that names no recipe is asked for as it is', () => {
  const url = 'https://www.xiachufang.com/category/40076/'
  expect(buildXiachufangFetchCandidates(url)).toEqual([
    { url, useDesktopUA: false },
    { url, useDesktopUA: true },
  ])
})

// The verification page contains the word ingredient, which alone would pass for a recipe, so the
// refusal has to be checked first. The last row is long enough but speaks of neither ingredients
// nor steps.
test.each([
  [VERIFICATION, false],
  ['<p>用料：盐。做法：煮。</p><p>还有很多别的话，这样才算一页真正的文字，有三十个字以上。</p>', true],
  [`<p>${'汤'.repeat(40)}</p>`, false],
])('whether there is a recipe in %s', (html, isUseful) => {
  expect(isUsefulXiachufangPage(html)).toBe(isUseful)
})
