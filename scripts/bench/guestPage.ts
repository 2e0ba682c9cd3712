/*
 * Measures whether a long dish invite shows its first dish later than a short one. Both invites
 * are made through the API of a test server, under one signed-in cook, and a single browser page
 * then opens them in turn. The time is taken inside the page by `timeOfText`, so the travel of
 * Playwright's own messages isn't in it. Browser and server are closed even if a round fails.
 */
import { chromium, type Page } from 'playwright-core'
import { callApi, signIn, startTestServer } from '../../server/testing'
import { findChromium } from '../chromium.mjs'
import { timeOfText } from './browser'
import { median } from './median'

const ROUNDS = 15
const FEW = 10
const MANY = 500

/** How soon guests see the first dish of a short and of a long invite. */
export async function measure(): Promise<void> {
  const server = await startTestServer()
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const { access_token } = await signIn(server, 'cook@example.com')
    // `Promise.all` keeps the order of its input, whichever request ends first, so `few` is the
    // link with 10 dishes.
    const [few, many] = await Promise.all(
      [FEW, MANY].map(async dishes => {
        const request = { token: access_token, body: inviteOf(dishes) }
        return (await callApi(server, 'POST /api/dish-invites', request)).body.share_url as string
      }),
    )
    const page = await browser.newPage({ viewport: { width: 360, height: 780 } })
    const amongFew: number[] = []
    const amongMany: number[] = []
    // They take turns, so that what slows the machine slows both.
    for (let round = 0; round < ROUNDS; round++) {
      amongFew.push(await timeUntilDish(page, few))
      amongMany.push(await timeUntilDish(page, many))
    }
    console.table({
      [`open an invite with ${FEW} dishes until the first shows`]: `${median(amongFew).toFixed(0)} ms`,
      [`the same with ${MANY}`]: `${median(amongMany).toFixed(0)} ms`,
      'long to short invite': `${(median(amongMany) / median(amongFew)).toFixed(2)} times`,
    })
  } finally {
    await browser.close()
    await server.close()
  }
}

async function timeUntilDish(page: Page, link = ''): Promise<number> {
  await page.goto('about:blank')
  // Returning at the commit lets the search for the text begin while the page still loads. Its
  // clock counts from the start of this navigation.
  await page.goto(link, { waitUntil: 'commit' })
  // Only the first dish matches: "红烧菜 10" doesn't contain "红烧菜 0".
  return page.evaluate(timeOfText, '红烧菜 0')
}

function inviteOf(dishes: number) {
  // Every candidate carries its whole recipe, so 500 dishes bring 3,000 steps with them.
  const candidates = Array.from({ length: dishes }, (_, index) => {
    const name = `红烧菜 ${index}`
    const steps = Array.from({ length: 6 }, () => ({ description: '切块，下锅翻炒，加水炖到软烂。' }))
    const ingredients = ['五花肉 500克', '生抽 2勺', '冰糖 20克', '姜 3片']
    return { source_recipe_id: index, name, recipe_snapshot: { name, steps, ingredients } }
  })
  return {
    title: '周五晚餐想吃什么？',
    meal_date: '2026-07-10',
    meal_label: '晚餐',
    max_picks: 3,
    max_responses: 3,
    expires_in_days: 3,
    candidates,
  }
}
