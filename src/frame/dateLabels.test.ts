import { expect, test } from 'vitest'
import { monthDayLabel } from './dateLabels'

test('days are written as the language has them', () => {
  expect([monthDayLabel('2025-09-05', 'en'), monthDayLabel('2025-12-17', 'zh-Hant')]).toEqual([
    'Sep 5',
    '12月17日',
  ])
})
