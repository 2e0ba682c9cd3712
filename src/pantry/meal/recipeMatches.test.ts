/*
 * Follows recipe matches from the library to the committed plan: their order, the pairing of
 * names, the key for the AI's inputs, the texts shown and the request built from them. The first
 * three tests work on recipes in memory, while the last one stores a recipe and pantry food and
 * commits a meal for real.
 */
import { expect, test } from 'vitest'
import { insertPantryItemsIfMissing } from '../../data/pantryRows'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import type { PantryAiPair } from '../../domain/pantryMealRecords'
import type { Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { translators } from '../../frame/texts'
import { commitPantryMeal } from '../commitPantryMeal'
import { listMatchDetails, listMatchNotes, summarizeMatch } from './matchTexts'
import { buildMealRequest } from './mealRequest'
import { describePairInputs, matchLibrary, matchWithPairs, orderByMainIngredient } from './recipeMatches'

/**
 * The id is the length of the name, so names of equal length share one. That is fine where recipes
 * are compared as objects, but a test that relies on ids needs names of different lengths.
 */
const dish = (name: string, ...ingredients: string[]): Recipe => ({
  id: name.length,
  ...testRecipe(name, { ingredients }),
})
const names = (matches: { recipe: Recipe }[]) => matches.map(({ recipe }) => recipe.name)

test('complete recipes come first, then those that use most; aromatics alone come last', () => {
  const library = [
    dish('only aromatics', '香菜', '盐'),
    dish('lacks two', '番茄', '鸡蛋', '牛肉', '洋葱'),
    dish('lacks one', '番茄', '鸡蛋', '牛肉'),
    dish('complete', '番茄', '清水'),
    dish('only seasonings', '盐', '牛肉'),
    dish('chicken', '鸡腿', '牛肉'),
    dish('chicken and tomato', '鸡腿', '圣女果', '牛肉'),
  ]
  const atHome = ['番茄', '鸡蛋', '香菜', '盐', '鸡肉']
  const { matches, others } = matchLibrary(library, atHome)
  // 'only aromatics' leads because it lacks nothing and two of its foods are at home, against one
  // for 'complete'. The next two each use 番茄 and 鸡蛋, so the number of missing ingredients decides
  // between them.
  expect(names(matches)).toEqual(['only aromatics', 'complete', 'lacks one', 'lacks two'])

  const pairs: PantryAiPair[] = [
    { owned: '鸡肉', required: '鸡腿', preparation: 'prep' },
    { owned: '番茄', required: '圣女果' },
    { owned: '盐', required: '牛肉' },
  ]
  const byPairs = matchWithPairs(others, atHome, pairs)
  // Putting main ingredients first moves 'only aromatics' to the end and otherwise keeps the
  // order. 'chicken and tomato' is served by two pairs and 'chicken' by one. 'only seasonings'
  // stays out although a pair offers 盐 for its 牛肉.
  expect(names(orderByMainIngredient([...matches, ...byPairs]))).toEqual([
    'complete',
    'lacks one',
    'lacks two',
    'chicken and tomato',
    'chicken',
    'only aromatics',
  ])
  expect(matchLibrary(library, []).matches).toEqual([])
})

test('food at home serves a recipe under its other names, with nothing left to check', () => {
  const scrambledEggs = dish('番茄炒蛋', '番茄', 'egg', 'salt', '馬鈴薯')
  const [found] = matchLibrary([scrambledEggs], ['西红柿', '鸡蛋', 'Salt', 'Potatoes']).matches
  expect(found && listMatchNotes(translators.zh, found.match)).toEqual([])
})

test('pairs stand for their names and recipes in whatever order these come', () => {
  const [soup, salad] = [dish('soup', '番茄'), dish('salad', '黄瓜')]
  const inputs = describePairInputs(['番茄', '黄瓜'], [soup, salad])
  // The order of names and recipes is swapped and a view count is added, none of which can change
  // the pairs. The ids 4 and 5 give the recipes a fixed order inside the key.
  expect(describePairInputs(['黄瓜', '番茄'], [{ ...salad, viewCount: 3 }, soup])).toBe(inputs)
  // Same name and id as before but another ingredient, so the key has to differ.
  expect(describePairInputs(['番茄', '黄瓜'], [soup, dish('salad', '西瓜')])).not.toBe(inputs)
  expect(describePairInputs(['番茄'], [soup, salad])).not.toBe(inputs)
})

test('what a match shows is what the plan takes', async () => {
  await insertRecipe(dish('番茄鸡腿饺', '葱', '番茄', '鸡腿', '饺子皮', '紫苏', 'salt'))
  await insertPantryItemsIfMissing(
    ['葱', '西红柿', '鸡肉', '面粉', 'Salt'].map(canonicalName => ({ canonicalName, category: '' })),
  )
  const pairs: PantryAiPair[] = [
    { owned: '鸡肉', required: '鸡腿', preparation: 'prep' },
    { owned: '面粉', required: '饺子皮', preparation: 'make' },
  ]
  // Reads the recipe back from the database, so that the match carries the stored id that the
  // commit is compared with below.
  const [found] = matchWithPairs(await getAllRecipes(), ['Salt', '葱', '西红柿', '面粉', '鸡肉'], pairs)
  if (!found) throw new Error('The recipe was not found')
  // 西红柿 and Salt are the same food under other names and count as used; only 番茄 shows the home
  // name, as salt differs just in case. The two model pairs make the count of 2, of which the
  // first, 鸡腿, is named.
  expect(summarizeMatch(translators.zh, found.match)).toBe(
    '用到 葱、番茄（西红柿）、salt · 需确认 2：鸡腿 · 需补充：紫苏',
  )
  // Only the names of food at home are translated. Ingredients stay as the recipe writes them,
  // hence 番茄 beside Tomatoes.
  expect(listMatchDetails(translators.en, found.match)).toEqual([
    'Uses 葱, 番茄 (Tomatoes), salt',
    'Prep needed: use Chicken to prepare 鸡腿',
    'Make or get 饺子皮 (you can use Flour)',
    'To add: 紫苏',
  ])
  const request = buildMealRequest({ ...found, confirmationId: 'tap' }, '2025-03-04', 'lunch')
  // The model's pairs make the mode 'ai', and either a pair or a missing ingredient is enough to
  // set missingConfirmed.
  expect(request).toMatchObject({ matchMode: 'ai', missingConfirmed: true })
  expect(await commitPantryMeal(request)).toMatchObject({ recipeIds: [found.recipe.id], isFirstPlan: true })

  // With neither pairs nor missing food the same builder gives 'exact' and has nothing to confirm.
  const complete = { recipe: found.recipe, match: { used: ['番茄'], related: [], missing: [] } }
  expect(buildMealRequest({ ...complete, confirmationId: 'tap' }, '2025-03-04', 'lunch')).toMatchObject({
    matchMode: 'exact',
    missingConfirmed: false,
  })
})
