/*
 * Runs the category operations, and the tags beside them, against the app's real database
 * functions. Categories are written anew before each test, while recipes and tags stay as the
 * tests leave them. The tests follow order, renaming and rollback through to what is read back.
 */
import { beforeEach, expect, test } from 'vitest'
import { testRecipe } from '../domain/testRecipes'
import {
  addCategory,
  getAllCategories,
  removeCategory,
  renameCategories,
  renameCategory,
  reorderCategories,
  replaceAllCategories,
} from './categoryRows'
import { runDatabaseTransaction } from './database'
import { getAllRecipes, insertRecipe } from './recipeRows'
import { getAllTags, setTags } from './tagRows'

const recipeIn = (category: string) => insertRecipe(testRecipe(category, { category }))
const recipeCategories = async () =>
  (await getAllRecipes()).map(({ name, category }) => `${name}→${category}`)

// Spaces, the repeated name and the empty one fall away, which leaves 甲, 乙, 丙 numbered 1 to 3.
beforeEach(() => replaceAllCategories(['甲', ' 乙', '乙 ', '', '丙']))

test('categories are added last and ordered by the user', async () => {
  await addCategory(' 丁 ')
  await addCategory('甲')
  await addCategory(' ')
  // The unknown name is dropped and the repeated one counts once; 甲, 乙 and 丁 follow in the order
  // they had.
  await reorderCategories(['丙', '没有', '丙'])
  expect(await getAllCategories()).toEqual(['丙', '甲', '乙', '丁'])
})

test('names can be swapped, together with those of the recipes, but not doubled', async () => {
  await Promise.all([recipeIn('甲'), recipeIn('乙')])
  // The third rename would clash with 丙, but its old name isn't present, so it has no effect.
  await renameCategories([
    { oldName: '甲', newName: '乙' },
    { oldName: '乙', newName: '甲' },
    { oldName: '没有', newName: '丙' },
  ])
  expect(await getAllCategories()).toEqual(['乙', '甲', '丙'])
  expect((await recipeCategories()).toSorted()).toEqual(['乙→甲', '甲→乙'].toSorted())
  await expect(renameCategory('甲', '丙')).rejects.toThrow('CATEGORY_EXISTS')
  // The recipe named 乙 lies in 甲 since the swap and goes with it.
  await removeCategory('甲')
  expect(await recipeCategories()).toEqual(['甲→乙'])
})

test('new tags replace the old ones also when a backup repeats some, inside a transaction and outside', async () => {
  // The cast lets through what parsed JSON may hold despite the type: null is dropped and 7
  // becomes text.
  const fromBackup = ['乙', ' 乙 ', '', null, 7, '甲'] as string[]
  await setTags(fromBackup)
  expect(await getAllTags()).toEqual(['7', '乙', '甲'])
  const restore = runDatabaseTransaction(async () => {
    await setTags(['丙'])
    throw new Error('the restore failed')
  })
  await expect(restore).rejects.toThrow('the restore failed')
  expect(await getAllTags()).toEqual(['7', '乙', '甲'])
})
