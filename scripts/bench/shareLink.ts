/*
 * Measures how long the app takes to get a recipe with ten large photos ready for a share link,
 * beside plain scaling of the same files. The recipe is stored on the test phone before the
 * kitchen opens, while its photos are drawn in the browser and written to the browser's private
 * file storage. After a reload, each round times the bare scaling and then one sharing through the
 * app's menu.
 */
import type { Page } from 'playwright-core'
import { insertRecipe } from '../../src/data/recipeRows'
import { testRecipe } from '../../src/domain/testRecipes'
import { documentsDirectory } from '../../src/platform/files'
import { phone } from '../../src/platform/testPhone.node'
import { openKitchen } from './browser'
import { median } from './median'

const ROUNDS = 5
const PHOTOS = 10

/** The photos of a recipe made ready for a link, beside the same scalings alone. */
export async function measure(): Promise<void> {
  // The first photo belongs to the recipe itself, the other nine to one step each.
  const [image, ...others] = Array.from(
    { length: PHOTOS },
    (_, index) => `${documentsDirectory()}recipe_images/photo${index}.jpg`,
  )
  await insertRecipe(
    testRecipe('十图大菜', { image, steps: others.map(image => ({ description: '煮熟', image })) }),
  )
  const { page, close } = await openKitchen(phone)
  try {
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
    await page.evaluate(takePhotos, PHOTOS)
    // The photos were written after the app had started, so it starts again with the files in
    // place.
    await page.reload()
    await page.getByText('十图大菜').click()
    const prepared: number[] = []
    const bare: number[] = []
    // They take turns, so that what slows the machine slows both.
    for (let round = 0; round < ROUNDS; round++) {
      bare.push(await page.evaluate(scalePhotos, PHOTOS))
      prepared.push(await timeUntilShared(page))
    }
    console.table({
      'prepare ten large photos for a link': `${median(prepared).toFixed(0)} ms`,
      'the same scalings alone': `${median(bare).toFixed(0)} ms`,
      'link to bare': `${(median(prepared) / median(bare)).toFixed(2)} times`,
    })
  } finally {
    await close()
  }
}

/** From the touch until the back end is told of the recipe. */
async function timeUntilShared(page: Page): Promise<number> {
  await page.getByRole('button', { name: '分享', exact: true }).click()
  // Started after the menu is open, so that the click on "分享" isn't taken for the touch, and
  // before the click that is to be timed.
  const time = page.evaluate(timeUntilRequest, '/api/recipe-shares')
  await page.getByRole('menuitem', { name: '分享链接' }).click()
  // Its link opens on this machine only, which the app says first.
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('链接已复制').waitFor()
  // The next round waits for the same notice and would take one still standing for its own.
  await page.getByText('链接已复制').waitFor({ state: 'detached' })
  return time
}

/** Runs in the browser. */
function timeUntilRequest(path: string): Promise<number> {
  return new Promise(tell => {
    let touched = 0
    // Only the first click sets the start. The later one on "确定" doesn't move it.
    addEventListener('click', () => (touched = performance.now()), { capture: true, once: true })
    new PerformanceObserver((entries, observer) => {
      // The observer gets only entries made after it began, so requests of earlier rounds don't
      // match.
      const request = entries.getEntries().find(({ name }) => name.endsWith(path))
      if (!request) return
      observer.disconnect()
      // An entry comes when its request is over, but `startTime` is when it began, so the answer's
      // time isn't counted. A touch at 5,000 and a request at 7,400 give 2,400 ms.
      tell(request.startTime - touched)
    }).observe({ type: 'resource' })
  })
}

/** Runs in the browser: photos of 12 million pixels, with as much detail as a camera sees. */
async function takePhotos(count: number): Promise<void> {
  const photo = new OffscreenCanvas(4000, 3000)
  const context = photo.getContext('2d') as OffscreenCanvasRenderingContext2D
  for (let spot = 0; spot < 40_000; spot++) {
    // The remainders scatter place and colour without chance, so every run draws the same picture.
    // Hues go from 0 to 59 and lightness from 30 to 79 percent.
    context.fillStyle = `hsl(${(spot * 7) % 60} 60% ${30 + ((spot * 13) % 50)}%)`
    context.fillRect((spot * 7919) % 4000, (spot * 6101) % 3000, 60, 40)
  }
  const content = await photo.convertToBlob({ type: 'image/jpeg', quality: 0.9 })
  const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents', {
    create: true,
  })
  const folder = await documents.getDirectoryHandle('recipe_images', { create: true })
  for (let index = 0; index < count; index++) {
    const writer = await (await folder.getFileHandle(`photo${index}.jpg`, { create: true })).createWritable()
    await writer.write(content)
    // What was written becomes the file's content only when the writer is closed.
    await writer.close()
  }
}

/** Runs in the browser: nothing but what makes the photos small enough. */
async function scalePhotos(count: number): Promise<number> {
  const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents')
  const folder = await documents.getDirectoryHandle('recipe_images')
  const start = performance.now()
  for (let index = 0; index < count; index++) {
    // Lowers the quality until the JPEG has at most 1 MiB, then goes on to the next photo. One
    // still larger at 0.4 is left at that. Each try reads and decodes the file again.
    for (const quality of [0.82, 0.68, 0.54, 0.4]) {
      const photo = await createImageBitmap(await (await folder.getFileHandle(`photo${index}.jpg`)).getFile())
      const canvas = new OffscreenCanvas(1600, 1200)
      const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
      context.imageSmoothingQuality = 'high'
      context.drawImage(photo, 0, 0, 1600, 1200)
      // Frees the decoded picture at once. At four bytes a pixel it takes about 48 MB.
      photo.close()
      if ((await canvas.convertToBlob({ type: 'image/jpeg', quality })).size <= 1024 * 1024) break
    }
  }
  return performance.now() - start
}
