import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { getMealTypeLabel } from './recordLabels'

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
