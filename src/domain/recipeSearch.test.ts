import { expect, test } from 'vitest'
import {
  createRecipeSearchQuery,
  parseRecipeDurationMinutes,
  type RecipeSortKey,
  searchRecipes,
  sortRecipes,
} from './recipeSearch'

test.each([
  ['1小时30分钟', 90],
  ['1H 30 min', 90],
  ['90分钟', 90],
  ['1.5h', 90],
  ['2 hours', 120],
  ['20-30分钟', 30],
  ['半小时', null],
  ['0分钟', null],
  ['', null],
  [undefined, null],
])('a duration of %j is %j minutes', (duration, minutes) => {
  expect(parseRecipeDurationMinutes(duration)).toBe(minutes)
})

test('a text of a hundred thousand characters is read at once', () => {
  const words = Array.from({ length: 20_000 }, (_, index) => `词${index}`).join(' ')
  const library = Array.from({ length: 2000 }, () => ({ name: '汤', ingredients: ['词1 2个'] }))
  const start = process.cpuUsage()
  expect(parseRecipeDurationMinutes('1'.repeat(100_000))).toBeNull()
  expect(searchRecipes(library, createRecipeSearchQuery(words))).toHaveLength(2000)
  expect(process.cpuUsage(start).user).toBeLessThan(3_000_000)
})

test.each<[RecipeSortKey, number[]]>([
  ['addedDesc', [5, 4, 3, 2, 1]],
  ['addedAsc', [1, 2, 3, 4, 5]],
  ['durationAsc', [4, 1, 3, 5, 2]],
  ['durationDesc', [1, 4, 3, 5, 2]],
  ['nameAsc', [2, 3, 5, 4, 1]],
  ['nameDesc', [1, 4, 3, 5, 2]],
  ['popular', [2, 3, 1, 5, 4]],
  ['cookedDesc', [4, 1, 5, 3, 2]],
])('sorted by %s', (sortKey, ids) => {
  const recipes = [
    { id: 3, name: '包子' },
    { id: 1, name: 'Tiramisu', duration: '2小时', planCount: 0 },
    { id: 5, name: '包子', duration: '一会儿' },
    { id: 2, name: '阿胶糕', duration: '', planCount: 4 },
    { id: 4, name: '煮面', duration: '10分钟' },
  ]
  const cookRecords = [{ recipeId: 1 }, { recipeId: 4 }, {}, {}, {}]
  expect(sortRecipes(recipes, sortKey, 'zh-Hans-CN', cookRecords).map(({ id }) => id)).toEqual(ids)
})

const recipes = [
  { id: 1, name: '番茄炒鸡蛋', category: '家常菜', tags: ['快手菜'], ingredients: [] },
  { id: 2, name: '面饼', ingredients: [{ name: '面粉', amount: '200 g' }] },
  { id: 3, name: '蛋汤', ingredients: ['鸡蛋 2个', { name: 'Olive Oil', amount: '' }] },
  { id: 4, name: '双拼', ingredients: [{ name: '小番茄', amount: '' }, '鸡蛋'] },
  { id: 5, name: 'Nonna’s risotto', ingredients: ['Rice', 'Fried onions', 'Crème fraîche'] },
  { id: 6, name: 'Egg Fried Rice', ingredients: ['Cooked rice'] },
  { id: 7, name: '麵線', category: '湯類', ingredients: ['高麗菜'] },
]

test.each([
  [' ，, ', [1, 2, 3, 4, 5, 6, 7]],
  ['鸡 蛋', [3, 4]],
  ['鸡蛋', [1, 3, 4, 6]],
  ['快手', [1]],
  ['200G', [2]],
  ['OLIVEoil', [3]],
  ['番茄 鸡蛋', [4, 3]],
  ['番茄，鸡蛋', [4, 3]],
  ['番茄、鸡蛋', []],
  ['鸡蛋\u3000鸡蛋', [3, 4]],
  ['面粉 200g', [2]],
  ['2个 汤', []],
  // A name of several words comes before ingredients.
  [' fried rice ', [6, 5]],
  // Keyboards have other signs than books.
  ["nonna's", [5]],
  ['nonnas risotto', [5]],
  ['creme', [5]],
  // One food has several names, in any language.
  ['西红柿炒蛋', [1]],
  ['雞蛋', [1, 3, 4, 6]],
  ['西红柿 egg', [4, 3]],
  // Either way of writing Chinese finds the other.
  ['雙拼', [4]],
  ['西紅柿炒蛋', [1]],
  ['面线', [7]],
  ['汤类', [7]],
  ['卷心菜', [7]],
  // Two texts side by side are no match.
  ['家常菜快手菜', []],
])('「%s」 finds %j', (input, ids) => {
  expect(searchRecipes(recipes, createRecipeSearchQuery(input)).map(({ id }) => id)).toEqual(ids)
})

test('categories and tags are found by the names that the reader sees', () => {
  const labels: Record<string, string> = { 家常菜: 'Home cooking', 快手菜: 'Quick dishes' }
  const find = (input: string) =>
    searchRecipes(recipes, createRecipeSearchQuery(input), name => labels[name] ?? name).map(({ id }) => id)
  expect([find('quick'), find('home cooking'), find('家常'), find('slow')]).toEqual([[1], [1], [1], []])
})
