import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { dragRow } from './finger'

test('food is recorded, corrected, sorted and used up', async () => {
  await insertRecipe(testRecipe('炒土豆丝', { ingredients: ['土豆 2个'] }))
  const { page, button, reload } = await openApp({ language: 'en', path: '/pantry' })
  const press = (name: string | RegExp) => button(name).click()
  const openForm = () => page.getByRole('button', { name: 'Add ingredients' }).click()
  const save = () => page.getByTestId('pantry-detail-save').click()
  const formHasGone = () => page.getByTestId('pantry-detail-save').waitFor({ state: 'detached' })
  const rows = () => page.getByTestId(/^pantry-detail-\d+$/).allInnerTexts()

  // Nothing can be added before it is known what is there.
  await page.getByText('No ingredients recorded yet.').waitFor()
  // The back key closes the form also while something is being typed, and asks before that is lost.
  await openForm()
  await page.getByTestId('pantry-detail-name').fill('茄子')
  await page.getByTestId('pantry-detail-name').press('Escape')
  await press('Discard')
  await formHasGone()

  // One is typed with its amount, another is found in the library by another name.
  await openForm()
  await page.getByTestId('pantry-detail-name').fill('马铃薯 500克')
  await page.getByTestId('pantry-quantity-minus').click()
  await page.getByTestId('pantry-storage-ambient').click()
  await save()
  await page.getByText('499 g').waitFor()
  await formHasGone()
  await openForm()
  await page.getByTestId('pantry-expiry-expand').click()
  await press('Choose from library')
  await page.getByRole('checkbox', { name: 'Potatoes · Owned' }).waitFor()
  await page.getByPlaceholder('Search ingredients').fill('tomato')
  await page.getByRole('checkbox', { name: 'Tomatoes' }).click()
  await save()
  await page.getByText(/Refrigerated · Estimated expiry/).waitFor()
  await formHasGone()

  // A name at home can't be taken twice; the date of the day shows as a badge.
  await page.getByText('Tomatoes').click()
  await page.getByTestId('pantry-detail-name').fill('洋芋')
  await save()
  await page.getByText('"Potatoes" is already in your pantry').waitFor()
  await page.getByTestId('pantry-detail-name').fill('小番茄')
  await page.getByTestId('pantry-storage-ambient').click()
  await save()
  await page.getByText('Cherry tomatoes').waitFor()
  await formHasGone()

  await dragRow(page.getByText('Cherry tomatoes', { exact: true }), -240)
  await press('Change category Cherry tomatoes')
  await page.getByRole('radio', { name: 'Fruit' }).click()
  await page.getByRole('heading', { name: 'Fruit' }).waitFor()
  await reload()
  await page.getByRole('heading', { name: 'Fruit' }).waitFor()
  expect(await rows()).toEqual([
    expect.stringMatching(/^Potatoes\n499 g\nRoom temperature$/),
    expect.stringMatching(/^Cherry tomatoes\n1 pc\nRoom temperature · Estimated expiry \S+$/),
  ])

  // Another screen asks for what can be cooked.
  await page.goto(new URL('/IngredientRecipeAssistant', page.url()).href)
  await page.getByRole('button', { name: 'Add to plan 炒土豆丝' }).waitFor()
  await press('Cancel')

  await press('Batch edit')
  await page.getByRole('checkbox', { name: /Potatoes/ }).click()
  await page.getByRole('checkbox', { name: /Cherry tomatoes/ }).click()
  await press('Delete (2)')
  await press('Delete')
  await page.getByText(/No ingredients recorded yet/).waitFor()
})
