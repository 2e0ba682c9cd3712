import { expect, test } from 'vitest'
import { initDatabase } from '../src/data/database'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { dragHandle, touchBesideSheet } from './finger'

test('a household sets its meals, reminders and categories, and finds them so in its plan and recipes', async () => {
  const dishes = { Miso: '汤类', Ramen: '汤类', Stew: '家常菜' }
  for (const [name, category] of Object.entries(dishes)) {
    await insertRecipe(testRecipe(name, { category }))
  }
  const recipe = { id: 1, name: 'Miso', category: '汤类' }
  const today = formatLocalPlanDate(new Date())
  await insertPlan(buildPlanWithRecipe({ date: today, mealId: 'breakfast', recipe }).plan)
  // What the phone fails to store.
  const database = await initDatabase()
  for (const [table, column] of Object.entries({ meal_settings: 'value', categories: 'name' })) {
    await database.run(
      `CREATE TRIGGER full_${table} BEFORE INSERT ON ${table}
       WHEN NEW.${column} LIKE '%Full disk%' OR NEW.${column} LIKE '%12:01%'
       BEGIN SELECT RAISE(ABORT, 'full'); END`,
    )
  }

  const { page, button, reload } = await openApp({ language: 'en', path: '/profile-settings' })
  const row = (name: string) => page.getByRole('button', { name })
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  const touchBeside = () => touchBesideSheet(page)
  async function told(text: string) {
    const alert = page.getByRole('alertdialog')
    await alert.getByText(text).waitFor()
    await button('OK').click()
    await alert.waitFor({ state: 'detached' })
  }

  // Reminders, which a phone may refuse.
  await row('Notifications').click()
  await page.getByRole('radio', { name: '15 min' }).click()
  const reminders = page.getByRole('switch', { name: 'Meal reminders' })
  await reminders.click()
  await page.context().clearPermissions()
  await reminders.click()
  await told('Allow Quorvel to send notifications so it can remind you before meals.')
  await page.getByText('reminders cannot reach you').waitFor()
  await page.context().grantPermissions(['notifications'])
  await reminders.click()
  await page.getByText('15 min early').waitFor()
  await page.getByRole('switch', { name: 'Recognition complete' }).click()
  await touchBeside()
  await page.getByText('2 of 3 enabled').waitFor()

  // Meals.
  await row('Meal Settings').click()
  await button('Edit').click()
  for (const name of ['Breakfast', 'Lunch', 'Dinner']) await page.getByRole('checkbox', { name }).click()
  await page.getByText('0/3 meals set').waitFor({ state: 'attached' })
  for (const name of ['Breakfast', 'Lunch', 'Dinner']) await page.getByRole('checkbox', { name }).click()

  await field('Edit Breakfast name').fill('lunch')
  await button('Done').click()
  await told('This meal time name already exists')
  await field('Edit Breakfast name').fill('Full disk')
  await button('Done').click()
  await told('Failed to save, please try again')
  await field('Edit Breakfast name').fill('Early bird')
  await touchBeside()
  await button('Cancel').click()
  await button('Done').click()

  await button('Add meal time').click()
  await field('Enter a meal name').fill('LUNCH')
  await button('Confirm').click()
  await told('This meal time already exists')
  await field('Enter a meal name').fill('Breakfast')
  await button('Confirm').click()
  await told('Meal time added')

  // The wheels store where they stop.
  await button('Edit').click()
  await button('Set Lunch time').click()
  await page.getByRole('slider', { name: 'Minute' }).press('ArrowDown')
  await told('Could not save meal reminder settings')
  await button('Set Lunch time').getByText('12:00').click()
  await page.getByRole('slider', { name: 'Hour' }).press('ArrowDown')
  await button('Set Lunch time').getByText('13:00').waitFor()
  // All around the wheels.
  await button('Done')
    .last()
    .click({ position: { x: 200, y: 40 } })

  await dragHandle(
    page.getByLabel('Drag to reorder Breakfast'),
    page.getByLabel('Drag to reorder Early bird'),
  )
  await button('Delete: Dinner').click()
  await page.getByText('Are you sure to delete "Dinner"?').waitFor()
  await button('Delete').click()
  await field('Edit Dinner name').waitFor({ state: 'detached' })
  await button('Done').click()
  await touchBeside()
  await page.getByText('3/3 meals set').waitFor()

  // Categories.
  await row('Recipe Categories').click()
  await button('Add category').click()
  await field('Enter a category name').fill('Soups')
  await button('Confirm').click()
  await told('Category already exists')
  await field('Enter a category name').fill('Full disk')
  await button('Confirm').click()
  await told('Failed to save, please try again')
  await field('Enter a category name').fill('Sunday roasts')
  await button('Confirm').click()
  await told('Category added')

  await button('Edit').click()
  await field('Soups').fill('Home cooking')
  await button('Done').click()
  await told('Category already exists')
  await field('Home cooking').first().fill('Soups')
  await button('Done').click()
  await button('Edit').click()
  // The second touch of a double one falls on the question's own "Delete".
  await button('Delete: Home cooking').dblclick({ position: { x: 21, y: 36 } })
  await page.getByText('This category has 2 linked recipes.').waitFor()
  await button('Cancel').click()
  await dragHandle(
    page.getByLabel('Drag to reorder “Sunday roasts”'),
    page.getByLabel('Drag to reorder “Other”'),
  )
  await button('Done').click()
  await touchBeside()
  await page.getByText('13 categories').waitFor()

  await button('Back').click()
  const categories = page.getByRole('radio')
  await expect
    .poll(async () => (await categories.allInnerTexts()).slice(-3))
    .toEqual(['Hunan', 'Sunday roasts', 'Other'])
  await page.getByText('Miso').waitFor()
  await categories.getByText('Soups').click()
  await page.getByText('Miso').waitFor({ state: 'hidden' })
  await page.getByText('Stew').waitFor()
  await page.getByRole('tab', { name: 'Plan' }).click()
  await page.getByText('Early bird').waitFor()
  await reload()
  await page.getByText('Early bird').waitFor()
})
