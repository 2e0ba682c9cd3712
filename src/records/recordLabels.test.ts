import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { getMealTypeLabel, monthDayLabel } from './recordLabels'

test.each([
  ['lunch', 'Lunch'],
  ['dinner', 'Feast'],
  ['breakfast', 'Breakfast'], // has left the settings
  ['tea', 'tea'],
  ['', 'Uncategorized'],
])('the meal %j is called %s', (mealType, name) => {
  const settings = [
    { id: 'lunch', name: '午餐', enabled: false },
    { id: 'dinner', name: 'Feast', enabled: true },
  ]
  expect(getMealTypeLabel(mealType, settings, translators.en)).toBe(name)
})

test('days are written as the language has them', () => {
  expect([monthDayLabel('2025-09-05', 'en'), monthDayLabel('2025-12-17', 'zh-Hant')]).toEqual([
    'Sep 5',
    '12月17日',
  ])
})
