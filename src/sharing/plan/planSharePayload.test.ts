import { expect, test } from 'vitest'
import {
  compactPlanDate,
  keepNamesWhole,
  recipeSummary,
  resolveDailyImages,
  resolveWeeklyImages,
} from './planCardTexts'
import { buildPlanSharePayloadFromParams, buildPlanShareWeekPayloadFromParams } from './planSharePayload'

const dish = (name: string, image?: string) => ({ id: 1, name, category: '', image })

test('an address yields the recipes that it tells well, and counts only these', () => {
  const recipes = [
    { id: ' 12 ', name: ' 蒸蛋 ', category: 3, image: ' ' },
    { id: null, name: '无号' },
    { id: '', name: '空号' },
    { id: 'x', name: '怪号' },
    { id: 4, name: '  ' },
    '米饭',
  ]
  const meals = [
    { mealId: 'tea', mealName: ' ', recipes },
    { mealId: ' ', mealName: '晚餐', recipes },
    { mealId: 'lunch', mealName: '午餐', recipes: [{ id: 1 }] },
    null,
  ]
  const plan = buildPlanSharePayloadFromParams({
    date: ' 2024-05-01 ',
    meals: JSON.stringify(meals),
    ingredientLines: '["鸡蛋 3个", 5, null, ""]',
    recipeImages: '{"0":"a.jpg"}',
    shoppingSourceIds: '[broken',
  })
  expect(plan).toEqual({
    date: ' 2024-05-01 ',
    weekday: '',
    meals: [{ mealId: 'tea', mealName: 'tea', recipes: [{ id: 12, name: '蒸蛋', category: '' }] }],
    ingredientLines: ['鸡蛋 3个', ''],
    recipeImages: [],
    shoppingSourceIds: [],
    stats: { mealCount: 1, recipeCount: 1, ingredientCount: 2 },
  })
})

test('a week keeps its empty days, and reads meals sent as text', () => {
  const meals = [{ mealId: 'lunch', mealName: '午餐', recipes: [dish('蒸蛋'), dish('米饭')] }]
  const days = [
    { date: '5/6', weekday: '周一', meals },
    { date: '5/7', weekday: '周二', meals: JSON.stringify(meals) },
    { date: '5/8', weekday: '周三', meals: 7 },
    { date: ' ', weekday: '周四', meals },
  ]
  const week = buildPlanShareWeekPayloadFromParams({ days: JSON.stringify(days) })
  expect(week.days.map(day => [day.date, day.meals.length])).toEqual([
    ['5/6', 1],
    ['5/7', 1],
    ['5/8', 0],
  ])
  expect(week.stats).toEqual({ dayCount: 2, recipeCount: 4, mealCount: 2 })
})

test.each([
  [' 2024-5-1 ', '05 / 01'],
  ['2024.05/01', '05 / 01'],
  ['12/31', '12 / 31'],
  ['24-05-01', '24-05-01'],
  ['2024-05-01 10:00', '2024-05-01 10:00'],
  [' someday ', 'someday'],
])('the date "%s" shows as "%s"', (date, shown) => {
  expect(compactPlanDate(date)).toBe(shown)
})

test('a summary names as many dishes as fit, and counts the others', () => {
  const meal = {
    mealId: 'lunch',
    mealName: '午餐',
    recipes: ['甲', ' 乙 ', ' ', '丙', '丁'].map(name => dish(name)),
  }
  expect(recipeSummary(meal, 4)).toBe('甲 · 乙 · 丙 · 丁')
  expect(recipeSummary(meal, 3)).toBe('甲 · 乙 · 丙  +1')
})

test('a line ends between two names, never within one nor before a dot, an amount or a count', () => {
  const shown = keepNamesWhole('番茄炒蛋 · BBQ鸡翅  +2、土豆 300克、Pork belly 2')
  expect(shown.replace(/[\u00A0\u2060]/g, '_')).toBe(
    '番_茄_炒_蛋_· BBQ_鸡_翅__+2、土_豆_300_克、Pork belly_2',
  )
})

test('photos come once, the listed ones first', () => {
  const meals = [{ mealId: 'lunch', mealName: '午餐', recipes: [dish('甲', 'a.jpg'), dish('乙', 'b.jpg')] }]
  const plan = buildPlanSharePayloadFromParams({ recipeImages: '[" b.jpg ", " ", "c.jpg"]' })
  expect(resolveDailyImages({ ...plan, meals })).toEqual([' b.jpg ', 'c.jpg', 'a.jpg'])
  const days = [
    { date: '5/6', weekday: '', meals },
    { date: '5/7', weekday: '', meals },
  ]
  const week = buildPlanShareWeekPayloadFromParams({ days: JSON.stringify(days) })
  expect(resolveWeeklyImages(week)).toEqual(['a.jpg', 'b.jpg'])
})
