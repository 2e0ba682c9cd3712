import { expect, test } from 'vitest'
import { insertCookRecord } from '../src/data/cookRecordRows'
import { insertRecipe } from '../src/data/recipeRows'
import { formatLocalPlanDate } from '../src/domain/planDates'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { storeRedPhoto } from './pictures'

test('a month of cooking is reviewed: its photos and ingredients belong together and roll as the phone is tilted', async () => {
  for (const [name, ingredients] of [
    ['Omelette', ['鸡蛋', '牛奶', '盐']],
    ['Tomato soup', ['番茄', '牛奶']],
  ] as [string, string[]][]) {
    const recipeId = await insertRecipe(testRecipe(name, { ingredients }))
    const image = await storeRedPhoto(`${recipeId}.png`)
    const date = formatLocalPlanDate(new Date())
    await insertCookRecord({ date, mealType: 'lunch', recipeId, recipeName: name, images: [image] })
  }

  const { page, reload } = await openApp({ language: 'en', path: '/record' })
  const review = page.getByRole('dialog', { name: 'Stats' })
  const button = (name: string) => review.getByRole('button', { name, exact: true })
  const openReview = () => page.getByRole('button', { name: 'Stats', exact: true }).click()
  const getDimmed = () =>
    review
      .getByRole('button')
      .evaluateAll(tiles =>
        tiles
          .filter(tile => Number(getComputedStyle(tile).opacity) < 0.3)
          .map(tile => tile.ariaLabel ?? tile.textContent),
      )

  await openReview()
  await button('Omelette').click()
  await expect.poll(getDimmed).toEqual(['Tomato soup', 'Tomatoes'])
  await button('Tomatoes').click()
  await expect.poll(getDimmed).toEqual(['Omelette', 'Milk', 'Eggs'])
  await page.getByText('Photo memories').click()
  await expect.poll(getDimmed).toEqual([])

  // Held upright for a second, then tipped over its right edge. Which photo or food comes to lie there is up to chance.
  const getMiddle = () =>
    review.getByRole('button', { name: /^(Omelette|Tomato soup|Tomatoes|Milk|Eggs)$/ }).evaluateAll(tiles => {
      const middles = tiles.map(tile => tile.getBoundingClientRect()).map(({ x, width }) => x + width / 2)
      return middles.reduce((sum, middle) => sum + middle, 0) / middles.length
    })
  const upright = await getMiddle()
  await page.evaluate(() => {
    let readings = 0
    setInterval(() => {
      const accelerationIncludingGravity = readings++ < 30 ? { x: 0, y: 9, z: 3 } : { x: -6, y: 7, z: 3 }
      window.dispatchEvent(new DeviceMotionEvent('devicemotion', { accelerationIncludingGravity }))
    }, 33)
  })
  await expect.poll(getMiddle).toBeGreaterThan(upright + 40)

  await page.keyboard.press('Escape')
  await review.waitFor({ state: 'detached' })
  await reload()
  await openReview()
  await button('Tomatoes').waitFor()
})
