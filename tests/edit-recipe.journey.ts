import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { openApp } from './app'

test('an edit is never lost without a question, and its steps stay where they were dragged', async () => {
  const id = await insertRecipe({
    name: 'Stew',
    category: 'Soup',
    tags: [],
    ingredients: ['Carrots', 'Beef', 'Leeks'].map(name => ({ name, amount: '1' })),
    ingredientCategories: ['蔬菜', '肉类', '蔬菜'],
    steps: ['Cut', 'Fry', 'Simmer'].map(description => ({ description })),
    difficulty: '简单',
  })
  const { page, reload } = await openApp({ language: 'en', path: `/RecipeDetail?id=${id}` })
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const question = page.getByText('Discard unsaved changes?')
  await page.getByText('Easy').waitFor()
  await button('Edit').click()

  const names = page.getByPlaceholder('Name', { exact: true })
  await expect.poll(() => names.count()).toBe(3)
  await names.first().fill('Parsnips')
  await button('Delete: Leeks').click()
  await button('Add Ingredients').click()
  await page.keyboard.type('Salt')

  for (const leave of [() => button('Back').click(), () => page.goBack(), () => swipeBack()]) {
    await leave()
    await question.waitFor()
    await button('Cancel').click()
    await question.waitFor({ state: 'hidden' })
  }

  await page.getByRole('switch', { name: 'Adjust order' }).click()
  const handles = page.getByLabel('Adjust order').locator('visible=true')
  await expect.poll(() => handles.count()).toBe(4)
  await handles.last().scrollIntoViewIfNeeded()
  // The cards are measured before one can be lifted.
  await page.waitForTimeout(300)
  const [first, last] = [await handles.nth(1).boundingBox(), await handles.nth(3).boundingBox()]
  if (!first || !last) throw new Error('The steps have no handles')
  await page.mouse.move(last.x + 40, last.y + 20)
  await page.mouse.down()
  await page.mouse.move(last.x + 40, first.y, { steps: 20 })
  await page.mouse.up()
  await page.getByRole('switch', { name: 'Adjust order' }).click()

  await button('Save').click()
  await button('OK').click()
  await reload()
  const lines = page.getByText(/^(Parsnips 1|Leeks 1|Beef 1|Salt|Cut|Fry|Simmer)$/)
  await expect
    .poll(() => lines.allInnerTexts())
    .toEqual(['Parsnips 1', 'Beef 1', 'Salt', 'Simmer', 'Cut', 'Fry'])

  // A recipe that has gone meanwhile can't be changed, and nothing says that it was.
  await page.goto(new URL(`/AddRecipe?editId=${id + 1}`, page.url()).href)
  await page.getByPlaceholder('Add recipe title').fill('Gone')
  await button('Add Method').click()
  await page.keyboard.type('Wait')
  await button('Save').click()
  await page.getByText('Failed to save, please try again').waitFor()

  async function swipeBack() {
    const browser = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      browser.send('Input.dispatchTouchEvent', { type, touchPoints })
    await touch('touchStart', [{ x: 5, y: 400 }])
    for (let x = 25; x < 350; x += 25) await touch('touchMove', [{ x, y: 400 }])
    await touch('touchEnd', [])
  }
})
