import { expect, test } from 'vitest'
import { insertCookRecord } from '../src/data/cookRecordRows'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { hold, turnPage } from './finger'
import { lookAt, storeRedPhoto, takeShared } from './pictures'

test('a recipe and a meal cooked by it leave the app as pictures, photos and all', async () => {
  const image = await storeRedPhoto('soup.png')
  const recipeName = '100% tomato soup'
  const id = await insertRecipe(
    testRecipe(recipeName, { image, ingredients: ['Tomato 4', 'Salt'], servings: 3 }),
  )
  const date = '2024-03-05'
  await insertCookRecord({
    date,
    mealType: 'lunch',
    recipeId: id,
    recipeName,
    image,
    images: [image],
    note: 'Less salt',
  })
  const { page, button, screenshot, expectErrors } = await openApp({
    language: 'en',
    path: `/RecipeDetail?id=${id}`,
  })
  const press = (name: string) => button(name).click()
  const menuItem = (name: string) => page.getByRole('menuitem', { name })

  // The system's letters stand in for a font that fails.
  expectErrors(/Cormorant-SemiBold/)
  await page.route(/Cormorant-SemiBold/, route => route.abort())
  await press('Share')
  await menuItem('Generate Card').click()
  await page.locator('[aria-current=true]', { hasText: 'Wabi' }).waitFor()
  await turnPage(page)
  await page.locator('[aria-current=true]', { hasText: 'Noir' }).waitFor()
  const recipe = await takeShared(page, () => press('Share'))
  expect(recipe.text).toBe(`${recipeName}\nTomato 4, Salt`)
  expect(await lookAt(page, recipe.picture, [540, 260])).toEqual({ width: 1080, height: 1350, isRed: true })
  await screenshot('recipe-card')
  await press('Cancel')

  await page.getByRole('tab', { name: 'Cooking records' }).click()
  await hold(page.getByRole('button', { name: new RegExp(date) }), menuItem('Share'))
  await menuItem('Share').click()
  const record = await takeShared(page, () => press('Share'))
  expect(record.text).toBe(`Mar 5 Lunch · ${recipeName}\nLess salt`)
  expect(await lookAt(page, record.picture, [510, 600])).toMatchObject({ width: 1020, isRed: true })
  await screenshot('record-card')
  await press('Cancel')
  await page.getByText('Cooked once').waitFor()
})
