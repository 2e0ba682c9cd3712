import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'

test('forms are back, half-filled as they were, when the app has ended behind a picker', async () => {
  const steps = ['Cut', 'Fry'].map(description => ({ description }))
  const id = await insertRecipe(testRecipe('Stew', { steps }))
  const { page, button, screenshot } = await openApp({ language: 'en', path: `/AddRecipe?editId=${id}` })
  const startAnew = () => page.goto(new URL('/', page.url()).href)
  const openPicker = async () => {
    const picker = page.waitForEvent('filechooser')
    await page.getByText('Choose from Library').click()
    return picker
  }
  const endBehindPicker = async (entered: string) => {
    await openPicker()
    await expect.poll(() => page.evaluate(isWrittenDown, entered)).toBe(true)
    await startAnew()
  }
  const title = page.getByPlaceholder('Add recipe title')

  await expect.poll(() => title.inputValue()).toBe('Stew')
  await title.fill('Goulash')
  await button('Add Image').nth(1).click()
  await endBehindPicker('Goulash')
  await expect.poll(() => title.inputValue()).toBe('Goulash')
  expect(await page.getByPlaceholder('Describe the step').count()).toBe(2)
  await screenshot('interrupted-recipe')
  await button('Save').click()
  await button('OK').click()

  // Neither a form that was brought back nor a picker that has returned leaves anything for the next start.
  await startAnew()
  await page.getByText('Goulash').waitFor()
  await button('Add').click({ force: true })
  await title.fill('Pie')
  await button('Add Image').first().click()
  await (await openPicker()).setFiles('assets/icon.png')
  await page.locator('img[src^="/documents/recipe_images/"]').waitFor()
  await startAnew()
  await page.getByText('Goulash').click()

  await page.getByRole('tab', { name: 'Cooking records' }).click()
  await button('Write a cooking record').click()
  await page.getByRole('textbox', { name: 'Note' }).fill('Less salt')
  await page.getByText('Add Image').click()
  await endBehindPicker('Less salt')
  const note = page.getByRole('textbox', { name: 'Note' })
  await expect.poll(() => note.inputValue()).toBe('Less salt')
  await screenshot('interrupted-record')
  await button('Save').click()
  await page.getByText('Cooked once').waitFor()
  await button('Back').click()
  await page.getByRole('tab', { name: 'Recipes' }).waitFor()
})

/** Runs in the browser. Whether a file of the app holds this text, which then outlives the app. */
async function isWrittenDown(text: string): Promise<boolean> {
  const databases = await (await navigator.storage.getDirectory()).getDirectoryHandle('expo-sqlite')
  for await (const file of databases.values()) {
    if (file instanceof FileSystemFileHandle && (await (await file.getFile()).text()).includes(text))
      return true
  }
  return false
}
