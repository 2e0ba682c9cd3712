import { expect, test } from 'vitest'
import { parseLocalPlanDate } from '../../domain/planDates'
import type { MealSetting, Plan, Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { type Translate, translate } from '../../frame/texts'
import { getPlanWeek } from '../planWeeks'
import {
  buildPlanShareRouteParams,
  buildWeekShareRouteParams,
  flattenMergedIngredientsToLines,
} from './planShareParams'

const inEnglish: Translate = (key, ...args) => translate('en', key, ...args)
const recipes: Recipe[] = [
  { id: 1, ...testRecipe('番茄炒蛋', { image: ' egg.jpg ', duration: '10分钟', difficulty: '简单' }) },
  { id: 2, ...testRecipe('蒸蛋', { image: 'egg.jpg' }) },
  { id: 3, ...testRecipe('米饭', { image: ' ', duration: '' }) },
]
const planned = (id: number) => ({ id, name: `旧名${id}`, category: '旧类' })
const plan = (date: string, dinner: number[], lunch: number[] = []): Plan => ({
  id: `plan-${date}`,
  date,
  weekday: '周三',
  mealPlans: {
    lunch: { id: 'lunch', recipes: lunch.map(planned) },
    dinner: { id: 'dinner', recipes: dinner.map(planned) },
  },
})
const mealSettings: MealSetting[] = [
  { id: 'lunch', name: '午餐', enabled: true },
  { id: 'dinner', name: '晚餐', enabled: true },
]

test('a shared day tells its meals as the library has them, and leaves out what nobody knows', () => {
  const params = buildPlanShareRouteParams({
    plan: plan('2025-03-05', [1, 2, 3, 99]),
    visibleMealIds: ['dinner', 'lunch', 'supper'],
    getMealDisplayName: id => `<${id}>`,
    allRecipes: recipes,
    ingredientLines: ['鸡蛋 3个'],
  })
  const dishes = [
    '{"id":1,"name":"番茄炒蛋","category":"家常菜","image":"egg.jpg","cookingTime":"10分钟","difficulty":"简单"}',
    '{"id":2,"name":"蒸蛋","category":"家常菜","image":"egg.jpg"}',
    '{"id":3,"name":"米饭","category":"家常菜"}',
    '{"id":99,"name":"旧名99","category":"旧类"}',
  ]
  expect(params).toEqual({
    date: '2025-03-05',
    weekday: '周三',
    meals: `[{"mealId":"dinner","mealName":"<dinner>","recipes":[${dishes}]}]`,
    ingredientLines: '["鸡蛋 3个"]',
    recipeImages: '["egg.jpg"]',
    shoppingSourceIds: '["plan-2025-03-05"]',
  })
})

test('a shared week has seven days from Monday on, planned or not', () => {
  const plans = [plan('2025-03-05', [1], [2]), plan('2025-03-09', [3]), plan('2025-03-10', [1])]
  const week = getPlanWeek(0, parseLocalPlanDate('2025-03-09'), plans)
  const params = buildWeekShareRouteParams(week, 'This Week', { recipes, mealSettings, t: inEnglish })
  expect(params).toMatchObject({
    mode: 'weekly',
    dateRange: '3/3-3/9',
    weekTitle: 'This Week',
    recipeImages: '["egg.jpg"]',
    shoppingSourceIds: '["week:2025-03-03","plan-2025-03-05","plan-2025-03-09"]',
  })
  const days: { date: string; weekday: string; meals: { mealName: string }[] }[] =
    params.mode === 'weekly' && JSON.parse(params.days)
  expect(
    days.map(({ date, weekday, meals }) => [date, weekday, ...meals.map(meal => meal.mealName)]),
  ).toEqual([
    ['3/3', 'Mon'],
    ['3/4', 'Tue'],
    ['3/5', 'Wed', 'Lunch', 'Dinner'],
    ['3/6', 'Thu'],
    ['3/7', 'Fri'],
    ['3/8', 'Sat'],
    ['3/9', 'Sun', 'Dinner'],
  ])
})

test('ingredient lines keep the order of the recipes and lose blank ones', () => {
  const merged = { 蛋奶: [{ text: ' 鸡蛋 3个 ' }, { text: ' ' }], 蔬菜: [{ text: '番茄 2个' }] }
  expect(flattenMergedIngredientsToLines(merged)).toEqual(['鸡蛋 3个', '番茄 2个'])
})
