import { copyFileSync, mkdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { documentsDirectory } from '../src/platform/files'
import { phone } from '../src/platform/testPhone.node'
import { openApp } from './app'

/** The size of a picture, and whether the red bowl of the app's icon is in the middle of its upper part. */
async function describePoster(page: Page, file: string) {
  const base64 = await readFile(file, 'base64')
  return page.evaluate(async data => {
    const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob())
    const { width, height } = picture
    const context = new OffscreenCanvas(width, height).getContext('2d')
    context?.drawImage(picture, 0, 0)
    const colors = context?.getImageData(width / 2, 0, 1, 1000).data ?? []
    const hasBowl = Array.from(colors).some(
      (red, place) => place % 4 === 0 && red > 200 && (colors[place + 1] ?? 0) < 100,
    )
    return { width, height, hasBowl }
  }, base64)
}

test('a recipe and a week leave the app as posters, with their photos', async () => {
  mkdirSync(join(phone.folder, 'documents/recipe_images'))
  copyFileSync('assets/icon.png', join(phone.folder, 'documents/recipe_images/soup.png'))
  const name = '</title><script>document.title = "x"</script>'
  const image = `${documentsDirectory()}recipe_images/soup.png`
  const id = await insertRecipe(testRecipe(name, { image, steps: [{ description: 'Stir', image }] }))
  const recipe = { id, name, category: '' }
  await insertPlan(
    buildPlanWithRecipe({ date: formatLocalPlanDate(new Date()), mealId: 'dinner', recipe }).plan,
  )
  const { page, screenshot } = await openApp({ language: 'en' })
  const press = (label: string) => page.getByRole('button', { name: label, exact: true }).click()
  const sharePoster = async () => {
    await page.getByRole('menuitem', { name: 'Generate Poster' }).click()
    const download = page.waitForEvent('download')
    await press('Share Poster')
    return describePoster(page, await (await download).path())
  }

  await page.getByText(name).click()
  await press('Share')
  const recipePoster = await sharePoster()
  const frame = page.frames()[1]
  expect(await frame?.title()).toBe(name)
  const height = (await page.locator('iframe').boundingBox())?.height ?? 0
  expect(recipePoster).toEqual({ width: 1080, height: Math.round((height * 1080) / 388), hasBowl: true })
  await screenshot('recipe-poster')
  await press('Cancel')
  await press('Back')

  await page.getByRole('tab', { name: 'Plan' }).click()
  await press('Share week plan')
  expect(await sharePoster()).toMatchObject({ width: 1080, hasBowl: true })
  await screenshot('week-poster')

  await page.goto(page.url().replace(/\/plan-share-poster.*/, '/recipe-share-poster?id=77'))
  await page.getByText('Unable to generate the poster').waitFor()
  await press('Cancel')
  await page.getByText(name).waitFor()
})
