import { expect, test } from 'vitest'
import type { RecipeStep } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { paginateShoppingGroups } from './planPdf'
import { buildRecipeSharePdfHtml } from './recipePdf'

const steps = (count: number, step: RecipeStep = { description: '煮熟' }) =>
  Array<RecipeStep>(count).fill(step)
const ingredients = (count: number) => Array.from({ length: count }, (_, index) => `食材${index} 1个`)

test.each([
  ['ingredient-heavy', { ingredients: ingredients(7), steps: steps(4) }],
  ['', { ingredients: ingredients(7), steps: steps(5) }],
  ['ingredient-heavy', { ingredients: ingredients(14), steps: steps(8) }],
  ['content-dense', { ingredients: ingredients(15) }],
  ['content-dense', { steps: steps(9) }],
  ['content-dense', { steps: steps(3, { description: '', image: 'x.jpg' }) }],
  ['', { description: ` ${'长'.repeat(260)} `, steps: steps(1, { description: '长'.repeat(420) }) }],
  ['content-dense', { description: '长'.repeat(261) }],
])('a recipe is laid out as "%s" when there is that much of it (%#)', (density, fields) => {
  const recipe = { id: 1, ...testRecipe('汤', fields) }
  const page = buildRecipeSharePdfHtml({ recipe, language: 'en', generatedAt: new Date(2024, 4, 6) })
  expect(page).toContain(`data-pdf-style="editorial-magazine" class="${density}"`)
  expect(page).toContain('Generated May 6, 2024')
  // Where there is much to read, no room is kept for a missing photo.
  expect(page.includes('>RECIPE<')).toBe(density !== 'content-dense')
})

test('a long shopping list goes on over pages, and its groups are cut', () => {
  const group = (category: string, length: number) => ({ category, items: Array<string>(length).fill('盐') })
  expect(paginateShoppingGroups([group('调料', 30), group('其他', 10)])).toEqual([
    [group('调料', 18), group('调料', 12)],
    [group('其他', 10)],
  ])
  expect(paginateShoppingGroups([])).toEqual([])
})
