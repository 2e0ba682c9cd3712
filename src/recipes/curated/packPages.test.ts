import { expect, test } from 'vitest'
import type { CuratedRecipe, CuratedRecipePack } from '../../curated/catalog/records'
import {
  type CuratedPackPageState,
  getNextPage,
  getPageOrder,
  getSequenceKey,
  needsPage,
  withLoadedPage,
  withLoadingPage,
} from './packPages'

const pack: CuratedRecipePack = {
  id: 'drinks',
  title: '饮品',
  recipeCount: 50,
  pageCount: 5,
  pagePathTemplate: '{page}',
  groups: [{ id: 'tea', title: '茶饮', recipeCount: 12, pages: [5, 2] }],
}
const recipe = (id: string) => ({ id, name: id }) as CuratedRecipe
const inOrder = { mode: 'default', seed: 7 } as const

test('a group is read on its own pages, in the order of the whole booklet', () => {
  expect(getPageOrder(pack, inOrder, 'tea')).toEqual([2, 5])
  const shuffled = getPageOrder(pack, { mode: 'random', seed: 7 }, undefined)
  expect(shuffled.toSorted()).toEqual([1, 2, 3, 4, 5])
  expect(getPageOrder(pack, { mode: 'random', seed: 7 }, 'tea')).toEqual(
    shuffled.filter(page => page === 2 || page === 5),
  )
})

test('pages follow each other, a failed one comes again, and another order starts anew', () => {
  const order = [2, 5]
  const key = getSequenceKey(inOrder, 'tea')
  const loading = withLoadingPage(undefined, key)
  const first = withLoadedPage(loading, 2, [recipe('A')], inOrder, order)
  expect(first).toMatchObject({ loading: false, hasMore: true })
  const failed = { ...withLoadingPage(first, key), loading: false, error: 'Error: offline' }
  expect(getNextPage(failed, order)).toBe(5)
  const whole = withLoadedPage(withLoadingPage(failed, key), 5, [recipe('A'), recipe('B')], inOrder, order)
  expect(whole.recipes.map(({ id }) => id)).toEqual(['A', 'B'])
  expect(whole).toMatchObject({ hasMore: false, loading: false })
  expect(whole.error).toBeUndefined()
  expect(withLoadingPage(whole, getSequenceKey(inOrder, undefined)).recipes).toEqual([])
})

test.each<[string, Partial<CuratedPackPageState>, number, boolean]>([
  ['nothing of what has come is to be shown', {}, 0, true],
  ['what is shown can’t be scrolled to its end', {}, 2, true],
  ['a screen is full', {}, 10, false],
  ['a page is on its way', { loading: true }, 0, false],
  ['the last one failed', { error: 'Error: offline' }, 0, false],
  ['there are no more', { hasMore: false }, 0, false],
])('a page loads by itself or not: %s', (_, change, shownCount, isNeeded) => {
  const state = { recipes: [], loadedPages: [1], sequenceKey: '', hasMore: true, loading: false, ...change }
  expect(needsPage(state, shownCount)).toBe(isNeeded)
})
