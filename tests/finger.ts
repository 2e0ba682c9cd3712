import type { Locator, Page } from 'playwright-core'
import { expect } from 'vitest'
import { DOUBLE_TOUCH_MS } from '../src/platform/doubleTouch'

interface Point {
  x: number
  y: number
}

/** A finger drags from one point of the screen to another. */
export async function drag(page: Page, from: Point, to: Point): Promise<void> {
  await outwaitShield(page)
  await travel(page, from, to)
}

/** A window that goes and a screen that comes take all touches for a moment. */
async function outwaitShield(page: Page): Promise<void> {
  const isShielded = () =>
    document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.matches('[data-testid=shield]')
  await expect.poll(() => page.evaluate(isShielded)).not.toBe(true)
}

/** At a person's pace: the app and the browser go by it. */
const travel = (page: Page, from: Point, to: Point): Promise<void> =>
  touch(page, from, async moveTo => {
    for (let part = 0.1; part < 1.05; part += 0.1) {
      await page.waitForTimeout(16)
      await moveTo({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part })
    }
  })

/** A finger stays on the screen for as long as something goes on. */
export async function touch(
  page: Page,
  at: Point,
  goOn: (moveTo: (point: Point) => Promise<unknown>) => Promise<void>,
): Promise<void> {
  const finger = await page.context().newCDPSession(page)
  const tell = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await tell('touchStart', at)
  await goOn(point => tell('touchMove', point))
  await tell('touchEnd')
  await finger.detach()
}

/**
 * A finger turns to the next of the pages that fill the screen: at once, since a shield lets scrolling through, and so
 * far that a busy browser doesn't turn them back.
 */
export const turnPage = (page: Page) => travel(page, { x: 380, y: 450 }, { x: 60, y: 450 })

/** A finger drags a row to the left, or with a positive distance to the right. */
export async function dragRow(row: Locator, distance: number): Promise<void> {
  await outwaitShield(row.page())
  const box = await row.boundingBox()
  if (!box) throw new Error(`${row} can't be seen`)
  const y = box.y + box.height / 2
  await travel(row.page(), { x: 206 - distance / 2, y }, { x: 206 + distance / 2, y })
}

/** A finger rests on something until its menu is there: a busy browser takes a touch of fixed length for a tap. */
export async function hold(target: Locator, menu: Locator): Promise<void> {
  const page = target.page()
  await outwaitShield(page)
  await target.hover()
  // What scrolled into view for it has told so by then: a finger that scrolls holds nothing.
  await page.evaluate(() => new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done))))
  await page.mouse.down()
  await menu.waitFor()
  await page.mouse.up()
}

/** Until the next touch can't be the second of a double one. Timers of the page are as late as those of the app. */
export const outwaitDoubleTouch = (page: Page): Promise<void> =>
  page.evaluate(ms => new Promise(resolve => setTimeout(resolve, ms)), 2 * DOUBLE_TOUCH_MS)

/** A finger touches beside an open sheet, once its owner has seen it. */
export async function touchBesideSheet(page: Page): Promise<void> {
  await outwaitDoubleTouch(page)
  await page.mouse.click(200, 40)
}

/** A finger drags a row by its handle to where another row stands. */
export async function dragHandle(handle: Locator, target: Locator): Promise<void> {
  const { mouse } = handle.page()
  const place = async (element: Locator) => {
    const box = await element.boundingBox()
    if (!box) throw new Error(`${element} can't be seen`)
    return box
  }
  await handle.scrollIntoViewIfNeeded()
  const { x, y: top } = await place(target)
  // A row can be lifted once all of them have been measured: the finger tries again until it follows.
  await expect
    .poll(async () => {
      await mouse.up()
      const start = await place(handle)
      await mouse.move(start.x + start.width / 2, start.y + 20)
      await mouse.down()
      await mouse.move(start.x + start.width / 2, start.y, { steps: 4 })
      return (await place(handle)).y < start.y
    })
    .toBe(true)
  await mouse.move(x, top, { steps: 20 })
  await mouse.up()
}

/** A hasty finger touches twice, at a person's pace: the second touch meets what the first has opened. */
export async function touchTwice(target: Locator): Promise<void> {
  const page = target.page()
  await target.scrollIntoViewIfNeeded()
  const box = await target.boundingBox()
  if (!box) throw new Error(`${target} can't be seen`)
  const touch = () => page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2)
  await touch()
  await page.waitForTimeout(120)
  await touch()
}
