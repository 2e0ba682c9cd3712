/*
 * Checks what meals and dishes are called when their settings are renamed, switched off or gone,
 * and when a dish was stored under the untitled name of another language.
 */
import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { dishLabel, getMealTypeLabel } from './recordLabels'

test.each([
  ['lunch', 'Lunch'],
  ['dinner', 'Feast'],
  ['breakfast', 'Breakfast'], // has left the settings
  ['tea', 'tea'],
  ['', 'Uncategorized'],
])('the meal %j is called %s', (mealType, name) => {
  // Lunch still has its usual name and is translated, even while disabled; the renamed dinner is
  // shown as written.
  const settings = [
    { id: 'lunch', name: '午餐', enabled: false },
    { id: 'dinner', name: 'Feast', enabled: true },
  ]
  expect(getMealTypeLabel(mealType, settings, translators.en)).toBe(name)
})

test.each(['未命名菜品', 'Untitled dish', ''])('a dish stored as %j has no name in any language', stored => {
  expect(dishLabel(stored, translators['zh-Hant'])).toBe('未命名菜色')
  expect(dishLabel('Pie', translators['zh-Hant'])).toBe('Pie')
})
