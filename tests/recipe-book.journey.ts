import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { getThemeColors } from '../src/frame/theme/colors'
import { takeNewPhone } from '../src/platform/testPhone.node'
import { openApp } from './app'
import { drag, hold } from './finger'
import { storeRedPhoto } from './pictures'

test('the library reads as a book whose pages turn', async () => {
  const image = await storeRedPhoto('soup.png')
  const stirring = Array.from({ length: 5 }, () => ({ description: 'Stir slowly. '.repeat(9) }))
  await insertRecipe(
    testRecipe('Porridge', { category: 'Breakfast', ingredients: ['Oats 80g'], steps: stirring }),
  )
  const steps = [{ description: 'Stir. '.repeat(300) }, { description: 'Serve', image }]
  const name = '</script><b>Soup</b> of the day'
  await insertRecipe(testRecipe(name, { category: 'Soups', image, steps, duration: '20分钟' }))
  const { page, button, screenshot } = await openApp({ language: 'en' })
  const press = (name: string) => button(name).click()
  const place = (text: string) => page.getByText(text, { exact: true }).first().waitFor()
  const book = page.frameLocator('iframe')

  await hold(page.getByRole('button', { name: 'Open settings' }), page.locator('iframe'))
  await book.getByText('Tap to open').waitFor()
  await expect.poll(() => book.locator('.cover img').getAttribute('src')).toMatch(/^data:image\/jpeg/)
  await screenshot('recipe-book-cover')

  await drag(page, { x: 350, y: 450 }, { x: 120, y: 450 })
  await place('In this book')
  await press('Next page')
  await place('Contents · 1 / 3')
  await book.getByRole('button', { name: 'Soups' }).click()
  await book.getByRole('button', { name }).click()
  await place('1 / 5')
  await screenshot('recipe-book-recipe')
  // The long step goes on, and the picture of the last one has found its place.
  await press('Next page')
  await place('2 / 5')
  await press('Next page')
  await place('3 / 5')
  await book.getByText('Step 2').waitFor()
  await press('Contents')
  await place('Contents · 2 / 3')
  // All that there is to do stands on one page.
  await book.getByRole('button', { name: '← Contents' }).click()
  await book.getByRole('button', { name: 'Breakfast' }).click()
  await book.getByRole('button', { name: 'Porridge' }).click()
  await press('Next page')
  await place('5 / 5')
  expect(await book.locator('.step:visible').count()).toBe(5)

  // The phone turns dark by itself while a page turns: the book stays open where it is.
  await press('Previous page')
  await page.emulateMedia({ colorScheme: 'dark' })
  const colorOf = (name: string) =>
    book.locator('html').evaluate((page, name) => getComputedStyle(page).getPropertyValue(name), name)
  await expect.poll(() => colorOf('--paper')).toBe(getThemeColors('dark').surface)
  await place('4 / 5')

  // It also opens where there is little height.
  await page.setViewportSize({ width: 915, height: 412 })
  await book.getByText('Tap to open').waitFor()

  // What has broken down can be opened again. The frame goes with it, and must have answered by then.
  await page
    .frames()[1]
    ?.evaluate(`setTimeout(() => ReactNativeWebView.postMessage('{"type":"error"}'), 100)`)
  await press('Open again')
  await book.getByText('Tap to open').waitFor()
  await press('Back to my recipes')
  await page.getByText('Porridge').waitFor()

  takeNewPhone()
  const other = await openApp({ language: 'en', path: '/recipe-book' })
  await other.page.getByText('Your saved recipes will become a book here.').waitFor()
})
