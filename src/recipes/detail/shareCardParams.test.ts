/*
 * Checks that lists arrive as JSON, numbers as strings and missing texts as empty strings.
 */
import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { buildRecipeShareCardParams } from './shareCardParams'

test('the share card gets texts only, and the amounts and servings as they are stored', () => {
  const steps = [{ description: '打散' }]
  const recipe = { id: 12, ...testRecipe('番茄炒蛋', { ingredients: ['鸡蛋 2个'], steps, servings: 2.5 }) }
  expect(buildRecipeShareCardParams(recipe)).toMatchObject({
    id: '12',
    tags: '[]',
    image: '',
    ingredients: '["鸡蛋 2个"]',
    steps: '[{"description":"打散"}]',
    sourceUrl: '',
    servings: '2.5',
  })
  // Missing servings are the exception: they stay undefined, so they can't be mistaken for an
  // amount.
  expect(buildRecipeShareCardParams({ ...recipe, servings: undefined }).servings).toBeUndefined()
})
