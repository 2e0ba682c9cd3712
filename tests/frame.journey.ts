import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { drag, hold, outwaitDoubleTouch, touch } from './finger'
import { touchNotification } from './touchNotification'

test('every way into a screen has a way back to the tabs', async () => {
  await insertRecipe(testRecipe('Tomato soup', { steps: [{ description: 'Simmer' }] }))
  const { page, server } = await openApp({ language: 'en', path: '/nothing/here' })
  const tabs = page.getByRole('tab', { name: 'At home', exact: true })
  const selectedTab = (name: string) => page.getByRole('tab', { name, exact: true, selected: true })
  const swipe = (fromX: number, toX: number) => drag(page, { x: fromX, y: 460 }, { x: toX, y: 460 })
  const address = () => new URL(page.url()).pathname

  await page.getByRole('button', { name: 'Back to recipes' }).click()
  await tabs.waitFor()

  await page.goto(`${server.address}/RecipeDetail?id=1`)
  await page.getByText('Simmer').waitFor()
  await swipe(150, 380)
  await tabs.waitFor()
  await expect.poll(address).toBe('/')

  // A form is left only from the very edge.
  await touchNotification(page, 'import-1', '/(modals)/AddRecipe')
  await page.getByRole('textbox').first().waitFor()
  await swipe(40, 380)
  expect(address()).toBe('/AddRecipe')
  await swipe(8, 380)
  await tabs.waitFor()

  // A reminder shows the tab itself, from another tab and from a screen above them.
  await touchNotification(page, 'next-week', '/(tabs)/plan')
  await selectedTab('Plan').waitFor()
  await page.getByRole('tab', { name: 'Recipes', exact: true }).click()
  await page.getByText('Tomato soup').click()
  // The browser's back button first closes what lies over the screen.
  await page.getByRole('button', { name: 'Add to plan' }).click()
  const choice = page.getByText('Choose a date')
  await choice.waitFor()
  await page.goBack()
  await choice.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Edit' }).click()
  await page.getByRole('heading', { name: 'Edit' }).waitFor()
  // One that names the form which is open leaves it as it is.
  await touchNotification(page, 'import-2', '/(modals)/AddRecipe')
  await page.waitForTimeout(200)
  expect(new URL(page.url()).search).toBe('?editId=1')
  await page.getByRole('textbox').first().fill('Tomato soup with basil')
  await touchNotification(page, 'week-after', '/(tabs)/plan')
  await page.getByRole('button', { name: 'Discard' }).click()
  await selectedTab('Plan').waitFor()
  await page.getByText('Simmer').waitFor({ state: 'detached' })
  expect(await page.getByRole('tab', { name: 'At home', includeHidden: true }).count()).toBe(1)

  await page.goto(`${server.address}/IngredientRecipeAssistant`)
  await selectedTab('At home').waitFor()
})

test('a screen that cannot be drawn says so and leaves the tab bar in its place', async () => {
  const { page, expectErrors } = await openApp({ language: 'en' })
  const tab = (name: string) => page.getByRole('tab', { name, exact: true })
  await tab('Record').waitFor()
  // Only the diary's calendar maps over days.
  await page.evaluate(() => {
    const { map } = Array.prototype
    function fail(this: unknown[], ...work: Parameters<typeof map>) {
      if (this.some(day => typeof day === 'string' && /^\d{4}-\d\d-\d\d$/.test(day)))
        throw new Error('A damaged calendar')
      return map.apply(this, work)
    }
    Object.assign(Array.prototype, { map: fail })
    Object.assign(window, { mend: () => Object.assign(Array.prototype, { map }) })
  })
  expectErrors(/A damaged calendar/)
  await tab('Record').click()
  await page.getByText('This screen could not be shown').waitFor()
  await tab('Plan').click()
  await page.getByText('No plans this week').waitFor()
  await tab('Record').click()
  await page.evaluate('mend()')
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.getByText('No records this month.').waitFor()
})

test('a finger that outstays the menu it touches presses nothing below, and the next long touch is noticed', async () => {
  await insertRecipe(testRecipe('Apple pie'))
  await insertRecipe(testRecipe('Bean stew'))
  const { page } = await openApp({ language: 'en' })
  const card = page.getByText('Apple pie')
  const menu = page.getByRole('menuitem', { name: 'Add to plan' })
  await hold(card, menu)
  const { x = 0, y = 0 } = (await page.getByText('Bean stew').boundingBox()) ?? {}
  // The finger has to come while the menu fades: a busy machine needs longer for that.
  await page.evaluate(() => {
    const wait = window.setTimeout
    Object.assign(window, { setTimeout: (call: () => void, ms = 0) => wait(call, ms + 1000) })
  })
  await page.keyboard.press('Escape')
  await touch(page, { x, y }, () => menu.waitFor({ state: 'detached' }))
  await hold(card, menu)
})

test('a sheet goes with its screen, also when it has only begun to rise', async () => {
  await insertRecipe(testRecipe('Fig tart'))
  const { page, button } = await openApp({ language: 'en' })
  await page.getByText('Fig tart').click()
  await button('Add to plan').evaluate(async (open: HTMLElement) => {
    open.click()
    while (!document.querySelector('[role=dialog]')) await new Promise(requestAnimationFrame)
    document.querySelector<HTMLElement>('[aria-label=Back]')?.click()
  })
  await page.waitForURL(/\/$/)
  await outwaitDoubleTouch(page)
  await page.getByRole('tab', { name: 'Plan' }).click()
})
