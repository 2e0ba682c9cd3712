import { expect, test } from 'vitest'
import { caloriesForImport, normalizeRecipeNutrition, normalizeTotalCalories } from './nutrition'

test.each([
  [0, 0],
  [99999, 99999],
  [' 12.5 ', 12.5],
  [-1, undefined],
  [Number.NaN, undefined],
  ['12.', undefined],
  ['.5', undefined],
  ['1e3', undefined],
  ['１２', undefined],
  ['', undefined],
  [null, undefined],
  [true, undefined],
])('a total of %j reads as %j', (value, total) => {
  expect(normalizeTotalCalories(value)).toBe(total)
})

test('a source counts only beside a valid total', () => {
  const stored = {
    totalCalories: '450',
    caloriesSource: 'stated',
    fatGrams: -3,
    fatSource: 'stated',
    proteinSource: 'estimated',
    carbsGrams: 0,
    carbsSource: 'guess',
    name: '面',
  }
  expect(normalizeRecipeNutrition(stored)).toEqual({
    totalCalories: 450,
    caloriesSource: 'stated',
    carbsGrams: 0,
  })
  expect(normalizeRecipeNutrition(null)).toEqual({})
})

test('imported totals are estimates unless their text stated them', () => {
  const draft = {
    totalCalories: 600,
    caloriesSource: 'manual',
    proteinGrams: '20',
    fatGrams: 9,
    fatSource: 'stated',
  }
  expect(caloriesForImport(draft, true)).toEqual({
    totalCalories: 600,
    caloriesSource: 'estimated',
    proteinGrams: 20,
    proteinSource: 'estimated',
    fatGrams: 9,
    fatSource: 'stated',
  })
  expect(caloriesForImport(draft, false)).toEqual({})
})
