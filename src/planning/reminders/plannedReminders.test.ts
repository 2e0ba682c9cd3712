import { expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { formatLocalPlanDate } from '../../domain/planDates'
import type { CookRecord, Plan } from '../../domain/records'
import { normalizeMealReminderPreferences } from './mealReminderPreferences'
import { findPlanGapReminder, listMealReminders } from './plannedReminders'

const DAY = '2025-03-05'

function plan(date: string, meals: Record<string, string[]>): Plan {
  const mealPlans = Object.entries(meals).map(([id, names]) => [
    id,
    { id, recipes: names.map((name, index) => ({ id: index + 1, name, category: '' })) },
  ])
  return { id: date, date, weekday: '', mealPlans: Object.fromEntries(mealPlans) }
}

const cooked = (dish: Partial<CookRecord>): CookRecord => ({
  id: 1,
  uniqueKey: '',
  date: DAY,
  mealType: 'lunch',
  recipeName: '',
  createdAt: '',
  updatedAt: '',
  ...dish,
})

function remind(plans: Plan[], changes: Partial<Parameters<typeof listMealReminders>[0]> = {}) {
  const mealSettings = changes.mealSettings ?? DEFAULT_MEAL_SETTINGS
  return listMealReminders({
    plans,
    mealSettings,
    preferences: normalizeMealReminderPreferences({}, mealSettings),
    language: 'zh',
    cookRecords: [],
    now: new Date(`${DAY}T00:00`),
    ...changes,
  })
}

test('a meal is announced so long before its time, and not any more when that moment has come', () => {
  const lunch = [plan(DAY, { lunch: ['汤'], supper: ['面'], dinner: [] })]
  expect(remind(lunch, { now: new Date(`${DAY}T11:29:59`) })).toMatchObject([
    { at: new Date(`${DAY}T11:30`), channelId: 'meal-reminders', data: { planId: DAY, mealId: 'lunch' } },
  ])
  expect(remind(lunch, { now: new Date(`${DAY}T11:30`) })).toEqual([])
  const disabled = DEFAULT_MEAL_SETTINGS.map(meal => ({ ...meal, enabled: false }))
  expect(remind(lunch, { mealSettings: disabled })).toEqual([])

  const preferences = normalizeMealReminderPreferences({
    leadMinutes: 60,
    meals: { breakfast: { time: '00:15' } },
  })
  const [nightMeal] = remind([plan('2025-03-06', { breakfast: ['粥'] })], { preferences })
  expect(nightMeal?.at).toEqual(new Date(`${DAY}T23:15`))
})

test('a meal whose every dish was cooked needs no reminder', () => {
  const plans = [plan(DAY, { lunch: ['Tomato Eggs', 'Rice'] })]
  const eggs = cooked({ recipeName: ' tomatoeggs' })
  expect(remind(plans, { cookRecords: [eggs] })).toHaveLength(1)
  expect(remind(plans, { cookRecords: [eggs, cooked({ recipeId: 2, mealType: 'dinner' })] })).toHaveLength(1)
  expect(remind(plans, { cookRecords: [eggs, cooked({ recipeId: 2 })] })).toEqual([])
})

test('of many planned meals the earliest 56 are announced', () => {
  const days = Array.from({ length: 20 }, (_, day) => formatLocalPlanDate(new Date(2025, 2, 25 - day)))
  const reminders = remind(days.map(day => plan(day, { dinner: ['汤'], lunch: ['面'], breakfast: ['粥'] })))
  expect(reminders).toHaveLength(56)
  expect(reminders[0]?.data).toMatchObject({ date: '2025-03-06', mealId: 'breakfast' })
  expect(reminders[55]?.data).toMatchObject({ date: '2025-03-24', mealId: 'lunch' })
})

test.each([
  ['zh', 'dinner', ['A', 'B', 'C', 'D', 'E'], '晚餐还有 30 分钟', '今晚做A、B、C等 5 道'],
  ['zh-Hant', 'lunch', ['A', '', 'B'], '午餐還有 30 分鐘', '午餐做A、B'],
  ['en', 'dinner', ['A', 'B', 'C', 'D', 'E'], 'dinner in 30 minutes', 'Tonight: A, B, C and 2 more'],
  ['en', 'tea', ['Cake'], '下午茶 in 30 minutes', 'For 下午茶: Cake'],
  ['en', 'lunch', [''], 'lunch in 30 minutes', ''],
  ['en', 'breakfast', ['Eggs'], 'Early bird in 30 minutes', 'For Early bird: Eggs'],
] as const)('says in %s what there is for %s', (language, mealId, names, title, body) => {
  const tea = { id: 'tea', name: '下午茶', enabled: true, time: '15:00' }
  const mealSettings = [...DEFAULT_MEAL_SETTINGS, tea].map(meal =>
    meal.id === 'breakfast' ? { ...meal, name: 'Early bird' } : meal,
  )
  const plans = [plan(DAY, { [mealId]: [...names] })]
  expect(remind(plans, { language, mealSettings })).toMatchObject([{ title, body }])
})

test.each([
  ['a Wednesday', '2025-03-05T12:00', '2025-03-09T18:30', '2025-03-10'],
  ['Sunday afternoon', '2025-03-09T18:00', '2025-03-09T18:30', '2025-03-10'],
  ['Sunday evening', '2025-03-09T18:30', '2025-03-16T18:30', '2025-03-17'],
])('on %s the next empty week is asked for on Sunday at half past six', (_, now, at, weekStart) => {
  const emptyDay = plan(weekStart, { lunch: [] })
  expect(findPlanGapReminder([emptyDay], 'en', new Date(now))).toMatchObject({
    at: new Date(at),
    data: { weekStart, url: '/(tabs)/plan' },
    silent: true,
  })
  expect(findPlanGapReminder([plan(weekStart, { lunch: ['汤'] })], 'en', new Date(now))).toBeUndefined()
})
