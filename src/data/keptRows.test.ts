/*
 * Runs random writes, several at once, and checks after each round that the lists in memory equal
 * what the tables give when read afresh. The refreshers put each newly loaded list into `shown`,
 * and the writes call those refreshers before they finish. `shown` is also where the next writes
 * take their ids and categories from, so they mostly hit rows that exist.
 */
import { expect, test } from 'vitest'
import type { Plan } from '../domain/records'
import { testRecipe } from '../domain/testRecipes'
import { getAllCategories } from './categoryRows'
import { getAllCookRecords } from './cookRecordRows'
import { runDatabaseTransaction } from './database'
import { createListRefreshers, type DatabaseLists, LISTS_AT_START } from './databaseLists'
import { createDatabaseWrites } from './databaseWrites'
import { getAllPantryItems } from './pantryRows'
import { deletePlan, getAllPlans, replaceAllPlans } from './planRows'
import { deleteRecipe, getAllRecipes, getRecipePlanCounts, insertRecipe } from './recipeRows'
import { issueLocalDataReplacementConsent } from './replacementConsent'
import { getAllShoppingItems } from './shoppingRows'

/**
 * A round starts 1 to 4 writes, so each seed makes between 60 and 240 of them.
 */
const ROUNDS = 60

/** Always the same numbers, so that a failure comes again. */
function createChance(seed: number) {
  let state = seed
  const below = (limit: number): number => {
    // `Math.imul` keeps the low 32 bits, which a plain product would lose beyond 2 ** 53, and `>>>
    // 0` makes the state unsigned, so the quotient stays below 1. Seed 1 gives 1103527590, about
    // 0.257 of the range, and `below(4)` is then 1.
    state = (Math.imul(state, 1103515245) + 12345) >>> 0
    return Math.floor((state / 2 ** 32) * limit)
  }
  // An empty list gives undefined despite the cast, because `below(0)` is 0.
  const oneOf = <Value>(values: readonly Value[]): Value => values[below(values.length)] as Value
  return { below, oneOf }
}

/** The lists as the tables hold them now. */
async function readAll(): Promise<Partial<DatabaseLists>> {
  // Recipe rows don't carry their plan count, but the listed recipes do, so it is joined on here.
  const planCounts = await getRecipePlanCounts()
  return {
    recipes: (await getAllRecipes()).map(recipe => ({
      ...recipe,
      planCount: planCounts.get(recipe.id) ?? 0,
    })),
    plans: await getAllPlans(),
    cookRecords: await getAllCookRecords(),
    shoppingItems: await getAllShoppingItems(),
    pantryItems: await getAllPantryItems(),
    categories: await getAllCategories(),
  }
}

test.each([1, 2, 3])('after any writes the lists hold what the tables hold (%i)', async seed => {
  const { below, oneOf } = createChance(seed)
  // A copy, because the refreshers write into this object and the next seed needs the untouched
  // start.
  const shown = { ...LISTS_AT_START }
  const refreshers = createListRefreshers(changes => Object.assign(shown, changes))
  const writes = createDatabaseWrites({
    refreshers,
    trackDataMutation: async () => {},
    commitPantryMeal: () => Promise.reject(new Error('Not tried')),
  })
  await writes.clearAllData(issueLocalDataReplacementConsent('cloud_restore'))

  // Rare characters come after full-width ones, although their code units are smaller.
  const name = () => oneOf(['汤', '面', 'Pie', '（甜）', '𩽾𩾌', '饭']) + below(4)
  // Picked when a write starts; another write of the same round may delete that row first.
  const id = (list: 'recipes' | 'cookRecords' | 'shoppingItems' | 'pantryItems') =>
    oneOf<{ id: number } | undefined>(shown[list])?.id ?? 0
  // Nine days, like the 24 possible names, are few enough for writes to collide often.
  const date = () => `2025-01-0${1 + below(9)}`
  const recipe = () =>
    testRecipe(name(), {
      category: oneOf(shown.categories),
      // Looking for it takes a while, in which others write.
      image: oneOf([undefined, 'file:///old/Documents/recipe_images/gone.jpg']),
    })
  function plan(): Plan {
    const meal = () => Array.from({ length: below(3) }, () => ({ id: id('recipes'), name: '', category: '' }))
    const mealPlans = { lunch: { id: 'lunch', recipes: meal() }, dinner: { id: 'dinner', recipes: meal() } }
    // Id and date are drawn apart, as if the plan had been moved. With a stored plan of id
    // 2025-01-03 on 2025-01-05, adding one with the same id for 2025-01-07 makes `savePlan` look
    // for a free id.
    return { id: date(), date: date(), weekday: '', mealPlans }
  }
  const record = () => ({ date: date(), mealType: 'lunch', recipeName: name() })
  const toBuy = () => ({ text: '', canonicalName: name(), category: '', done: false, sortOrder: below(5) })
  const food = () => ({ canonicalName: name(), category: '其他' })

  // Functions, so that nothing runs or draws its values before a round picks it. An entry listed
  // twice is picked twice as often.
  const anyWrite: (() => Promise<unknown>)[] = [
    () => writes.addRecipe(recipe()),
    () => writes.addRecipe(recipe()),
    () => writes.updateRecipe(id('recipes'), { name: name() }),
    () => writes.deleteRecipe(id('recipes')),
    () => writes.recordRecipeView(id('recipes')).then(refreshers.refreshRecipes),
    () => writes.addPlan(plan()),
    () => writes.addPlan(plan()),
    () => writes.updatePlan(plan()),
    () => writes.deletePlan(date()),
    () => writes.recordPlan(date(), shown),
    () => writes.addCookRecord(record()),
    () => writes.updateCookRecord(id('cookRecords'), { date: date() }),
    () => writes.deleteCookRecord(id('cookRecords')),
    () => writes.addShoppingItemsBatch([toBuy(), toBuy()]),
    () => writes.updateShoppingItem(id('shoppingItems'), { sortOrder: below(5), done: true }),
    () => writes.clearShoppingDoneItems(),
    () => writes.addPantryItems([food(), food()]),
    () => writes.addOrUpdatePantryItem(food()),
    () => writes.editPantryItems([id('pantryItems')], { type: 'delete' }),
    () => writes.renameCategory(oneOf(shown.categories), name()),
    () => writes.removeCategory(oneOf(shown.categories)),
    () => writes.addCategory(name()),
    () => writes.saveMealSettings([{ id: oneOf(['lunch', 'tea', 'dinner']), name: '', enabled: true }]),
    // A restore that fails half way.
    () =>
      runDatabaseTransaction(async () => {
        await replaceAllPlans([plan()], { withinTransaction: true })
        await insertRecipe(recipe())
        // Comes after both writes, so a list that was read in the middle would hold a plan and a
        // recipe that the tables don't keep.
        throw new Error('The restore failed')
      }),
    // Others write past the lists and load them afterwards.
    () => deleteRecipe(id('recipes')).then(refreshers.refreshAll),
    () =>
      deletePlan(date()).then(() => Promise.all([refreshers.refreshPlans(), refreshers.refreshRecipes()])),
  ]

  for (let round = 0; round < ROUNDS; round++) {
    // Some at the same time, some of them refused.
    await Promise.allSettled(Array.from({ length: 1 + below(4) }, () => oneOf(anyWrite)()))
    // `shown` may hold more lists than `readAll` reads, which `toMatchObject` allows; arrays must
    // still agree in length and order.
    expect(shown).toMatchObject(await readAll())
  }
})
