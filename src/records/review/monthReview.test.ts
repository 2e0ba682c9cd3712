/*
 * Checks the pure functions behind the review's charts and tile emphasis: week counts, category
 * totals and what a selection marks or dims.
 */
import { expect, test } from 'vitest'
import { buildMonthlyFoodStats } from '../monthlyFood'
import { buildCategoryTotals, buildWeeklyCounts, createEmphasis } from './monthReview'

test('the weeks of a month are counted from its first day', () => {
  // Days 01 and 07 fall into the first week, and so does the unreadable '??', whose day is NaN.
  // Day 08 opens the second week, 28 closes the fourth, and 29 and 31 share the fifth.
  const days = ['01', '07', '08', '28', '29', '31', '??']
  expect(buildWeeklyCounts(days.map(day => ({ date: `2026-05-${day}` })))).toEqual([3, 1, 0, 1, 2])
})

test('categories stand in their order, those without food left out', () => {
  expect(
    buildCategoryTotals([
      { category: '其他', count: 1 },
      { category: '蔬菜', count: 4 },
      { category: '肉类', count: 2 },
      { category: '蔬菜', count: 3 },
    ]),
  ).toEqual([
    { category: '肉类', total: 2 },
    { category: '蔬菜', total: 7 },
    { category: '其他', total: 1 },
  ])
})

test('a touched tile shows what it belongs to', () => {
  // With no recipes given, the ingredients have to come from the dish names. Tomato is in both
  // photographed meals, egg only in the first.
  const stats = buildMonthlyFoodStats(
    [
      { id: 1, recipeName: '番茄炒蛋', image: 'a.jpg' },
      { id: 2, recipeName: '番茄牛肉', image: 'b.jpg' },
      { id: 3, recipeName: '豆腐' },
    ],
    [],
  )
  // Returns the emphasis of the two photos first, then that of the three ingredients.
  const show = (selection: Parameters<typeof createEmphasis>[1]) => {
    const emphasis = createEmphasis(stats, selection)
    return [['1-0', '2-0'].map(emphasis.ofPhoto), ['西红柿', '鸡蛋', '豆腐'].map(emphasis.ofIngredient)]
  }
  const [none, marked, dimmed] = [undefined, 'marked', 'dimmed']
  expect(show({})).toEqual([
    [none, none],
    [none, none, none],
  ])
  expect(show({ photoId: '2-0' })).toEqual([
    [dimmed, marked],
    [marked, dimmed, dimmed],
  ])
  expect(show({ ingredient: '鸡蛋' })).toEqual([
    [marked, dimmed],
    [dimmed, marked, dimmed],
  ])
  // Nobody photographed it.
  expect(show({ ingredient: '豆腐' })).toEqual([
    [none, none],
    [dimmed, dimmed, marked],
  ])
})
