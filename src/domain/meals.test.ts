import { expect, test } from 'vitest'
import { createDefaultMealPlans, freePlanId, isMealTime, normalizeMealPlans } from './meals'

test('a stored plan reads with every configured meal, then the ones that are configured no more', () => {
  const soup = { id: 3, name: '汤', category: '汤类' }
  const stored = JSON.stringify({
    supper: { recipes: [null, soup, { id: 4 }, { ...soup, category: {} }], note: 'x' },
    lunch: { id: '', recipes: 'broken' },
    gone: null,
  })
  expect(Object.entries(normalizeMealPlans(stored))).toEqual([
    ['breakfast', { id: 'breakfast', recipes: [] }],
    ['lunch', { id: 'lunch', recipes: [] }],
    ['dinner', { id: 'dinner', recipes: [] }],
    ['supper', { id: 'supper', recipes: [soup] }],
    ['gone', { id: 'gone', recipes: [] }],
  ])
})

test.each([null, '', '{broken', 'null', '[1]', '"text"'])('unreadable meals %j read as empty ones', text => {
  expect(normalizeMealPlans(text)).toEqual(createDefaultMealPlans())
})

test('meal times have two digits each and name a time of the day', () => {
  const times = ['00:00', '23:59', '8:00', '24:00', '12:60', '12:00\n', 1200, undefined]
  expect(times.filter(isMealTime)).toEqual(['00:00', '23:59'])
})

test("a new plan never takes the id of another date's plan", () => {
  const moved = { id: '2025-03-01', date: '2025-03-05' }
  const movedToo = { id: '2025-03-01-2', date: '2025-03-06' }
  expect(freePlanId('2025-03-02', [moved])).toBe('2025-03-02')
  expect(freePlanId('2025-03-01', [moved])).toBe('2025-03-01-2')
  expect(freePlanId('2025-03-01', [moved, movedToo])).toBe('2025-03-01-3')
  expect(freePlanId('2025-03-01', [{ id: '2025-03-01', date: '2025-03-01' }])).toBe('2025-03-01')
})
