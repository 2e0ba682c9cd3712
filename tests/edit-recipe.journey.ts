import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { drag, dragHandle } from './finger'

test('an edit is never lost without a question, and its steps stay where they were dragged', async () => {
  const id = await insertRecipe(
    testRecipe('Stew', {
      ingredients: ['Carrots 1', 'Beef 1', 'Leeks 1'],
      ingredientCategories: ['蔬菜', '肉类', '蔬菜'],
      steps: ['Cut', 'Fry', 'Simmer'].map(description => ({ description })),
      difficulty: '简单',
    }),
  )
  const { page, button, reload } = await openApp({ language: 'en', path: `/RecipeDetail?id=${id}` })
  const question = page.getByText('Discard unsaved changes?')
  await page.getByText('Easy').waitFor()
  // A hasty second touch opens no second form.
  await button('Edit').evaluate((edit: HTMLElement) => {
    edit.click()
    edit.click()
  })

  const names = page.getByPlaceholder('Name', { exact: true })
  await expect.poll(() => names.count()).toBe(3)
  await names.first().fill('Parsnips')
  await button('Delete: Leeks').click()
  await button('Add Ingredients').click()
  await page.keyboard.type('Salt')
  await page.keyboard.press('Enter')
  await page.keyboard.press('Enter')
  await page.keyboard.type('Pepper')

  const swipeBack = () => drag(page, { x: 5, y: 400 }, { x: 350, y: 400 })
  for (const leave of [() => button('Back').click(), () => page.goBack(), swipeBack]) {
    await leave()
    await question.waitFor()
    await button('Cancel').click()
    await question.waitFor({ state: 'hidden' })
  }

  await page.getByRole('switch', { name: 'Adjust order' }).click()
  const handles = page.getByLabel('Adjust order').locator('visible=true')
  await expect.poll(() => handles.count()).toBe(4)
  await dragHandle(handles.last(), handles.nth(1))
  // Those who use no finger move a step by keys.
  await handles.nth(1).focus()
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowUp']) await page.keyboard.press(key)
  await page.getByRole('switch', { name: 'Adjust order' }).click()

  await button('Save').click()
  await button('OK').click()
  await reload()
  const lines = page.getByText(/^(Parsnips 1|Leeks 1|Beef 1|Salt|Pepper|Cut|Fry|Simmer)$/)
  await expect
    .poll(() => lines.allInnerTexts())
    .toEqual(['Parsnips 1', 'Beef 1', 'Salt', 'Pepper', 'Cut', 'Simmer', 'Fry'])

  // What was written survives the recipe, which has gone meanwhile.
  await page.goto(new URL(`/AddRecipe?editId=${id + 1}`, page.url()).href)
  await page.getByPlaceholder('Add recipe title').fill('Gone')
  await button('Add Method').click()
  await page.keyboard.type('Wait')
  await button('Save').click()
  await page.getByText('It has been deleted meanwhile.').waitFor()
  await button('Cancel').click()
  await button('Save').click()
  await button('Save as new').click()
  await button('OK').click()
  await page.getByText('Gone', { exact: true }).waitFor()
})
