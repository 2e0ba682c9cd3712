/*
 * Opens the invite dialog from the plan page, chooses all dishes and measures how long the page
 * stands still after single touches and letters. It navigates the page it is given and leaves it
 * there, with the search still filled in.
 */
import type { Page } from 'playwright-core'
import { longestStopAfter } from './longestStop'
import { median } from './median'

const ROUNDS = 7
const READ_MS = 2500

/** The dishes for an invite, with a large kitchen to choose from and all of it chosen. */
export async function measureInvitePicker({
  page,
  address,
}: {
  page: Page
  address: string
}): Promise<Record<string, string>> {
  await page.goto(`${address}/plan`)
  await page.getByRole('button', { name: '邀请点菜' }).first().click()
  await page.getByRole('button', { name: '全选全部' }).click()
  await page.waitForTimeout(READ_MS)
  const touches: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    // Another checkbox in each round. All were chosen before, so each touch takes a choice away.
    const dish = page.getByRole('checkbox').nth(round)
    touches.push(await longestStopAfter(page, () => dish.click()))
  }
  const letters: number[] = []
  await page.getByRole('textbox').fill('红烧菜')
  await page.waitForTimeout(READ_MS)
  for (let round = 0; round < ROUNDS; round++) {
    letters.push(await longestStopAfter(page, () => page.keyboard.insertText('1')))
    // Erasing the letter brings back the search "红烧菜", so every round starts from the same list.
    letters.push(await longestStopAfter(page, () => page.keyboard.press('Backspace')))
  }
  return {
    'longest stop after a touch on one of 5,000 invited dishes': `${median(touches).toFixed(1)} ms`,
    'the same after a letter of a search among them': `${median(letters).toFixed(1)} ms`,
  }
}
