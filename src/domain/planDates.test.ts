import { expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from './meals'
import {
  buildPlanWithRecipe,
  formatLocalPlanDate,
  getDefaultPlanMealId,
  getMondayOfPlanWeek,
  getPlanWeekday,
  parseLocalPlanDate,
} from './planDates'
import type { MealPlans } from './records'

test('plan dates are local days, and a Sunday closes its week', () => {
  expect(formatLocalPlanDate(new Date(2024, 2, 5, 23, 59))).toBe('2024-03-05')
  expect(parseLocalPlanDate('2024-03-05')).toEqual(new Date(2024, 2, 5, 12))
  expect(getMondayOfPlanWeek(new Date(2024, 2, 10, 23))).toEqual(new Date(2024, 2, 4, 12))
  expect(getMondayOfPlanWeek(new Date(2024, 2, 4))).toEqual(new Date(2024, 2, 4, 12))
  expect(['2024-03-10', '2024-03-09', '2024-02-30', 'today'].map(getPlanWeekday)).toEqual([
    '周日',
    '周六',
    undefined,
    undefined,
  ])
})

test.each([
  ['00:30', 'breakfast'],
  ['10:00', 'lunch'],
  ['15:15', 'dinner'],
  ['23:50', 'dinner'],
])('at %s the default meal is %s', (time, mealId) => {
  expect(getDefaultPlanMealId(DEFAULT_MEAL_SETTINGS, new Date(`2024-03-05T${time}:40`))).toBe(mealId)
})

test('the default meal follows the meals that the user has', () => {
  const fourOClock = new Date('2024-03-05T16:00')
  const tea = { id: 'tea', name: '下午茶', enabled: true }
  expect(getDefaultPlanMealId([...DEFAULT_MEAL_SETTINGS, { ...tea, time: '15:00' }], fourOClock)).toBe('tea')
  expect(getDefaultPlanMealId([tea], fourOClock)).toBe('tea')
  expect(getDefaultPlanMealId([{ ...tea, enabled: false }], fourOClock)).toBe('')
})

test('a recipe joins a meal once and leaves the stored plan alone', () => {
  const soup = { id: 3, name: '汤', category: '汤类' }
  const rice = { id: 4, name: '饭', category: '主食' }
  const mealPlans = { supper: { id: '', recipes: [soup] }, lunch: { id: 'lunch' } } as unknown as MealPlans
  const existingPlan = { id: 'moved', date: '2024-03-05', weekday: '周二', mealPlans }
  const before = structuredClone(existingPlan)

  const added = buildPlanWithRecipe({ existingPlan, date: '2024-03-05', mealId: 'supper', recipe: rice })
  expect(added).toMatchObject({
    alreadyAdded: false,
    isNewPlan: false,
    plan: { id: 'moved', weekday: '周二' },
  })
  expect(added.plan.mealPlans).toEqual({
    breakfast: { id: 'breakfast', recipes: [] },
    lunch: { id: 'lunch', recipes: [] },
    dinner: { id: 'dinner', recipes: [] },
    supper: { id: 'supper', recipes: [soup, rice] },
  })
  expect(existingPlan).toEqual(before)

  const again = buildPlanWithRecipe({
    existingPlan: added.plan,
    date: '2024-03-05',
    mealId: 'supper',
    recipe: rice,
  })
  expect(again.alreadyAdded).toBe(true)
  expect(again.plan).toEqual(added.plan)

  const isNew = buildPlanWithRecipe({ date: '2024-03-05', mealId: 'tea', recipe: rice, mealSettings: [] })
  expect(isNew).toMatchObject({ isNewPlan: true, plan: { id: '2024-03-05' } })
  expect(isNew.plan.mealPlans).toEqual({ tea: { id: 'tea', recipes: [rice] } })
})
