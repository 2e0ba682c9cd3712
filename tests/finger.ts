import type { Locator, Page } from 'playwright-core'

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
