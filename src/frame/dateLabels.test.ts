/*
 * Checks the short day label and the calendar's column heading in English and Chinese.
 */
import { expect, test } from 'vitest'
import { monthDayLabel, weekdayHeader } from './dateLabels'
import { translators } from './texts'

test('days are written as the language has them', () => {
  expect([monthDayLabel('2025-09-05', 'en'), monthDayLabel('2025-12-17', 'zh-Hant')]).toEqual([
    'Sep 5',
    '12月17日',
  ])
})

test('a calendar heads its columns with one sign or three letters', () => {
  const languages = ['zh', 'zh-Hant', 'en'] as const
  // Weekday 0 is Sunday; a leading 周 or 週 is cut off.
  expect(languages.map(language => weekdayHeader(0, translators[language]))).toEqual(['日', '日', 'Sun'])
})
