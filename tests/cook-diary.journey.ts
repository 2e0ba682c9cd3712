import { expect, test } from 'vitest'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { hold, touchBesideSheet } from './finger'
import { touchNotification } from './touchNotification'

test('a cooked meal is written down, corrected, found again and deleted', async () => {
  const id = await insertRecipe(testRecipe('Noodles'))
  const { page, button, reload } = await openApp({ language: 'en', path: `/RecipeDetail?id=${id}` })

  await page.getByRole('tab', { name: 'Cooking records' }).click()
  await button('Write a cooking record').click()
  page.once('filechooser', chooser => chooser.setFiles(['assets/icon.png', 'assets/icon-bowl.png']))
  await page.getByText('Add Image').click()
  await page.getByText('Choose from Library').click()
  await expect.poll(() => button('Delete: Image').count()).toBe(2)
  await page.getByRole('radio', { name: 'Lunch' }).click()
  await page.getByRole('radio', { name: '😋' }).click()
  await page.getByRole('textbox', { name: 'Note' }).fill('Less salt')
  // Neither a touch beside the form nor one on a reminder loses it.
  const goOnWriting = page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' })
  await touchBesideSheet(page)
  await goOnWriting.click()
  await touchNotification(page, 'dinner', '/(tabs)/plan')
  await goOnWriting.click()
  await button('Save').click()
  await page.getByText('Cooked once').waitFor()

  // Another day of the same month, early in the morning.
  const day = new Date().getDate() === 1 ? '02' : '01'
  async function turn(wheel: string, value: string) {
    const column = page.getByRole('slider', { name: wheel })
    await column.getByText(value, { exact: true }).click()
    await expect.poll(() => column.getAttribute('aria-valuetext')).toBe(value)
    await button('Confirm').click()
  }
  await page.goto(new URL('/record', page.url()).href)
  await button(/Noodles/).click()
  await button(/^Date /).click()
  await turn('Day', day)
  await button(/^Time /).click()
  await turn('Hour', '07')
  await button('Save').click()

  // Saving ends on the sheet of the record's day.
  await page.getByRole('heading', { name: new RegExp(`^\\w+ ${Number(day)} \\w{3}$`) }).waitFor()
  await reload()
  await button(new RegExp(`^\\w+ ${Number(day)}, Records 1`)).click()
  const row = page.getByRole('dialog').getByRole('button', { name: /Noodles\s*07:/ })
  await row.click()
  const note = page.getByRole('textbox', { name: 'Note' })
  expect(await note.inputValue()).toBe('Less salt')
  expect(await button('Delete: Image').count()).toBe(2)
  await button('Save').click()
  // The day's sheet leaves for the form and comes back after it.
  await note.waitFor({ state: 'detached' })

  // A long press opens the menu and not the form; the question waits until the day's sheet has gone.
  const deletion = page.getByRole('menuitem', { name: 'Delete' })
  await hold(row, deletion)
  await deletion.click()
  const remove = page.getByRole('alertdialog').getByRole('button', { name: 'Delete' })
  await remove.waitFor()
  await row.waitFor({ state: 'detached' })
  await remove.click()
  await page.getByText('No records this month.').waitFor()

  // The next record is for today, whichever day was looked at.
  await button('Add Record').click()
  await button(new RegExp(`^Date .* ${new Date().getDate()} \\w{3}$`)).waitFor()
})
