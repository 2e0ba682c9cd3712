import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { lookAt, storeRedPhoto } from './pictures'

test('a recipe and a week leave the app as posters, with their photos', async () => {
  const name = '</title><script>document.title = "x"</script>'
  const image = await storeRedPhoto('soup.png')
  const id = await insertRecipe(testRecipe(name, { image, steps: [{ description: 'Stir', image }] }))
  const recipe = { id, name, category: '' }
  await insertPlan(
    buildPlanWithRecipe({ date: formatLocalPlanDate(new Date()), mealId: 'dinner', recipe }).plan,
  )
  const { page, button, screenshot } = await openApp({ language: 'en' })
  const press = (name: string) => button(name).click()
  const sharePoster = async () => {
    await page.getByRole('menuitem', { name: 'Generate Poster' }).click()
    const download = page.waitForEvent('download')
    await press('Share Poster')
    return lookAt(page, await readFile(await (await download).path(), 'base64'), [540, 500])
  }

  await page.getByText(name).click()
  await press('Share')
  const recipePoster = await sharePoster()
  const frame = page.frames()[1]
  expect(await frame?.title()).toBe(name)
  const height = (await page.locator('iframe').boundingBox())?.height ?? 0
  expect(recipePoster).toEqual({ width: 1080, height: Math.round((height * 1080) / 388), isRed: true })
  await screenshot('recipe-poster')
  await press('Cancel')
  await press('Back')

  await page.getByRole('tab', { name: 'Plan' }).click()
  await press('Share week plan')
  expect(await sharePoster()).toMatchObject({ width: 1080, isRed: true })
  await screenshot('week-poster')

  await page.goto(page.url().replace(/\/plan-share-poster.*/, '/recipe-share-poster?id=77'))
  await page.getByText('Unable to generate the poster').waitFor()
  await press('Cancel')
  await page.getByText(name).waitFor()
})
