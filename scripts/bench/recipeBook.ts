/*
 * Measures whether the recipe book slows down as it gets thicker. For the turning of pages, a thin
 * and a thick book stay open side by side, and the processor time of a turn is divided by the
 * frames it took. For the opening, new pages are made and closed again, with 300 and with 1,000
 * recipes. Both ways go through `openBook`, which builds the HTML, waits for the cover and sets up
 * the counting of work.
 */
import { type Browser, chromium } from 'playwright-core'
import { testRecipe } from '../../src/domain/testRecipes'
import { getBookColors } from '../../src/recipeBook/page/bookColors'
import { buildRecipeBookHtml } from '../../src/recipeBook/page/recipeBookHtml'
import { findChromium } from '../chromium.mjs'
import { median } from './median'

const FEW = 3
const MANY = 300
const ROUNDS = 15
const LARGE = 1000
const OPENINGS = 5

/**
 * What the browser works for one frame while a page turns, in a thin book and in a thick one, and how long a thick book
 * and a very thick one take to open.
 */
export async function measure(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const thin = await openBook(browser, FEW)
    const thick = await openBook(browser, MANY)
    const amongFew: number[] = []
    const amongMany: number[] = []
    // They take turns, so that what slows the machine slows both.
    for (let round = 0; round < ROUNDS; round++) {
      amongFew.push(await thin.workOfFrame())
      amongMany.push(await thick.workOfFrame())
    }
    const openMany: number[] = []
    const openLarge: number[] = []
    for (let round = 0; round < OPENINGS; round++) {
      openMany.push(await timeToOpen(browser, MANY))
      openLarge.push(await timeToOpen(browser, LARGE))
    }
    console.table({
      [`a frame of a turning page, in a book of ${FEW} recipes`]: `${median(amongFew).toFixed(2)} ms`,
      [`the same with ${MANY}`]: `${median(amongMany).toFixed(2)} ms`,
      'thick to thin book': `${(median(amongMany) / median(amongFew)).toFixed(2)} times`,
      [`open a book of ${MANY} recipes`]: `${median(openMany).toFixed(0)} ms`,
      [`the same with ${LARGE}`]: `${median(openLarge).toFixed(0)} ms`,
      'large to thick book': `${(median(openLarge) / median(openMany)).toFixed(2)} times`,
    })
  } finally {
    await browser.close()
  }
}

/**
 * Covers everything in `openBook`: making the recipes and the HTML, a new browser page and the
 * wait for the cover. Closing comes after the clock is read, and keeps the books from piling up in
 * the browser.
 */
async function timeToOpen(browser: Browser, count: number): Promise<number> {
  const start = performance.now()
  const { page } = await openBook(browser, count)
  const time = performance.now() - start
  await page.close()
  return time
}

async function openBook(browser: Browser, count: number) {
  const steps = Array.from({ length: 6 }, () => ({ description: '切块，下锅翻炒，加水炖到软烂。'.repeat(3) }))
  const recipes = Array.from({ length: count }, (_, id) => ({
    ...testRecipe(`红烧菜 ${id}`, { steps, ingredients: ['五花肉 500克', '生抽 2勺'] }),
    id,
    planCount: 0,
    cookedCount: 0,
  }))
  const font = { family: 'system-ui' }
  const look = {
    colors: getBookColors('light', 'classic'),
    width: 360,
    height: 514,
    fonts: { title: font, body: font },
  }
  const page = await browser.newPage({ viewport: { width: 360, height: 514 } })
  await page.setContent(buildRecipeBookHtml({ recipes, language: 'zh', ...look }))
  // The cover being visible is the sign that the book is open. Counting work earlier would mix the
  // opening into the first turn.
  await page.locator('.vorla__block .cover').waitFor()
  const session = await page.context().newCDPSession(page)
  // With `threadTicks` the durations are processor time of the thread, so waiting between frames
  // doesn't count.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const workSoFar = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    // A running total in seconds, so callers take the difference of two readings: 0.0125 stands
    // for 12.5 ms.
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1000
  }
  return {
    page,
    /** Forward and back again, in milliseconds. */
    async workOfFrame(): Promise<number> {
      const before = await workSoFar()
      // One turn has to end before the next begins. Going back afterwards leaves the book where it
      // was, so each round turns the same page. If both turns take 24 frames and 48 ms of work, a
      // frame costs 1 ms.
      const frames = (await page.evaluate(framesOfTurn, true)) + (await page.evaluate(framesOfTurn, false))
      return ((await workSoFar()) - before) / frames
    },
  }
}

/** Runs in the page. */
const framesOfTurn = (isForward: boolean) =>
  new Promise<number>(tell => {
    let frames = 0
    let isTurning = true
    // The page tells when another one is open.
    const postMessage = () => {
      isTurning = false
    }
    // Set before the turn starts, so that its message can't be missed. Any message ends the count,
    // whatever it says. Each call puts its own hook in place of the one before.
    window.ReactNativeWebView = { postMessage }
    const count = () => {
      // The frame in which the end is noticed counts too, so the result is at least 1 and can be
      // divided by.
      frames++
      if (isTurning) requestAnimationFrame(count)
      else tell(frames)
    }
    requestAnimationFrame(count)
    if (isForward) window.recipeBook.next()
    else window.recipeBook.previous()
  })
