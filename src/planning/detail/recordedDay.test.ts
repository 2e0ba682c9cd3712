import { expect, test } from 'vitest'
import { buildCookRecordUniqueKey } from '../../domain/cookRecordKeys'
import type { Plan } from '../../domain/records'
import { isDayRecorded } from './recordedDay'

test('a day is recorded once each of its dishes is, in the meal it was planned for', () => {
  const soup = { id: 1, name: '汤', category: '' }
  const rice = { id: 2, name: '饭', category: '' }
  const day = (...recipes: (typeof soup)[]): Plan => ({
    ...{ id: 'day', date: '2025-03-03', weekday: '周一' },
    mealPlans: { lunch: { id: 'lunch', recipes } },
  })
  const record = (mealId: string, { id, name }: typeof soup) => ({
    uniqueKey: buildCookRecordUniqueKey('2025-03-03', mealId, id, name),
  })
  expect(isDayRecorded(day(), [record('lunch', soup)])).toBe(false)
  expect(isDayRecorded(day(soup, rice), [record('lunch', soup), record('dinner', rice)])).toBe(false)
  expect(isDayRecorded(day(soup, rice), [record('lunch', soup), record('lunch', rice)])).toBe(true)
})
