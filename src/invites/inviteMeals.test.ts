/*
 * Checks how the meals of an invite are read from its texts, and how confirmed dishes get into a
 * day's plan. The dishes carry old names, which shows whether a name came from the recipe library
 * or from the invite itself.
 */
import { expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import type { DishInvite, DishInviteCandidate } from './dishInvite'
import {
  buildPlanFromDishInvite,
  candidateMatchesMeal,
  formatDishInviteMealTypes,
  invitedMeals,
  replacePlanMealsFromDishInvite,
} from './inviteMeals'

/**
 * Without a meal of its own, a dish is offered for all meals of the invite.
 */
const dish = (source_recipe_id: number, meal_type = ''): DishInviteCandidate => ({
  id: `c${source_recipe_id}`,
  source_recipe_id,
  name: `旧名${source_recipe_id}`,
  category: '旧',
  meal_type,
  image_url: '',
})
const library = [{ id: 1, name: '鱼', category: '水产' }]
const namesOf = (recipes: { name: string }[] | undefined) => recipes?.map(({ name }) => name)

test('meals are read from a text or several, with their names', () => {
  expect(formatDishInviteMealTypes(' lunch,,dinner, lunch')).toBe('lunch,dinner')
  expect(formatDishInviteMealTypes(['lunch', ' ,dinner'])).toBe('lunch,dinner')
  expect(formatDishInviteMealTypes(' , ')).toBe('')
  // Three ids but two labels: they are matched by position, so "tea" has none left and is called
  // by its id.
  const invite = { meal_type: 'lunch,dinner,tea', meal_label: '午餐， 晚餐' } as DishInvite
  expect(invitedMeals(invite).map(({ label }) => label)).toEqual(['午餐', '晚餐', 'tea'])
  expect(candidateMatchesMeal(dish(1), 'dinner', invite)).toBe(true)
  expect(candidateMatchesMeal(dish(1, 'lunch'), 'dinner', invite)).toBe(false)
})

test('a day without a plan gets one, and only the invite’s meals of an existing one change', () => {
  const date = '2026-07-10'
  const items = [dish(1), dish(2)]
  const plan = buildPlanFromDishInvite(null, date, 'lunch', items, library, DEFAULT_MEAL_SETTINGS)
  expect(plan).toMatchObject({ id: date, weekday: '周五', mealPlans: { dinner: { recipes: [] } } })
  // Recipe 1 is in the library and takes its present name; recipe 2 isn't, and keeps the one from
  // the invite.
  expect(namesOf(plan.mealPlans.lunch?.recipes)).toEqual(['鱼', '旧名2'])

  const other = buildPlanFromDishInvite(plan, date, 'supper', [dish(3)], library, DEFAULT_MEAL_SETTINGS)
  expect(namesOf(other.mealPlans.supper?.recipes)).toEqual(['旧名3'])
  // The very same object, not just an equal one: meals outside of the invite are carried over
  // untouched. The line after it makes sure that the plan passed in wasn't changed either.
  expect(other.mealPlans.lunch).toBe(plan.mealPlans.lunch)
  expect(plan.mealPlans.supper).toBeUndefined()
})

test('dishes go into the meals that they were offered for', () => {
  const plan = { id: '1', date: '2026-07-10', weekday: '周五', mealPlans: {} }
  // As soon as one dish names a meal, those that name none are left out, so dish 3 ends up
  // nowhere. In the test before, no dish names one, and all go into the meal.
  const items = [dish(1, 'lunch'), dish(2, 'dinner,lunch'), dish(3)]
  const { mealPlans } = replacePlanMealsFromDishInvite(plan, ['lunch', 'dinner'], items, [])
  expect(namesOf(mealPlans.lunch?.recipes)).toEqual(['旧名1', '旧名2'])
  expect(namesOf(mealPlans.dinner?.recipes)).toEqual(['旧名2'])
})
