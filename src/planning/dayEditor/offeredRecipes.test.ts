import { expect, test } from 'vitest'
import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import { findOfferedRecipes, toggleRecipe } from './offeredRecipes'

const recipes = [
  { id: 3, name: 'Tomato Soup', category: '汤类' },
  { id: 2, name: 'Fried rice', category: 'Soup days' },
  { id: 1, name: '蛋炒饭', category: '' },
]

test.each([
  ['everything', ALL_CATEGORIES, '  ', [3, 2, 1]],
  ['a name or a category', ALL_CATEGORIES, ' SOUP ', [3, 2]],
  ['a name in Traditional characters', ALL_CATEGORIES, '蛋炒飯', [1]],
  ['a category', '汤类', '', [3]],
  ['a name within a category', '汤类', 'rice', []],
])('finds %s', (_, category, searchText, ids) => {
  expect(findOfferedRecipes(recipes, category, searchText).map(({ id }) => id)).toEqual(ids)
})

test('a tick changes nothing else, not even what is not on offer', () => {
  expect(toggleRecipe([99, 3], 2)).toEqual([99, 3, 2])
  expect(toggleRecipe([99, 3, 2], 3)).toEqual([99, 2])
})
