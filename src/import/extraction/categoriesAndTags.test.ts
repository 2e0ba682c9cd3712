import { expect, test } from 'vitest'
import { normalizeCategoryFromAI, resolveRecipeCategoriesForAI, stableHash } from './categories'
import { isLikelySeasoning, isQuickDuration, normalizeRecipeTagsFromAI } from './tags'

const CATEGORIES = ['家常菜', '素菜', '川菜', '其他']

test.each([
  ['川菜', CATEGORIES, {}, '川菜'],
  ['川', CATEGORIES, {}, '川菜'],
  ['四川菜', CATEGORIES, {}, '川菜'],
  ['Soups & stews', ['Baking', 'soups/stews', 'Soups'], {}, 'Soups'],
  // 豆腐 speaks for the one as much as 麻婆 for the other, and the earlier one wins.
  ['西餐', CATEGORIES, { name: '麻婆豆腐' }, '素菜'],
  ['西餐', CATEGORIES, { name: '麻婆豆腐', steps: ['加豆瓣酱'] }, '川菜'],
  ['未知', CATEGORIES, { name: '蛋挞' }, '其他'],
  ['', ['其他'], {}, '其他'],
  ['', [' '], {}, '未分类'],
  ['西餐', [], {}, '西餐'],
  ['', [], {}, '未分类'],
])('「%s」 among %j for %j is %s', (raw, categories, clues, category) => {
  expect(normalizeCategoryFromAI(raw, categories, clues)).toBe(category)
})

test('recipes that nothing is known of spread over the real categories, each always the same way', () => {
  expect(stableHash('abc')).toBe(193485963)
  const sort = () =>
    Array.from({ length: 40 }, (_, index) =>
      normalizeCategoryFromAI('西餐', CATEGORIES, { steps: [`蛋挞${index}`] }),
    )
  expect(sort()).toEqual(sort())
  expect([...new Set(sort())].sort()).toEqual([...CATEGORIES.slice(0, 3)].sort())
})

test('the model chooses among the user’s categories, or those of a new library', () => {
  expect(resolveRecipeCategoriesForAI([' 早餐 ', ''])).toEqual(['早餐'])
  expect(resolveRecipeCategoriesForAI([' '])).toHaveLength(12)
})

test.each([
  [{ tags: ['#下饭', '麻辣', '鸡肉', '快手菜'] }, '下饭 麻辣 鸡肉 快手菜'],
  [{ tags: ['A', 'a', 'B', 'C', 'D', 'E', 'F'] }, 'A B C D E'],
  [
    {
      name: '清蒸鸡胸',
      category: '家常菜',
      ingredients: ['鸡胸 200g', '盐 适量', '西兰花 1颗'],
      steps: ['鸡胸肉切片', '上锅蒸10分钟'],
    },
    '鸡胸肉 清蒸 西兰花 家常菜 快手菜',
  ],
  [{ category: '其他', ingredients: ['盐 适量'] }, '家常菜 鲜香 快手菜 下饭菜'],
  [
    {
      category: '甜品',
      tags: ['一个长得不能再长的标签名'],
      ingredients: ['cream cheese 200 g', 'cocoa'],
      difficulty: 'Easy',
    },
    'cocoa 新手友好 甜品 家常菜',
  ],
])('%j has the tags %s', (recipe, tags) => {
  expect(normalizeRecipeTagsFromAI(recipe).join(' ')).toBe(tags)
})

test.each([
  ['甜面酱', true],
  ['米粉', true],
  ['olive oil', true],
  ['五花肉', false],
  ['', true],
])('「%s」 as a seasoning: %s', (name, isSeasoning) => {
  expect(isLikelySeasoning(name)).toBe(isSeasoning)
})

test.each([
  ['20分钟', true],
  ['25分钟', false],
  ['1小时20分钟', false],
  ['半小时', false],
])('%s as quick: %s', (duration, isQuick) => {
  expect(isQuickDuration(duration)).toBe(isQuick)
})
