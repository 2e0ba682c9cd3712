import { expect, test } from 'vitest'
import {
  inferIngredientCategory,
  ingredientKey,
  normalizeIngredientName,
  normalizePantryIngredientName,
  pantryIngredientKey,
  resolveRecipeIngredientCategoryOnSave,
} from './ingredientNames'

test.each([
  ['鸡蛋 2个', '蛋奶'],
  ['辣椒', '蔬菜'],
  ['猪油', '肉类'],
  ['生抽', '调料'],
  ['香肠', '肉类'],
  ['黄豆', '蔬菜'],
  ['豆腐', '其他'],
  ['松茸鲜', '调料'],
  ['面包', '零食'],
  ['大蒜', '调料'],
  ['番茄酱', '调料'],
  ['雞腿 2隻', '肉类'],
  ['Milk', '蛋奶'],
  ['cherry', '水果'],
  ['Cherry tomatoes', '蔬菜'],
  ['constructor', '其他'],
  [' ', '其他'],
])('「%s」 belongs to %s', (text, category) => {
  expect(inferIngredientCategory(text)).toBe(category)
})

test('names become canonical in one step, and the pantry keeps chicken breast apart', () => {
  expect([' 马铃薯 ', '鸡胸', '粟粉', '番茄酱'].map(normalizeIngredientName)).toEqual([
    '土豆',
    '鸡肉',
    '淀粉',
    '番茄酱',
  ])
  expect(['鸡胸', '鸡胸肉 ', '马铃薯'].map(normalizePantryIngredientName)).toEqual([
    '鸡胸肉',
    '鸡胸肉',
    '土豆',
  ])
})

test('an ingredient is known by its names in all languages', () => {
  const names = ['洋芋', '馬鈴薯', 'potato ', 'Potatoes']
  expect(new Set(names.map(ingredientKey))).toEqual(new Set(['土豆']))
  expect(['Chicken breast', '雞胸'].map(pantryIngredientKey)).toEqual(['鸡胸肉', '鸡胸肉'])
  expect(['Iceberg', 'icebergs', 'Capers'].map(ingredientKey)).toEqual(['iceberg', 'iceberg', 'caper'])
})

test('a chosen category holds unless it is blank', () => {
  const egg = { name: '鸡蛋', amount: '' }
  expect(resolveRecipeIngredientCategoryOnSave(egg, ' 自定义 ')).toBe('自定义')
  expect(resolveRecipeIngredientCategoryOnSave(egg, '  ')).toBe('蛋奶')
  expect(resolveRecipeIngredientCategoryOnSave(egg)).toBe('蛋奶')
})
