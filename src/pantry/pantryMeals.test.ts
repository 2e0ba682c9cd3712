import { expect, test } from 'vitest'
import type { MealConstraints, MealDish } from '../domain/pantryMealRecords'
import {
  analyzeMealRecipe,
  assertMealInputs,
  hasMainIngredientMatch,
  matchSelectedPantryNames,
  mealIngredientKey,
  mergeMealDishes,
  validateMeal,
} from './pantryMeals'

const recipe = (name: string, ingredients: string[], ...steps: string[]) => ({
  name,
  category: '家常菜',
  tags: [],
  ingredients: ingredients.map(ingredient => ({ name: ingredient, amount: '' })),
  steps: (steps.length ? steps : ['炒熟']).map(description => ({ description })),
})

const meal: MealConstraints = {
  selected: ['番茄', '鸡蛋', '盐', '油'],
  peopleCount: 2,
  dishCount: 1,
  allowSupplement: false,
  tastes: [],
}

test('meal keys', () => {
  const names = ['肉丸子', '鸡肉丸子 5个', '鸡胸', '油 适量', '猪肉（瘦）', '茄子', '虾丸子', ' ']
  expect(names.map(mealIngredientKey)).toEqual([
    '肉丸',
    '鸡肉丸',
    '鸡胸肉',
    '食用油',
    '猪瘦肉',
    '茄子',
    '虾丸子',
    '',
  ])
})

test('the pantry serves a recipe under the very same name or through a pair, each food once', () => {
  const dish = recipe('汤', ['番茄 2个', '鸡腿', '鸡翅', '鸡爪', '清水', '蔬菜', '西红柿', '番茄 1个'])
  const pairs = [
    { owned: '番茄', required: '鸡腿' },
    { owned: '鸡肉', required: '鸡腿', preparation: 'prep' as const },
    { owned: '鸡肉', required: '鸡翅' },
    { owned: '鸡肉', required: '蔬菜' },
  ]
  expect(matchSelectedPantryNames(dish, [' 番茄 ', '鸡肉', '蔬菜'], pairs)).toEqual({
    used: ['番茄'],
    related: [pairs[1]],
    missing: ['鸡翅', '鸡爪', '蔬菜', '西红柿'],
  })
})

test.each([
  [['盐', '油'], undefined],
  [['香菜'], false],
  [['番茄'], true],
  [[], undefined],
])('with %j at home the match rests on a main ingredient: %j', (pantryNames, expected) => {
  const match = matchSelectedPantryNames(recipe('汤', ['番茄', '香菜', '盐', '油']), pantryNames)
  expect(match && hasMainIngredientMatch(match)).toBe(expected)
})

test.each([
  [{ peopleCount: 11 }, '人数或菜数超出范围'],
  [{ dishCount: 1.5 }, '人数或菜数超出范围'],
  [{ selected: ['盐', '食用油', '清水'] }, '请至少选择一种非油盐食材'],
  [{ tastes: ['清淡', '不吃西红柿'] }, '已选食材与忌口冲突，请调整'],
])('%j is refused: %s', (change, message) => {
  expect(() => assertMealInputs({ ...meal, ...change })).toThrow(message)
})

test.each([
  ['', ['番茄', '水', '盐'], '加入适量的盐，再放入西红柿', {}],
  ['', ['番茄', '鸡蛋'], '加入鸡蛋，加入番茄', {}],
  ['uncertain', ['番茄', '鸡蛋'], '加入鸡蛋后加入番茄', {}],
  ['uncertain', ['番茄'], '加入香肠', {}],
  ['uncertain', ['番茄', '自己喜欢的蔬菜'], '炒熟', {}],
  ['step-ingredients', ['番茄'], '加入适量的盐', {}],
  ['incomplete', ['番茄'], ' ', {}],
  ['incomplete', ['番茄', ' '], '炒熟', {}],
  ['incomplete', ['水'], '煮沸', {}],
  ['forbidden', ['番茄', '鸡蛋'], '炒熟', { tastes: ['不吃蛋'] }],
  ['no-main', ['盐', '食用油'], '炒熟', {}],
  ['missing', ['番茄', '牛肉'], '炒熟', {}],
  ['', ['番茄', '牛肉', '洋葱'], '炒熟', { allowSupplement: true }],
  ['missing', ['番茄', '牛肉', '洋葱', '土豆'], '炒熟', { allowSupplement: true }],
])('「%s」 for a recipe of %j with the step 「%s」 and %j', (reason, ingredients, step, change) => {
  const analysis = analyzeMealRecipe(recipe('菜', ingredients, step), { ...meal, ...change })
  expect(analysis).toMatchObject({ reason, valid: !reason })
})

test('a meal holds different dishes that together lack two ingredients at most', () => {
  const dish = (key: string, name: string, ...missing: string[]): MealDish => ({
    key,
    recipe: recipe(name, ['番茄', ...missing]),
  })
  const soup = dish('a', '汤', '牛肉')
  const salad = dish('b', '沙拉', '洋葱', '黄瓜')
  const stew = dish('c', '炖菜', '牛肉', '洋葱')
  const constraints = { ...meal, dishCount: 2, allowSupplement: true }

  expect(mergeMealDishes([soup], [dish('d', ' 汤 '), salad, stew, dish('e', '拌番茄')], constraints)).toEqual(
    [soup, stew],
  )
  expect(validateMeal([soup, stew], constraints)).toEqual(['牛肉', '洋葱'])
  for (const dishes of [[soup], [soup, salad], [soup, dish('d', '汤 ')]]) {
    expect(() => validateMeal(dishes, constraints)).toThrow('菜单不完整或用料已变化，请重新搭配')
  }
})
