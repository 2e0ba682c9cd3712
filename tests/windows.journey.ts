import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { openApp, PHONE_SIZE } from './app'

test('a second window waits until the first one is closed', async () => {
  await insertRecipe({ name: '番茄炒蛋', category: '家常菜', tags: [], ingredients: [], steps: [] })
  const { page, server } = await openApp()
  await page.getByText('番茄炒蛋').waitFor()
  const second = await page.context().newPage()
  await second.goto(server.address)
  await second.getByText('厨房已在另一个窗口打开').waitFor()
  await page.close()
  await second.getByText('番茄炒蛋').waitFor()
  expect(await second.getByRole('alert').count()).toBe(0)
})

test('a wide window shows the app in the size of a phone', async () => {
  const { page } = await openApp()
  await page.setViewportSize({ width: 1280, height: 1000 })
  await page.reload()
  const frame = page.frameLocator('iframe')
  await frame.getByText('番茄炒蛋').waitFor()
  expect(await page.locator('iframe').boundingBox()).toMatchObject(PHONE_SIZE)
})
