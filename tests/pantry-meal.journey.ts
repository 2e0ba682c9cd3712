import { expect, test } from 'vitest'
import { insertPantryItemsIfMissing } from '../src/data/pantryRows'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'

test('the food at home becomes a meal, once, also after a failure of the service', async () => {
  const dishes = { 番茄炒蛋: ['番茄', '鸡蛋'], 口水鸡: ['鸡腿', '花生'], 蒸鲈鱼: ['鲈鱼'] }
  for (const [name, names] of Object.entries(dishes)) {
    await insertRecipe(testRecipe(name, { ingredients: names.map(ingredient => `${ingredient} 1个`) }))
  }
  const food = ['西红柿', '鸡蛋', '鸡肉'].map(canonicalName => ({ canonicalName, category: '其他' }))
  await insertPantryItemsIfMissing(food)
  const app = await openApp({ language: 'en', path: '/pantry' })
  const { page, button, server } = app

  await page.getByText('Find recipes with what you have').click()
  await button(/^番茄炒蛋, Uses 鸡蛋, 番茄 \(Tomatoes\)$/).waitFor()
  app.expectErrors(/ERR_CONNECTION_REFUSED/)
  await server.stop()
  await button('AI matching').click()
  await page.getByText('AI matching failed. Try again.').waitFor()
  await server.start()
  await button('AI matching').click()
  await button(/^口水鸡, Check 1: 鸡腿 · To add: 花生$/).waitFor()

  await button('Add to plan 口水鸡').click()
  await page.getByText('Check 鸡腿 (you have Chicken)').waitFor()
  await button('Add to plan').dblclick()
  await page.getByRole('heading', { name: 'Choose a date' }).waitFor({ state: 'detached' })
  await page.getByRole('checkbox', { name: 'Chicken' }).click()
  await button('Add to plan 口水鸡').waitFor({ state: 'detached' })
  await button('Cancel').click()

  await page.getByRole('tab', { name: 'Plan' }).click()
  await app.reload()
  await page.getByText('口水鸡').waitFor()
  expect(await page.getByText('口水鸡').count()).toBe(1)
})
