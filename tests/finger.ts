import type { Locator, Page } from 'playwright-core'
import { expect } from 'vitest'

interface Point {
  x: number
  y: number
}

/** A finger drags from one point of the screen to another. */
export async function drag(page: Page, from: Point, to: Point): Promise<void> {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', from)
  for (let part = 0.1; part < 1.05; part += 0.1) {
    await touch('touchMove', { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part })
  }
  await touch('touchEnd')
  await finger.detach()
}

/** A finger drags a row to the left, or with a positive distance to the right. */
export async function dragRow(row: Locator, distance: number): Promise<void> {
  const box = await row.boundingBox()
  if (!box) throw new Error(`${row} can't be seen`)
  const y = box.y + box.height / 2
  await drag(row.page(), { x: 206 - distance / 2, y }, { x: 206 + distance / 2, y })
}

/** A finger rests on something until its menu is there. A busy browser takes a touch of fixed length for a tap. */
export async function hold(target: Locator, menu: Locator): Promise<void> {
  const { mouse } = target.page()
  await target.hover()
  await mouse.down()
  await menu.waitFor()
  await mouse.up()
}

/** A finger touches beside an open sheet, once its owner has seen it: an earlier touch counts as one of a double. */
export async function touchBesideSheet(page: Page): Promise<void> {
  await page.waitForTimeout(500)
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
