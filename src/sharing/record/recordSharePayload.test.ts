import { expect, test } from 'vitest'
import { inRows } from './photoRows'
import { parseShareImageSources, parseShareImageUris, readRecordShareParams } from './recordSharePayload'

test.each([
  [[' a ', 3, '', 'b'], 'c', ['c', 'a', 'b']],
  [['a', 'b'], ' b ', ['a', 'b']],
  [{ a: 'b' }, 'c', ['c']],
  ['', ' ', []],
])('the photos %j with %j first are %j', (images, image, photos) => {
  expect(parseShareImageUris(JSON.stringify(images), image)).toEqual(photos)
})

test.each([
  [{ ' a ': ' b ', c: 3, d: ' ' }, { a: 'b' }],
  [['a'], {}],
])('the photos %j are shown as %j', (sources, shown) => {
  expect(parseShareImageSources(JSON.stringify(sources))).toEqual(shown)
})

test('a card names the day that was cooked on, and the meal as the user calls it', () => {
  const record = { date: '2024-03-05', createdAt: 'cooked 7:05 pm', mealType: 'afternoon_tea' }
  expect(readRecordShareParams({ ...record, mealName: '下午茶' }, 'zh-Hant')).toMatchObject({
    shortDate: '3月5日',
    longDate: '2024年3月5日',
    weekday: '週二',
    stamp: '2024/03/05 07:05',
    meal: '下午茶',
  })
  expect(readRecordShareParams({ ...record, createdAt: '', mealType: 'lunch' }, 'en')).toMatchObject({
    shortDate: 'Mar 5',
    longDate: 'March 5, 2024',
    weekday: 'Tue',
    stamp: '2024/03/05 --:--',
    meal: 'Lunch',
  })
  const nothing = { shortDate: '', longDate: '', weekday: '', stamp: '', meal: 'Uncategorized' }
  expect(readRecordShareParams({}, 'en')).toMatchObject(nothing)
})

test.each([
  [2, [2]],
  [3, [3]],
  [4, [2, 2]],
  [5, [3, 2]],
  [7, [3, 3, 1]],
  [10, [3, 3, 3, 1]],
])('%i photos stand in rows of %j', (count, rows) => {
  const shown = inRows(Array.from({ length: count }, () => 'photo'))
  expect(shown.map(row => row.filter(Boolean).length)).toEqual(rows)
  expect(new Set(shown.map(row => row.length)).size).toBe(1)
})
