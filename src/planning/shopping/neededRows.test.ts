import { expect, test } from 'vitest'
import type { NewShoppingItem } from '../../domain/records'
import {
  filterShoppingRowsByPantry,
  flattenMergedIngredientsForShopping,
  reconcileShoppingRows,
  resolveEditedShoppingCanonicalName,
} from './neededRows'

const row = (canonicalName: string, sortOrder = 0, done = false): NewShoppingItem => ({
  text: canonicalName,
  canonicalName,
  category: '其他',
  done,
  sortOrder,
})

test('plans become rows in the order of the categories', () => {
  const merged = {
    主料: [{ name: '排骨', text: '排骨 1根' }],
    调料: [{ name: '生抽', text: '生抽 适量' }],
    蔬菜: [
      { name: '番茄', text: '番茄 2个' },
      { name: '茄子', text: '茄子 1根' },
    ],
  }
  const rows = flattenMergedIngredientsForShopping(merged, 'week:2024-03-04', 7)
  expect(rows[0]).toEqual({
    text: '番茄 2个',
    canonicalName: '西红柿',
    category: '蔬菜',
    done: false,
    sortOrder: 7,
    sourcePlanId: 'week:2024-03-04',
  })
  expect(rows.map(({ canonicalName, sortOrder }) => [canonicalName, sortOrder])).toEqual([
    ['西红柿', 7],
    ['茄子', 8],
    ['酱油', 9],
    ['排骨', 10],
  ])
})

test.each([
  [['茄子'], [7, 8, 9]],
  [['马铃薯'], [8, 9, 10]],
  [
    ['土豆', '盐'],
    [8, 9],
  ],
  [['Potatoes', '茄子', '鹽'], [10]],
  [
    [' ', ''],
    [7, 8, 9, 10],
  ],
  [[], [7, 8, 9, 10]],
])('with %j at home the rows are numbered %j', (pantryNames, sortOrders) => {
  const rows = [row('土豆', 7), row('茄子', 8), row('盐', 9), row('', 10)]
  expect(filterShoppingRowsByPantry(rows, pantryNames).map(({ sortOrder }) => sortOrder)).toEqual(sortOrders)
})

test('a plan added again brings only what the list lacks', () => {
  const incoming = [row('土豆', 1), row('马铃薯', 2), row('盐', 3), row('', 4), row('Tomato', 5)]
  const listed = [row('盐'), row('盐', 0, true), row('Tomatoes')]
  expect(reconcileShoppingRows(listed, incoming)).toEqual({
    additions: [incoming[0]],
    preservedCount: 2,
    purchasedMatchCount: 1,
  })
  expect(reconcileShoppingRows([row('盐')], incoming)).toMatchObject({
    preservedCount: 1,
    purchasedMatchCount: 0,
  })
})

test.each([
  ['Flour 1 1/2 cups', 'Flour 1 cup, 1 1/2 cups', 'Flour 1 cup'],
  ['面粉 1 1/2杯', '面粉 3杯', '面粉 1.5杯'],
  ['面粉 500克', '面粉 1.2千克、1袋', '面粉 700克、1袋'],
  ['面粉 1250毫升、850毫升', '面粉 2.6升', '面粉 500毫升'],
  ['面粉 12汤匙', '面粉 2.4升', '面粉 2.2升'],
])('with 「%s」 on the list, 「%s」 takes 「%s」 more', (listed, needed, more) => {
  const canonicalName = '面粉'
  const incoming = { ...row(canonicalName), text: needed }
  const { additions } = reconcileShoppingRows([{ ...row(canonicalName), text: listed }], [incoming])
  expect(additions.map(({ text }) => text)).toEqual([more])
})

test.each([
  ['西红柿', '西红柿 2个', '番茄 大个的', '西红柿'],
  ['西红柿', '西红柿 2个', '番茄 3个', '西红柿'],
  ['西红柿', '西红柿 2个', '黄瓜', '黄瓜'],
  ['土豆', '土豆 300克、2个', ' 土豆 300克、2个 ', '土豆'],
  ['土豆', '土豆 300克、2个', '土豆 挑小的', '土豆'],
  ['Olive Oil', 'Olive Oil', 'olive oil extra', 'Olive Oil'],
])('the row %s (%s) edited to 「%s」 is %s', (canonicalName, text, newText, expected) => {
  expect(resolveEditedShoppingCanonicalName({ canonicalName, text }, newText)).toBe(expected)
})
