import { type Browser, chromium } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { findChromium } from '../scripts/chromium.mjs'
import type { PageFlip } from '../src/recipeBook/engine/PageFlip'
import type { FlipSetting } from '../src/recipeBook/engine/settings'
import { PAGE_FLIP_ENGINE } from '../src/recipeBook/page/bundledScripts'
import { drag } from './finger'

declare global {
  interface Window {
    book: PageFlip
    told: string[]
  }
}

const WIDTH = 360
const HEIGHT = 514

let browser: Browser
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() })
})
afterAll(() => browser.close())

/** A book in a page of its own, where time stands still but for `turn`. */
async function openBook(pageCount: number, setting: Partial<FlipSetting> = {}) {
  const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT }, hasTouch: true })
  await page.clock.install()
  const papers = Array.from(
    { length: pageCount },
    (_, index) => `<section>${index}<button>Press</button></section>`,
  )
  await page.setContent(`<style>body { margin: 0 } #book { height: ${HEIGHT}px; touch-action: none }</style>
    <div id="book">${papers.join('')}</div><script>${PAGE_FLIP_ENGINE.script}</script>`)
  // Far enough ahead that a busy machine doesn't come too late for it.
  await page.clock.pauseAt(Date.now() + 60_000)
  await page.evaluate(begin, { width: WIDTH, height: HEIGHT, autoSize: false, flippingTime: 450, ...setting })
  const told = () => page.evaluate(() => window.told.splice(0))
  const turn = () => page.clock.runFor(500)
  return { page, told, turn }
}

/** Runs in the page. */
function begin(setting: Partial<FlipSetting>): void {
  const element = document.getElementById('book')
  if (!element) return
  window.told = []
  window.book = new window.Vorla.PageFlip(element, setting)
  window.book
    .on('flip', ({ data, object }) =>
      window.told.push(object.getFlipController().isReportingManualTurn() ? `${data} by hand` : `${data}`),
    )
    .on('changeOrientation', ({ data }) => window.told.push(data))
    .on('init', ({ data }) => window.told.push(`begun at ${data.page}`))
    .loadFromHTML(document.querySelectorAll('section'))
  document.addEventListener('click', () => window.told.push('pressed'))
}

test('pages turn as finger and mouse ask', async () => {
  const { page, told, turn } = await openBook(9, { startPage: 3 })
  const { mouse } = page
  await turn()
  expect(await told()).toEqual(['0', 'portrait', '3', 'begun at 3'])

  // A touch turns one page, although the browser makes a click of it as well.
  await page.touchscreen.tap(300, 100)
  await turn()
  await page.touchscreen.tap(100, 400)
  await turn()
  expect(await told()).toEqual(['4 by hand', '3 by hand'])

  // The second flick doesn't wait until the first page has come to rest.
  await drag(page, { x: 300, y: 200 }, { x: 200, y: 220 })
  await drag(page, { x: 300, y: 200 }, { x: 200, y: 220 })
  await turn()
  expect(await told()).toEqual(['4 by hand', '5 by hand'])

  // Let go before its middle, a page falls back.
  for (const x of [200, 160]) {
    await mouse.move(340, 200)
    await mouse.down()
    await mouse.move(x, 200, { steps: 3 })
    await mouse.up()
    await turn()
  }
  expect(await told()).toEqual(['6 by hand'])

  // A jump while a page turns: that turn never ends, and nothing is left of it.
  await page.touchscreen.tap(300, 400)
  await page.clock.runFor(100)
  expect(await page.locator('section:visible').count()).toBe(3)
  await page.evaluate(() => window.book.turnToPage(0))
  await turn()
  expect(await told()).toEqual(['0'])
  expect(await page.locator('section:visible').allInnerTexts()).toEqual(['0Press'])
  await page.touchscreen.tap(100, 400)
  await turn()
  expect(await told()).toEqual([])

  // A button in a page is pressed, and the page stays; dragged, it turns the page and isn't pressed.
  const button = await page.locator('button:visible').boundingBox()
  const { x, y } = { x: (button?.x ?? 0) + 5, y: (button?.y ?? 0) + 5 }
  await page.touchscreen.tap(x, y)
  await mouse.click(x, y)
  await turn()
  expect(await told()).toEqual(['pressed', 'pressed'])
  await mouse.move(x + 20, y)
  await mouse.down()
  await mouse.move(x, y, { steps: 3 })
  await mouse.up()
  await turn()
  expect(await told()).toEqual([])
})

test('a turn touches few pages of a thick book, and shows the back of the sheet blank', async () => {
  const { page, turn } = await openBook(900)
  await turn()
  await page.evaluate(() => {
    const touched = new Set<Node>()
    new MutationObserver(changes => {
      for (const { target } of changes) touched.add(target)
      window.told = [`${touched.size}`]
    }).observe(document.body, { attributes: true, subtree: true })
    window.book.flipNext()
  })
  await page.clock.runFor(100)
  expect(await page.locator('section:visible').allInnerTexts()).toEqual(['0Press', '1Press', ''])
  await turn()
  expect(await page.locator('section:visible').allInnerTexts()).toEqual(['1Press'])
  // Two pages, the back of the sheet and its shadows.
  expect(await page.evaluate(() => Number(window.told[0]))).toBeLessThan(10)
})

test('two pages lie side by side where there is room', async () => {
  const { page, told, turn } = await openBook(5, { size: 'stretch', minWidth: 300, maxWidth: 400 })
  await turn()
  await told()
  await page.setViewportSize({ width: 760, height: HEIGHT })
  await expect.poll(told).toEqual(['0', 'landscape'])
  await page.evaluate(() => window.book.flip(4))
  await turn()
  expect(await told()).toEqual(['4'])
  await page.evaluate(() => window.book.flipPrev())
  await turn()
  expect(await told()).toEqual(['2'])
  expect(await page.locator('section:visible').allInnerTexts()).toEqual(['2Press', '3Press'])
})
