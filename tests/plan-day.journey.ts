import { expect, test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { buildPlanWithRecipe, formatLocalPlanDate, getMondayOfPlanWeek } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'

test('a day is planned meal by meal, and takes the place of another only when the cook agrees', async () => {
  const ids: number[] = []
  for (const name of ['Tomato soup', 'Fried rice', 'Steamed fish']) {
    ids.push(await insertRecipe(testRecipe(name, { ingredients: ['盐 2克'] })))
  }
  const fish = { id: ids[2] as number, name: 'Steamed fish', category: '家常菜' }
  const today = new Date()
  const monday = getMondayOfPlanWeek(today)
  // The first other day of this week holds a plan already.
  monday.setDate(monday.getDate() + (today.getDay() === 1 ? 1 : 0))
  const planned = formatLocalPlanDate(monday)
  await insertPlan(buildPlanWithRecipe({ date: planned, mealId: 'dinner', recipe: fish }).plan)

  const { page, button, reload } = await openApp({ language: 'en', path: '/plan' })
  const alert = (text: string) => page.getByRole('alertdialog').getByText(text)
  async function fill(meal: string, dish: string) {
    await button(`Select Recipes: ${meal}`).click()
    await page.getByRole('textbox', { name: 'Search' }).fill(dish.toUpperCase())
    await page.getByRole('checkbox', { name: dish }).click()
    await button('Confirm').click()
    await button(`Delete: ${dish}`).waitFor()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }

  await button('Add Plan').click()
  await fill('Lunch', 'Tomato soup')
  await fill('Dinner', 'Fried rice')
  await button('Back').click()
  await button('Cancel').click()
  await button('Ingredients').click()
  await page.getByText('盐 4克').waitFor()
  await page.keyboard.press('Escape')
  await button('Save').click()
  await alert('Plan saved').waitFor()
  await button('Confirm').click()

  await button(new RegExp(formatLocalPlanDate(today))).click()
  await button('Edit').click()
  await button('Delete: Fried rice').click()
  await page.getByRole('radio', { name: `${monday.getMonth() + 1}/${monday.getDate()}` }).click()
  await button('Save').click()
  await alert(`${planned} already has a different plan. Saving will replace it.`).waitFor()
  await button('Replace').click()
  await button('Confirm').click()

  const moved = button(new RegExp(`${planned}.*Tomato soup`, 's'))
  await moved.waitFor()
  await reload()
  await moved.waitFor()
  expect(await page.getByText(/Steamed fish|Fried rice/).count()).toBe(0)

  // Another week is planned from its first day on, and is still there afterwards.
  await button('Next Week').click()
  await button('Add Plan').click()
  await fill('Dinner', 'Steamed fish')
  await button('Save').click()
  await button('Confirm').click()
  const nextMonday = getMondayOfPlanWeek(today)
  nextMonday.setDate(nextMonday.getDate() + 7)
  await button(new RegExp(`${formatLocalPlanDate(nextMonday)}.*Steamed fish`, 's')).waitFor()
})
