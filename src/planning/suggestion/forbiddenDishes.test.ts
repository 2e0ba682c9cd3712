/*
 * Checks that asking for no 香菜 drops recipe 1 for its 芫荽, that the unknown id 9 goes too, and that
 * a wish forbidding nothing returns the very same object.
 */
import { expect, test } from 'vitest'
import { filterAiPlanByForbiddenIngredients } from './forbiddenDishes'

test('a suggestion loses forbidden and unknown recipes, but only when something is forbidden', () => {
  const suggestion = { '2024-03-05': { lunch: [1, 2, 9], dinner: [2] } }
  const recipes = new Map([
    [1, { name: '拌豆腐', ingredients: [{ name: '芫荽' }] }],
    [2, { name: '牛肉面' }],
  ])
  expect(filterAiPlanByForbiddenIngredients(suggestion, recipes, '不吃香菜；想吃牛肉')).toEqual({
    '2024-03-05': { lunch: [2], dinner: [2] },
  })
  expect(filterAiPlanByForbiddenIngredients(suggestion, recipes, '想吃牛肉')).toBe(suggestion)
})
