/*
 * Watches whether the memory of the app's page grows with the number of volumes while it prints a
 * cookbook. Photos and recipes are put on the test phone first, because the browser is filled from
 * it when the kitchen opens. The export is then started through the app's own buttons, and its
 * progress texts tell when to read the memory: after two volumes and at the end.
 */
import { execFileSync } from 'node:child_process'
import { writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { insertRecipe } from '../../src/data/recipeRows'
import { testRecipe } from '../../src/domain/testRecipes'
import { documentsDirectory, makeDirectory } from '../../src/platform/files'
import { phone } from '../../src/platform/testPhone.node'
import { openKitchen } from './browser'

const RECIPES = 300
/**
 * Part of the text that is waited for, "已完成 2/15". The app has to split 300 recipes into just as
 * many volumes, 20 in each, or the wait runs out.
 */
const VOLUMES = 15
const PHOTOS = 10
/**
 * Twenty minutes, for each of the two waits by itself.
 */
const PATIENCE_MS = 20 * 60_000

/** What the app's page keeps in memory after two volumes of a cookbook, and after all fifteen. */
export async function measure(): Promise<void> {
  const photos = await takePhotos()
  for (let number = 0; number < RECIPES; number++) {
    // Shifts the photos so that a recipe's four differ: recipe 9 has photo 9 itself and 0, 1 and 2
    // in its steps.
    const steps = [1, 2, 3].map(step => ({ description: '煮熟', image: photos[(number + step) % PHOTOS] }))
    await insertRecipe(testRecipe(`红烧菜 ${number}`, { image: photos[number % PHOTOS], steps }))
  }
  const { page, address, close } = await openKitchen(phone)
  try {
    await page.goto(`${address}/recipe-pdf-export`)
    await page.getByRole('radio', { name: /默认生成/ }).click()
    await page.getByText('导出全部食谱').click()
    const start = performance.now()
    await page.getByText('开始生成').click()
    await page.getByText(`已完成 2/${VOLUMES}`).waitFor({ timeout: PATIENCE_MS })
    // The export isn't paused for this, so reading the memory is part of the printing time.
    const few = await memoryOf(page)
    await page.getByText('食谱册已生成').waitFor({ timeout: PATIENCE_MS })
    const time = performance.now() - start
    const all = await memoryOf(page)
    console.table({
      [`print ${RECIPES} recipes with their photos`]: `${(time / 1000).toFixed(0)} s`,
      'memory of the app after two volumes': `${few.toFixed(0)} MB`,
      [`the same after ${VOLUMES}`]: `${all.toFixed(0)} MB`,
      'many to few volumes': `${(all / few).toFixed(2)} times`,
    })
  } finally {
    await close()
  }
}

async function takePhotos(): Promise<string[]> {
  const folder = `${documentsDirectory()}recipe_images/`
  await makeDirectory(folder)
  const noise = { type: 'gaussian', mean: 128, sigma: 30 } as const
  return Promise.all(
    Array.from({ length: PHOTOS }, async (_, number) => {
      const uri = `${folder}photo${number}.jpg`
      // Soft spots take about as much room as a dish does.
      const spots = await sharp({
        create: { width: 400, height: 300, channels: 3, background: '#000', noise },
      })
        .png()
        .toBuffer()
      // Enlarging 400 by 300 pixels fourfold turns the single dots of the noise into soft spots.
      const photo = sharp(spots).resize(1600, 1200).jpeg({ quality: 80 })
      writeFileSync(fileURLToPath(uri), await photo.toBuffer())
      return uri
    }),
  )
}

/** Of its process, in megabytes, without what only waits to be tidied up. */
async function memoryOf(page: Page): Promise<number> {
  const own = await page.context().newCDPSession(page)
  // Without this, garbage not yet collected would count as memory that the page keeps.
  await own.send('HeapProfiler.collectGarbage')
  const browser = await page.context().browser()?.newBrowserCDPSession()
  if (!browser) throw new Error('The browser tells nothing of its processes')
  const { processInfo } = await browser.send('SystemInfo.getProcessInfo')
  const pages = processInfo.filter(({ type }) => type === 'renderer').map(({ id }) => id)
  // The `=` after `rss` leaves out the heading, so the output is only numbers, in kilobytes.
  const sizes = execFileSync('ps', ['-o', 'rss=', '-p', pages.join(',')], { encoding: 'utf8' })
  // The largest renderer is taken for the app's page. Sizes of 204800 and 51200 give 200 MB.
  return Math.max(...sizes.trim().split(/\s+/).map(Number)) / 1024
}
