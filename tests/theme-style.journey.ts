import { expect, test } from 'vitest'
import { openApp } from './app'

test('a look shows at once, in the preview and the whole app, and stays', async () => {
  const app = await openApp({ language: 'en', path: '/theme-style' })
  const { page } = app
  const look = (name: string) => page.getByRole('radio', { name })
  const dishes = page.getByRole('img', {
    name: 'Original hand-drawn illustrations of four home-cooked dishes',
  })
  await dishes.waitFor()
  expect(await look('Cozy Kitchen').getAttribute('aria-checked')).toBe('true')

  await look('Milky Moments').click()
  await page.getByRole('img', { name: 'Playful illustrations of a tomato, an egg and herbs' }).waitFor()
  await dishes.waitFor({ state: 'detached' })
  await look('Sketchbook Kitchen').click()
  await dishes.waitFor()

  // Another choice is possible once this one is stored.
  await page.getByRole('radio', { name: 'Cozy Kitchen', disabled: false }).waitFor()
  await app.reload()
  await expect.poll(() => look('Sketchbook Kitchen').getAttribute('aria-checked')).toBe('true')
  await app.screenshot('theme-style')
  await page.getByRole('button', { name: 'Done' }).click()
  const heading = page.getByRole('tab').getByText('My Kitchen')
  expect(await heading.evaluate(element => getComputedStyle(element).fontFamily)).toContain('RecipeHand')
})
