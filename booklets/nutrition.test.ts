import { expect, test } from 'vitest'
import stored from '../src/curated/nutrition/nutrition.json'
import { foodValuesOf, nutritionData } from './nutrition'
import { readBookletRecipes, readBooklets } from './recipes'

const booklets = readBooklets().map(booklet => {
  const recipes = readBookletRecipes(booklet.id)
  return {
    id: booklet.id,
    isWhole: recipes.length === booklet.recipeCount,
    recipes,
    values: foodValuesOf(booklet, recipes),
  }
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
  if (!booklet?.isWhole) return
  const entries = [...booklet.values.values()].flatMap(({ entry }) => entry ?? [])
  const count = (field: 'totals' | 'refs' | 'subtotal' | 'corrected') =>
    entries.filter(entry => entry[field]).length
  expect([count('totals'), count('refs'), count('subtotal'), count('corrected')]).toEqual(counts)
})
