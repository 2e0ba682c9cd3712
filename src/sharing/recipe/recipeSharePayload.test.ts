import { expect, test } from 'vitest'
import { resolveContentLayout } from './recipeCardContent'
import { readRecipeShareParams } from './recipeSharePayload'

const groupsOf = (ingredients: unknown, ingredientCategories: unknown = []) =>
  readRecipeShareParams(
    {
      ingredients: JSON.stringify(ingredients),
      ingredientCategories: JSON.stringify(ingredientCategories),
    },
    'zh',
  ).normalizedIngredientGroups.map(({ name, items }) => [name, items])

test('what an address tells badly counts as left out', () => {
  const steps = JSON.stringify(['切块', ' ', { description: ' 煮开 ', image: ' ' }, 3, null])
  const { recipe, isValid } = readRecipeShareParams(
    {
      id: 'x',
      name: ' ',
      tags: '{}',
      ingredients: '[',
      steps,
    },
    'zh',
  )
  expect(isValid).toBe(false)
  expect(recipe).toMatchObject({ id: 0, tags: [], ingredients: [], image: '' })
  expect(recipe.steps).toEqual([{ description: '切块' }, { description: '煮开' }])
})

test('ingredients stand by category, each line under its own, or merged where the recipe names no category', () => {
  const lines = ['面包糠 50克', '葱 2根', ' ', '鸡蛋 2个', '鸡蛋 1个']
  expect(groupsOf(lines, ['裹粉', '', '水果', '蛋奶', '蛋奶'])).toEqual([
    ['蛋奶', ['鸡蛋 2个', '鸡蛋 1个']],
    ['调料', ['葱 2根']],
    ['裹粉', ['面包糠 50克']],
  ])
  // A gap stays a gap: what follows doesn't move up.
  expect(groupsOf(['盐', '鸡蛋'], [null, '蛋奶'])).toEqual([
    ['蛋奶', ['鸡蛋']],
    ['调料', ['盐']],
  ])
  expect(groupsOf(['土豆 300g', '盐 适量', '土豆 2个', '盐 适量', '葱、姜 适量'])).toEqual([
    ['蔬菜', ['土豆 300克、2个']],
    ['调料', ['盐 适量', '葱、姜 适量']],
  ])
})

test('a card says how much it has no room for', () => {
  const steps = [{ description: '切块' }]
  const groups = [
    { name: '蔬菜', label: '', item: '', items: ['a', 'b'] },
    { name: '调料', label: '', item: '', items: ['c', 'd'] },
  ]
  expect(resolveContentLayout(groups, steps, { ingredients: 3, steps: 2 })).toEqual({
    visibleIngredients: ['a', 'b', 'c'],
    hiddenIngredientCount: 1,
    visibleSteps: steps,
    hiddenStepCount: 0,
  })
})
