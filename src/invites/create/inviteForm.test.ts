/*
 * Pins down the rules of the invite form with small tables: the meal proposed for an hour, the
 * repair of remembered limits, "select all" and the dish search. Only the limits go through
 * storage; the rest are plain calls on values.
 */
import { expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { storage } from '../../platform/storage'
import {
  findOfferableDishes,
  getDefaultMealId,
  inviteLimits,
  listInvitableMeals,
  toggleAllDishes,
} from './inviteForm'

// Breakfast ends at 10 and lunch at 15. At 08:00 without breakfast the first enabled meal, lunch,
// is taken. With no meal enabled the default ones return, and breakfast with them.
test.each([
  ['09:59', 'breakfast', ['breakfast', 'lunch', 'dinner']],
  ['10:00', 'lunch', ['breakfast', 'lunch', 'dinner']],
  ['15:00', 'dinner', ['breakfast', 'lunch', 'dinner']],
  ['08:00', 'lunch', ['lunch', 'dinner']],
  ['08:00', 'breakfast', []],
])('at %s an invite is for %s when these meals are on: %j', (time, meal, enabled) => {
  const settings = DEFAULT_MEAL_SETTINGS.map(meal => ({ ...meal, enabled: enabled.includes(meal.id) }))
  expect(getDefaultMealId(listInvitableMeals(settings), new Date(`2026-07-10T${time}`))).toBe(meal)
})

// 12.6 rounds to 13 and is cut to 10. The text "5" isn't a number, so the usual 3 applies. 0 is
// raised to 1, and 999 is cut to 50.
test.each([
  ['{"maxPicks": 12.6, "maxResponses": "5"}', { maxPicks: 10, maxResponses: 3 }],
  ['{"maxPicks": 0, "maxResponses": 999}', { maxPicks: 1, maxResponses: 50 }],
  ['rubbish', { maxPicks: 3, maxResponses: 3 }],
])('the limits %s are remembered as %j', async (stored, limits) => {
  await storage.setItem('dish_invite_limits_v1', stored)
  expect(await inviteLimits.read()).toEqual(limits)
})

test('"select all" counts what is listed and leaves the rest of the selection alone', () => {
  // 2 keeps its place, and only 1 and 3 are appended. The same call on the result then drops all
  // three and leaves 9, which isn't listed.
  expect(toggleAllDishes([9, 2], [1, 2, 3])).toEqual([9, 2, 1, 3])
  expect(toggleAllDishes([9, 2, 1, 3], [1, 2, 3])).toEqual([9])
})

test('dishes are found by name, category, tag or ingredient, in the library’s order', () => {
  const dish = (id: number, name: string, more = {}): Recipe => ({ id, ...testRecipe(name, more) })
  const library = [
    dish(1, 'Omelette', { ingredients: ['Eggs 3'] }),
    dish(2, 'Fried egg', { category: ' 早餐 ' }),
    dish(3, 'Soup', { tags: ['No EGGS'] }),
    dish(4, 'Tea'),
  ]
  const find = (category: string, text: string) =>
    findOfferableDishes(library, category, text).map(({ id }) => id)
  expect(find('全部', ' egg')).toEqual([1, 2, 3])
  // The words are sought as one text; `egg` by itself would bring dishes 1 and 3 as well.
  expect(find('全部', 'fried egg')).toEqual([2])
  // The stored category has spaces around it and still matches, because it is trimmed first.
  expect(find('早餐', 'egg')).toEqual([2])
})
