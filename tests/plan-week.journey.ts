import { test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { insertShoppingItem } from '../src/data/shoppingRows'
import { buildPlanWithRecipe, formatLocalPlanDate, getMondayOfPlanWeek } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'

test('a planned day is found in its week, shopped for, recorded and deleted', async () => {
  const id = await insertRecipe(testRecipe('番茄炒蛋', { ingredients: ['番茄 2个', '鸡蛋 3个'] }))
  const date = formatLocalPlanDate(new Date())
  const recipe = { id, name: '番茄炒蛋', category: '' }
  const { plan } = buildPlanWithRecipe({ date, mealId: 'dinner', recipe })
  await insertPlan(plan)
  const eggs = { text: '鸡蛋 1个', canonicalName: '鸡蛋', category: '蛋奶', done: false, sortOrder: 0 }
  const monday = formatLocalPlanDate(getMondayOfPlanWeek(new Date()))
  await insertShoppingItem({ ...eggs, sourcePlanId: `week:${monday}` })

  const { page, reload, server } = await openApp({ language: 'en', path: '/plan' })
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click()
  const closeAlert = async (message: string | RegExp) => {
    await page.getByRole('alertdialog').getByText(message).waitFor()
    await press(/^OK$/)
  }

  await press('Next Week')
  await page.getByText('No plans this week').waitFor()
  await press('Last Week')
  await press('Sync shopping list')
  await press('Sync new items')
  await closeAlert(/Added 1 item\.\s+Larger amounts: Eggs/)
  await press('Sync shopping list')
  await closeAlert(/add 0 items, keep 2 existing/)

  await press(date)
  await press('Add to shopping list')
  await press('Replace this day')
  // The week's rows are there for this day, too.
  await closeAlert('Shopping list synced. Added 0 items.')
  await press('Record today')
  await press('Later')
  await page.getByRole('button', { name: 'Today is recorded' }).waitFor()

  await reload()
  await page.getByRole('button', { name: 'Today is recorded' }).waitFor()
  await press('Delete Plan')
  await press(/^Delete$/)
  await page.getByText('No plans this week').waitFor()
  await page.waitForURL(({ pathname }) => pathname === '/plan')

  // A reminder may still lead to the plan that has gone.
  await page.goto(`${server.address}/PlanDetail?id=${date}`)
  const gone = page.getByText('This plan is no longer there')
  await gone.waitFor()
  await press('Back')
  await gone.waitFor({ state: 'detached' })
})
