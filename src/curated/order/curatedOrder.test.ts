import { expect, test } from 'vitest'
import type { CuratedRecipe, CuratedRecipePack } from '../catalog/records'
import {
  appendCuratedRecipePage,
  filterCuratedRecipesByGroup,
  getCuratedGroupPages,
  getCuratedRecipePageOrder,
  getRandomRank,
  orderCuratedPacks,
} from './curatedOrder'

const recipe = (id: string, groups: Partial<CuratedRecipe> = {}): CuratedRecipe => ({
  id,
  name: id,
  category: '',
  tags: [],
  ingredients: ['盐 1g'],
  steps: ['拌匀'],
  ...groups,
})
const ids = (recipes: { id: string }[]) => recipes.map(({ id }) => id)

test('a seed gives the same shuffle on every phone', () => {
  expect(getRandomRank('abc', 0)).toBe(2319914504)
  expect(getRandomRank('abc', 1)).toBe(2004843077)
  expect(getRandomRank('', 0)).toBe(1947474976)
  expect(getCuratedRecipePageOrder(5, 'random', 0, 'drinks')).toEqual([1, 4, 5, 3, 2])
  expect(getCuratedRecipePageOrder(5, 'random', 4294967295, 'drinks')).toEqual([4, 2, 1, 3, 5])
  expect(getCuratedRecipePageOrder(-1, 'default', 0, 'drinks')).toEqual([])
})

test('a page adds what is new behind what is shown', () => {
  const shown = ['A', 'B'].map(id => recipe(id))
  const page = ['B', 'C', 'C', 'D'].map(id => recipe(id))
  expect(ids(appendCuratedRecipePage(shown, page, 'default', 0))).toEqual(['A', 'B', 'C', 'D'])
  const byRank = ['C', 'D'].sort((a, b) => getRandomRank(a, 7) - getRandomRank(b, 7))
  expect(ids(appendCuratedRecipePage(shown, page, 'random', 7))).toEqual(['A', 'B', ...byRank])
})

test('packs come in the app’s order and groups with their own pages', () => {
  const pack = (id: string): CuratedRecipePack => ({
    id,
    title: id,
    recipeCount: 30,
    pageCount: 3,
    pagePathTemplate: '{page}',
    groups: [{ id: 'spring', title: '春', recipeCount: 20, pages: [3, 1] }],
  })
  const packs = ['drinks', 'X', 'seasonal', 'Y', 'baby-food'].map(pack)
  expect(ids(orderCuratedPacks(packs))).toEqual(['seasonal', 'baby-food', 'drinks', 'X', 'Y'])
  expect(getCuratedGroupPages(pack('seasonal'), 'spring')).toEqual([3, 1])
  expect(getCuratedGroupPages(pack('seasonal'), 'none')).toEqual([1, 2, 3])
  const recipes = [recipe('A', { season: 'spring' }), recipe('B', { group: 'legacy:汤', season: 'spring' })]
  expect(ids(filterCuratedRecipesByGroup(recipes, 'spring'))).toEqual(['A'])
  expect(filterCuratedRecipesByGroup(recipes, null)).toBe(recipes)
})
