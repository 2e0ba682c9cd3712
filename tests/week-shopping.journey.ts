import { test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../src/domain/planDates'
import type { Plan } from '../src/domain/records'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { dragRow } from './finger'

/** Plans dishes for today's dinner, by name with what they need. */
async function planToday(dishes: Record<string, string[]>) {
  const date = formatLocalPlanDate(new Date())
  let existingPlan: Plan | undefined
  for (const [name, names] of Object.entries(dishes)) {
    const ingredients = names.map(ingredient => `${ingredient} 1个`)
    const id = await insertRecipe(testRecipe(name, { ingredients }))
    const recipe = { id, name, category: '' }
    existingPlan = buildPlanWithRecipe({ existingPlan, date, mealId: 'dinner', recipe }).plan
  }
  if (existingPlan) await insertPlan(existingPlan)
}

test('a week is bought, row by row, and taken home', async () => {
  await planToday({ 番茄炒蛋: ['番茄', '鸡蛋'], 炖牛肉: ['牛肉', '土豆', '胡萝卜'] })
  const { page, reload } = await openApp({ language: 'en', path: '/plan' })
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click()
  const openList = () => page.getByRole('tab', { name: 'Shopping list' }).click()
  const swipe = (text: string, distance: number) => dragRow(page.getByText(text, { exact: true }), distance)
  const tick = (name: string) => page.getByRole('checkbox', { name }).tap()

  await press('Sync shopping list')
  await press('OK')
  await openList()
  await page.getByPlaceholder('e.g. Milk 1L').fill('牛奶 1L')
  await page.getByRole('button', { name: 'Add', exact: true }).dblclick()
  await press(/^To buy 6$/)

  await tick('番茄 1个')
  await tick('牛奶 1L')
  await page.getByRole('tab', { name: 'Week plan' }).click()
  await openList()
  await press(/^Purchased 2$/)
  await press('Done')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await swipe('鸡蛋 1个', -180)
  await press('Add to pantry')
  await press('OK')
  // Swiped back, an open row closes; swiped again, the list goes.
  const rowActions = page.getByRole('button', { name: 'Add to pantry' })
  await swipe('土豆 1个', -180)
  await rowActions.waitFor()
  await swipe('土豆 1个', 180)
  await rowActions.waitFor({ state: 'detached' })
  await swipe('土豆 1个', 180)
  await press('Sync shopping list')
  await press('OK')

  await reload()
  await openList()
  await press(/^To buy 3$/)
  await press(/^Purchased 2$/)
  await page.getByText('Recipes ready to cook').waitFor()
  await page.getByText('番茄炒蛋').waitFor()
})
