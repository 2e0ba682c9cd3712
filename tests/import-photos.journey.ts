import { expect, onTestFinished, test } from 'vitest'
import { drawDish } from '../server/outsidePages/playedSites/pictures'
import { startTestServer } from '../server/testing'
import { openApp } from './app'

const recipe = (name: string, image_index: number) => ({
  name,
  category: '家常菜',
  duration: '1小时15分钟',
  ingredients: ['Carrots 2', 'Beef 500 g'],
  steps: ['Cut', 'Simmer'],
  image_index,
})

test('photos and a text become recipes, and what was entered is never lost on the way', async () => {
  const server = await startTestServer({
    webFolder: 'dist',
    answerChat: async ({ useVision }) => ({
      model: 'test',
      choices: [
        {
          message: {
            role: 'assistant',
            content: JSON.stringify({
              recipes: useVision ? [recipe('Stew', 2), recipe('Soup', 1)] : [recipe('Pie', 1)],
            }),
          },
        },
      ],
    }),
  })
  onTestFinished(server.close)
  const { page, button, reload, screenshot, expectErrors } = await openApp({ language: 'en', server })
  const text = page.getByTestId('import-manual-input')
  const start = page.getByTestId('import-submit')
  await button('Add').click()

  // A whole blog pasted under "link": all of it stays, and the counter says what is wrong.
  await page.evaluate(blog => navigator.clipboard.writeText(blog), 'Pie.\n'.repeat(500))
  await page.getByTestId('import-link-input').press('Control+V')
  await page.getByText('2500/2000').waitFor()
  await page.getByText(/Leave out what is not the recipe/).waitFor()
  await screenshot('import-too-long')
  expect(await text.inputValue()).toBe('Pie.\n'.repeat(500))
  expect(await start.isDisabled()).toBe(true)
  await text.fill('My grandmother’s notes')

  const photos = await Promise.all(
    Array.from({ length: 10 }, async (_, index) => ({
      name: `${index}.png`,
      mimeType: 'image/png',
      buffer: await drawDish(`dish ${index}`),
    })),
  )
  page.once('filechooser', chooser => chooser.setFiles(photos))
  await button('Add images').click()
  await button(/Choose from Library/).click()
  await expect.poll(() => button(/^Preview image/).count()).toBe(9)
  await button('Delete 9').click()
  await screenshot('import-photos')
  await button('Back').click()
  await page.getByText('Discard unsaved changes?').waitFor()
  await button('Cancel').click()

  // The server is full, and says for how long.
  server.fail('POST /api/ai/chat/tasks', { status: 429, retryAfterSeconds: 2 })
  expectErrors(/ 429 /)
  await start.click()
  await button('Try Again').waitFor()
  await screenshot('import-failed')
  await button('Edit: My grandmother’s notes').click()
  await expect.poll(() => text.inputValue()).toBe('My grandmother’s notes')
  expect(await button(/^Preview image/).count()).toBe(8)

  server.fail('POST /api/ai/chat/tasks', { status: 429 })
  await start.click()
  await button('Try Again').click()
  await expect.poll(() => button('Fill In').count()).toBe(2)

  // Each dish has the other's picture.
  const pictures = page.getByTestId(/^recipe-import-image-/).locator('img')
  const shown = () => pictures.evaluateAll(images => images.map(image => (image as HTMLImageElement).src))
  await expect.poll(() => pictures.count()).toBe(2)
  const before = await shown()
  await button('Swap images').click()
  await button('Select the image for "Stew"').click()
  await screenshot('import-swap')
  await button('Select the image for "Soup"').click()
  await expect.poll(shown).toEqual(before.toReversed())

  const name = page.getByPlaceholder('Add recipe title')
  const fillForm = async () => {
    await button('Fill In').first().click()
    await expect.poll(() => name.inputValue()).toBe('Stew')
    expect(await page.getByRole('textbox', { name: 'Duration' }).inputValue()).toBe('1 h 15 min')
  }
  // A form that nobody saves takes no recipe with it.
  await fillForm()
  await reload()
  await button('Ready for you').click()
  await fillForm()
  await name.fill('Grandmother’s stew')
  await page.getByTestId('import-tab-manual').click()
  await text.fill('Her pie, for later')
  await button('Save').click()
  await button('OK').click()
  await button('OK').waitFor({ state: 'detached' })
  await page.getByText('Grandmother’s stew').waitFor()
  await screenshot('import-saved')

  await button('Add').click()
  await expect.poll(() => text.inputValue()).toBe('Her pie, for later')
  await text.fill('')

  // The soup still waits, also after the app was closed.
  await reload()
  await button('Ready for you').click()
  await button('Save All').click()
  await page.getByText('Saved 1 recipe').waitFor()
  await button('Back').click()
  await page.getByText('Soup', { exact: true }).waitFor()
})
