// @ts-check
// node assets/images/themes/render.mjs: draws handdrawn-food.svg into the picture that the app shows. The phone's
// own SVG knows none of the filters that make the ink and the watercolour.
import { readFileSync, writeFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { findChromium } from '../../../scripts/chromium.mjs'

// 190 points on a phone with three pixels to the point.
const SIZE = 570

const browser = await chromium.launch({ executablePath: findChromium() })
// Drawn larger first: filters leave steps at the edges.
const page = await browser.newPage({ viewport: { width: SIZE, height: SIZE }, deviceScaleFactor: 3 })
await page.setContent(
  `<style>body { margin: 0 }</style>${readFileSync(new URL('handdrawn-food.svg', import.meta.url), 'utf8')}`,
)
const large = await page.screenshot({ omitBackground: true })
const picture = await page.evaluate(
  async ([address, size]) => {
    const image = new Image()
    image.src = address
    await image.decode()
    const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size })
    const pen = /** @type {CanvasRenderingContext2D} */ (canvas.getContext('2d'))
    pen.imageSmoothingQuality = 'high'
    pen.drawImage(image, 0, 0, size, size)
    return canvas.toDataURL('image/webp', 0.75)
  },
  /** @type {const} */ ([`data:image/png;base64,${large.toString('base64')}`, SIZE]),
)
await browser.close()
writeFileSync(
  new URL('handdrawn-food.webp', import.meta.url),
  Buffer.from(picture.replace(/^.*,/, ''), 'base64'),
)
