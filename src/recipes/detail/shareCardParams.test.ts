import { expect, test } from 'vitest'
import { buildRecipeShareCardParams } from './shareCardParams'

test('the share card gets texts only, and the amounts and servings as they are stored', () => {
  const recipe = {
    id: 12,
    name: '番茄炒蛋',
    category: '家常菜',
    tags: [],
    ingredients: [{ name: ' 鸡蛋 ', amount: '2个' }],
    steps: [{ description: '打散' }],
    servings: 2.5,
  }
  expect(buildRecipeShareCardParams(recipe)).toMatchObject({
    id: '12',
    tags: '[]',
    image: '',
    ingredients: '["鸡蛋 2个"]',
    steps: '[{"description":"打散"}]',
    sourceUrl: '',
    servings: '2.5',
  })
  expect(buildRecipeShareCardParams({ ...recipe, servings: undefined }).servings).toBeUndefined()
})
