import { expect, test } from 'vitest'
import { testRecipe } from '../domain/testRecipes'
import { createRecipeBookSnapshot, groupRecipeBook } from './snapshot'

test('chapters follow the order of the categories, then that of the recipes', () => {
  const categories = ['素菜', ' ', '甜品', '汤羹']
  const recipes = ['汤羹', '自创', '素菜', '', '汤羹 '].map((category, index) => ({
    ...testRecipe(`菜${index}`, { category }),
    id: index + 1,
    planCount: 0,
  }))
  const snapshot = createRecipeBookSnapshot(recipes, categories, [], 'addedAsc', 'zh-Hans-CN')
  const chapters = groupRecipeBook(snapshot.recipes, snapshot.categories, '未分类')
  expect(chapters.map(({ name, recipes }) => [name, ...recipes.map(({ id }) => id)])).toEqual([
    ['素菜', 3],
    ['未分类', 4],
    ['汤羹', 1, 5],
    ['自创', 2],
  ])
})
