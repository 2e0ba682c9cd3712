import { expect, test } from 'vitest'
import { formatLocalPlanDate, parseLocalPlanDate } from '../../domain/planDates'
import { listOfferedMeals, listPlanDays, listPlannedMeals } from './recipeToPlan'

test.each([
  ['a Sunday', '2025-03-02'],
  ['a Monday', '2025-02-24'],
])('%s belongs to the first of the two weeks', (_, today) => {
  const days = listPlanDays(parseLocalPlanDate(today)).map(formatLocalPlanDate)
  expect([days[0], days[13], days.length]).toEqual(['2025-02-24', '2025-03-09', 14])
})

test('the usual meals are offered only to those who have no settings at all', () => {
  expect(listOfferedMeals([]).map(meal => meal.id)).toEqual(['breakfast', 'lunch', 'dinner'])
  expect(listOfferedMeals([{ id: 'lunch', name: '午餐', enabled: false }])).toEqual([])
})

test('a day shows the meals that hold recipes', () => {
  const soup = { id: 1, name: '汤', category: '' }
  const mealPlans = { lunch: { id: 'lunch', recipes: [] }, supper: { id: 'supper', recipes: [soup] } }
  const plan = { id: '2025-03-02', date: '2025-03-02', weekday: '周日', mealPlans }
  expect(listPlannedMeals(plan)).toEqual([{ id: 'supper', recipes: [soup] }])
  expect(listPlannedMeals(undefined)).toEqual([])
})
