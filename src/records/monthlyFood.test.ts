/*
 * Runs a month's records and a handful of recipes through the statistics and checks which
 * ingredients a record yields, which photos are listed, and how the results are ranked and cut.
 * The recipes serve both the ingredient cases and the full month, so changing one of them can
 * shift the expected names and counts in both.
 */
import { expect, test } from 'vitest'
import { buildMonthlyFoodStats } from './monthlyFood'

const recipe = (id: number, name: string, ...ingredients: string[]) => ({
  id,
  name,
  ingredients: ingredients.map(ingredient => ({ name: ingredient, amount: '' })),
})

/**
 * Each has its own trap: 1 names one food in two ways, 2 and 3 share a name once trimmed and
 * lowercased, 4 holds seasonings only, and 5 has a blank ingredient.
 */
const recipes = [
  recipe(1, '番茄面', '番茄', '西红柿', ' 面条 ', '盐', '清水（凉的）'),
  recipe(2, 'Beef Stew', '牛肉', '番茄'),
  recipe(3, ' beef stew', '羊肉'),
  recipe(4, '鸡蛋羹汁', '盐', '酱油'),
  recipe(5, '空', ' '),
]

test.each([
  [
    'a recipe, each ingredient once, no seasoning and no water',
    { recipeId: 1, recipeName: '牛肉' },
    ['西红柿', '面条'],
  ],
  ['the first recipe of that name', { recipeId: 99, recipeName: ' BEEF stew ' }, ['牛肉', '西红柿']],
  ['a recipe of seasonings only', { recipeId: 4, recipeName: '鸡蛋羹汁' }, []],
  ['a recipe without names, so the dish', { recipeId: 5, recipeName: '番茄炒蛋' }, ['西红柿', '鸡蛋']],
  ['the longest words of the dish', { recipeId: 0, recipeName: '鸡胸肉沙拉' }, ['鸡胸肉']],
  ['a dish of seasonings', { recipeName: '葱油拌面' }, []],
])('ingredients of %s', (_, record, ingredients) => {
  // Ingredients are read off the first photo, so the record needs an image for them to show.
  const { photos } = buildMonthlyFoodStats([{ id: 1, image: 'a.jpg', ...record }], recipes)
  expect(photos[0]?.ingredients).toEqual(ingredients)
})

test('photos are listed once, from the cover only where there is no list', () => {
  const { photos } = buildMonthlyFoodStats(
    [
      { id: 17, recipeName: '', image: 'cover.jpg', images: [' a.jpg ', '', 'a.jpg', 'b.jpg'] },
      { id: 18, recipeName: '', image: ' cover.jpg ', images: [' '] },
      { id: 19, recipeName: '', image: ' ' },
    ],
    [],
  )
  // Blanks and repeats go before the numbering, so b.jpg is 17-1 although it stands fourth in its
  // list.
  expect(photos.map(({ id, uri }) => [id, uri])).toEqual([
    ['17-0', 'a.jpg'],
    ['17-1', 'b.jpg'],
    ['18-0', 'cover.jpg'],
  ])
})

test('a full month is ranked by use, then by pinyin, and cut after the counting', () => {
  const names = Array.from({ length: 29 }, (_, index) => `zz${index}`)
  const month = Array.from({ length: 30 }, (_, index) => ({
    id: index + 1,
    recipeName: '番茄面',
    image: 'a.jpg',
  }))
  // Record 31 adds 29 made-up names, 猪肉 and 白菜 to the 西红柿 and 面条 of the other thirty: 33 in all,
  // of which 30 are listed.
  const stats = buildMonthlyFoodStats(
    [...month, { id: 31, recipeName: '杂烩' }],
    [...recipes, recipe(6, '杂烩', ...names, '猪肉', '白菜', '西红柿')],
  )
  expect(stats.photos.map(({ recordId }) => recordId)).toEqual(month.slice(0, 24).map(({ id }) => id))
  expect(stats.ingredientTotal).toBe(33)
  expect(stats.ingredients).toHaveLength(30)
  expect(stats.ingredients.slice(0, 4).map(({ name, count }) => [name, count])).toEqual([
    ['西红柿', 31],
    ['面条', 30],
    ['白菜', 1],
    ['猪肉', 1],
  ])
  // Record 31 has no photo, hence 30 ids for 31 uses, six of them for photos beyond the 24 listed.
  expect(stats.ingredients[0]?.photoIds).toHaveLength(30)
})
