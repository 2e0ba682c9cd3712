import { expect, test } from 'vitest'
import stored from '../src/curated/nutrition/nutrition.json'
import { FOODS, sumOf, weigh } from './foods'
import { foodValuesOf, nutritionData } from './nutrition'
import { readBookletRecipes, readBooklets } from './recipes'

const booklets = readBooklets().map(booklet => {
  const recipes = readBookletRecipes(booklet.id)
  return { id: booklet.id, recipes, values: foodValuesOf(booklet, recipes) }
})

test('the food values lie in the app as they were last written', () => {
  expect(stored, 'out of date: run npx tsx booklets/write.ts').toEqual(nutritionData())
})

// The app has shown these sums before.
test.each([
  ['baby-food-023-3502560594320541733', [245, 8.2, 1.2, 49.9], 4, 4],
  ['baby-food-210-3502570034658655393', [84, 1.8, 0.2, 20.9], 2, 5],
  ['dessert-baking-006', [1571, 39.1, 76, 180.7], 5, 4],
  ['dessert-baking-047', [416, 20.7, 17.9, 43.1], 3, 3],
  ['dessert-baking-048', [3111, 49.5, 208.3, 281.8], 5, 2],
  ['dipping-sauces-v2-029', [425, 13.1, 29.5, 33.6], 3, 3],
  ['drinks-028', [148, 4.9, 2, 33], 3, 4],
  ['drinks-033', [294, 12.1, 10.3, 38.7], 4, 3],
  ['drinks-039', [273, 7.4, 6, 51.7], 5, 3],
  ['drinks-042', [104, 1.4, 0.4, 26.4], 3, 3],
  ['drinks-046', [75, 2.2, 0.5, 18], 3, 3],
  ['drinks-050', [429, 11.5, 24.9, 46.2], 3, 3],
  ['festival-048', [917, 11.5, 31.3, 146.1], 6, 5],
  ['quick-breakfast-044', [443, 19, 16, 56.7], 5, 3],
  ['seasonal-autumn-009', [443, 13.5, 4.5, 89.1], 3, 4],
  ['seasonal-winter-027', [555, 13.8, 3.9, 115.9], 3, 4],
])('%s keeps its sum', (id, totals, lines, steps) => {
  const booklet = booklets.find(({ recipes }) => recipes.some(recipe => recipe.id === id))
  const recipe = booklet?.recipes.find(recipe => recipe.id === id)
  expect(booklet?.values.get(id)?.override?.totals).toEqual(totals)
  expect([recipe?.ingredients.length, recipe?.steps.length]).toEqual([lines, steps])
})

test.each([
  ['dessert-baking', 32, 15, 9, 5],
  ['dipping-sauces', 21, 8, 8, 0],
  ['drinks', 31, 13, 7, 1],
  ['festival', 30, 19, 11, 2],
  ['baby-food', 118, 107, 29, 126],
  ['home-cooking', 36, 64, 48, 57],
  ['period-warm-food', 9, 23, 12, 18],
])('the app knows sums, foods, partial sums and corrected lines of %s', (id, ...counts) => {
  const booklet = booklets.find(booklet => booklet.id === id)
  const entries = [...(booklet?.values.values() ?? [])].flatMap(({ entry }) => entry ?? [])
  const count = (field: 'totals' | 'refs' | 'subtotal' | 'corrected') =>
    entries.filter(entry => entry[field]).length
  expect([count('totals'), count('refs'), count('subtotal'), count('corrected')]).toEqual(counts)
})

test('the foods are those of the tables, each with four plausible values', () => {
  const ids = FOODS.map(({ id }) => id)
  const own = ids.filter(id => id <= -1_000_000 && id > -2_000_000)
  expect([ids.length, new Set(ids).size, own.length]).toEqual([387, 387, 64])
  expect([Math.min(...own), Math.max(...own)]).toEqual([-1_000_075, -1_000_000])
  const usda = ids.filter(id => id > 0)
  expect([usda.length, Math.min(...usda), Math.max(...usda)]).toEqual([319, 167535, 175179])

  const rows = FOODS.map(({ id, values: [calories, ...grams] }) => {
    const [protein = 0, fat = 0, carbohydrate = 0] = grams
    return {
      id,
      calories,
      weight: protein + fat + carbohydrate,
      worth: 4 * (protein + carbohydrate) + 9 * fat,
    }
  })
  expect(rows.filter(({ weight }) => weight > 100).map(({ id }) => id)).toEqual([167702])
  expect(rows.filter(({ calories, worth }) => !calories && !worth)).toHaveLength(3)
  const valued = rows.filter(({ calories, worth }) => calories && worth)
  expect(valued).toHaveLength(383)
  expect(valued.filter(({ calories, worth }) => Math.abs(calories - worth) <= calories / 10)).toHaveLength(
    269,
  )
})

test.each([
  ['中筋面粉 100g', [364, 10.3, 1, 76.3]],
  ['鸡蛋 2个', [143, 12.6, 9.5, 0.7]],
  ['纯牛奶 250ml', [157, 8.1, 8.4, 12.4]],
  ['食用油 1/2汤匙', [61, 0, 6.9, 0]],
  ['番茄 2-3个（约300g）', [54, 2.6, 0.6, 11.7]],
  ['猪排骨 500g（净肉约300g）', [831, 46.4, 70.2, 0]],
  ['鸡腿 2个（约600g，去骨后420g）', [899, 68.8, 67, 0.7]],
  ['有机小番茄 100g', [18, 0.9, 0.2, 3.9]],
])('%s on the scales', (line, values) => {
  const weighed = weigh(line)
  expect(weighed && sumOf([weighed])).toEqual(values)
})
