import { expect, test } from 'vitest'
import { formatLocalPlanDate, parseLocalPlanDate } from '../domain/planDates'
import { type Translate, translate } from '../frame/texts'
import { findDayToPlan, getPlanWeek, getWeekTitle, listWeekOptions } from './planWeeks'

const inChinese: Translate = (key, ...args) => translate('zh', key, ...args)
const day = parseLocalPlanDate

test.each([
  ['a Sunday closes its week', '2025-03-09', 0, '2025-03-03', '2025-03-09'],
  ['a Monday begins one', '2025-03-10', 0, '2025-03-10', '2025-03-16'],
  ['weeks run across the turn of the year', '2025-01-08', -1, '2024-12-30', '2025-01-05'],
  ['any week can be reached', '2025-03-05', 60, '2026-04-27', '2026-05-03'],
])('%s', (_, today, offset, monday, sunday) => {
  const plan = (date: string) => ({ id: `moved-to-${date}`, date, weekday: '', mealPlans: {} })
  const stored = [plan('2024-12-29'), plan(monday), plan(sunday), plan('2026-05-04')]
  const week = getPlanWeek(offset, day(today), stored)
  expect(week.dates.map(formatLocalPlanDate)).toEqual(expect.arrayContaining([monday, sunday]))
  expect(week.plans.map(({ date }) => date)).toEqual([monday, sunday])
  expect(week.key).toBe(`week:${monday}`)
})

test('weeks have a name near today and only their dates further off', () => {
  const titles = [-2, -1, 0, 1, 2].map(offset => getWeekTitle(offset, day('2025-03-09'), inChinese))
  expect(titles).toEqual([
    '2/17 - 2/23',
    '上周 (2/24 - 3/2)',
    '本周 (3/3 - 3/9)',
    '下周 (3/10 - 3/16)',
    '3/17 - 3/23',
  ])
})

test('week numbers belong to the year of the Monday', () => {
  const labels = listWeekOptions(day('2025-01-08'), inChinese).map(({ label }) => label)
  expect(labels.slice(2, 5)).toEqual(['2024年第53周', '2025年第2周（当前周）', '2025年第3周'])
  expect(listWeekOptions(day('2025-03-05'), inChinese)[3]?.label).toBe('2025年第10周（当前周）')
})

test('a new plan is for the first day of the week without one', () => {
  const plans = ['2025-03-03', '2025-03-05'].map(date => ({ id: date, date, weekday: '', mealPlans: {} }))
  expect(findDayToPlan(getPlanWeek(0, day('2025-03-05'), plans))).toBe('2025-03-04')
})
