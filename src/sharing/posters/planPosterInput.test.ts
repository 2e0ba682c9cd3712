import { expect, test } from 'vitest'
import type { ShoppingItem } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { buildPlanSharePayloadFromParams } from '../plan/planSharePayload'
import { describePlanPoster } from './planPosterInput'

const recipes = [
  { id: 1, ...testRecipe('蒸蛋', { ingredients: ['鸡蛋 2个', '清水 200ml'] }) },
  { id: 2, ...testRecipe('炒饭', { ingredients: ['鸡蛋 1个', '米饭 1碗'] }) },
]
const dishes = [2, 1, 9, 2].map(id => ({ id, name: '菜' }))
const plan = buildPlanSharePayloadFromParams({
  meals: JSON.stringify([{ mealId: 'lunch', recipes: dishes }]),
  shoppingSourceIds: '["today"]',
})
const row = (text: string, more: Partial<ShoppingItem> = {}): ShoppingItem => ({
  ...{ id: 1, text, canonicalName: text, category: '', done: false, sortOrder: 0, createdAt: '' },
  sourcePlanId: 'today',
  ...more,
})
const groups = (...groups: [category: string, ...items: string[]][]) =>
  groups.map(([category, ...items]) => ({ category, items }))

test.each([
  [
    'what is left of its saved list',
    [
      row('葱', { sortOrder: 2 }),
      row(' 盐 ', { sortOrder: 1 }),
      row('醋', { done: true }),
      row('肉', { category: '零食' }),
    ],
    { shoppingSource: 'saved', shoppingGroups: groups(['调料', '盐', '葱'], ['零食', '肉']) },
  ],
  [
    'nothing once all is bought',
    [row('醋', { done: true })],
    { shoppingSource: 'saved', shoppingGroups: [] },
  ],
  [
    'the needs of each dish where no list is saved',
    [row('醋', { sourcePlanId: 'tomorrow' }), row(' ')],
    { shoppingSource: 'recipe_fallback', shoppingGroups: groups(['蛋奶', '鸡蛋 4个'], ['粮食', '米饭 2碗']) },
  ],
  [
    'no needs that the pantry has',
    [],
    { shoppingSource: 'recipe_fallback', shoppingGroups: groups(['粮食', '米饭 2碗']) },
    ['蛋', '盐'],
  ],
  ['nothing with everything at home', [], { shoppingSource: 'saved', shoppingGroups: [] }, ['鸡蛋', '米饭']],
])('the poster of a day lists %s', (_what, shoppingItems, expected, atHome: string[] = []) => {
  const pantryItems = atHome.map(canonicalName => ({ canonicalName }))
  const input = describePlanPoster({ mode: 'daily', plan }, { recipes, shoppingItems, pantryItems }, 'zh')
  expect(input).toMatchObject(expected)
  expect(input.recipes.map(({ id }) => id)).toEqual([2, 1])
})
