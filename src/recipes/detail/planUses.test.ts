/*
 * Checks that uses are counted by meal, not by day, and added up over all plans.
 */
import { expect, test } from 'vitest'
import { countPlanUses } from './planUses'

test('a recipe counts once for each meal that it is planned for', () => {
  const soup = { id: 1, name: '汤', category: '' }
  const rice = { id: 2, name: '饭', category: '' }
  const day = (date: string, ...meals: (typeof soup)[][]) => ({
    id: date,
    date,
    weekday: '',
    mealPlans: Object.fromEntries(meals.map((recipes, index) => [index, { id: `${index}`, recipes }])),
  })
  // Soup is in two meals on the first day and one on the second, which makes 3; the empty meal
  // adds nothing.
  const plans = [day('2025-03-01', [soup, rice], [soup], []), day('2025-03-02', [soup])]
  expect(countPlanUses(plans, 1)).toBe(3)
  expect(countPlanUses(plans, 3)).toBe(0)
})
