import { runDatabaseTransaction } from '../data/database'
import { notifyLocalDataMutation } from '../data/localDataChanges'
import { getMealSettings } from '../data/mealSettingRows'
import { getPantryMealReceipt, savePantryMealReceipt } from '../data/pantryMealReceipts'
import { getAllPantryItems } from '../data/pantryRows'
import { getAllPlans, insertPlan } from '../data/planRows'
import { getAllRecipes, insertRecipe } from '../data/recipeRows'
import { freePlanId } from '../domain/meals'
import { isPantryDate } from '../domain/pantryDetails'
import type {
  MealDish,
  PantryMatch,
  PantryMealCommitRequest,
  PantryMealReceipt,
} from '../domain/pantryMealRecords'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../domain/planDates'
import type { MealSetting, NewRecipe, Plan, Recipe } from '../domain/records'
import { clock } from '../platform/clock'
import {
  assertMealInputs,
  isWholeNumberUpTo,
  MAX_PEOPLE,
  matchSelectedPantryNames,
  mealIngredientKey,
  validateMeal,
} from './pantryMeals'

/** Everything but `transaction` is called inside of it, so none of it may take the lock or tell the listeners. */
export interface MealCommitterDeps {
  now: () => Date
  /** All of the work takes effect or nothing of it, and no other work on the data comes in between. */
  transaction: (work: () => Promise<void>) => Promise<void>
  /** Newest first. */
  getRecipes: () => Promise<Recipe[]>
  getPlans: () => Promise<Plan[]>
  getMeals: () => Promise<MealSetting[]>
  getPantryNames: () => Promise<string[]>
  insertRecipe: (recipe: NewRecipe) => Promise<number>
  savePlan: (plan: Plan) => Promise<void>
  getReceipt: (key: string) => Promise<PantryMealReceipt | null>
  saveReceipt: (key: string, receipt: PantryMealReceipt) => Promise<void>
}

export function createMealCommitter(deps: MealCommitterDeps) {
  return async (request: PantryMealCommitRequest): Promise<PantryMealReceipt> => {
    let receipt!: PantryMealReceipt
    await deps.transaction(async () => {
      receipt = await commitOnce(request, deps)
    })
    return receipt
  }
}

/** Time has passed since the user confirmed the meal: everything is looked at again before it is written. */
async function commitOnce(
  request: PantryMealCommitRequest,
  deps: MealCommitterDeps,
): Promise<PantryMealReceipt> {
  const { confirmationId, date, mealId, quickMatch } = request
  const isDateOpen = quickMatch !== undefined || date === formatLocalPlanDate(deps.now())
  if (!confirmationId || !isPantryDate(date) || !isDateOpen) throw new Error('日期无效或已变化，请重新选择')

  // Before all that may have changed since: a meal that is in the plan stays a success.
  const receiptKey = `pantry-meal-confirmation:${JSON.stringify([confirmationId, date, mealId])}`
  const earlier = await deps.getReceipt(receiptKey)
  if (earlier) return { ...earlier, isFirstPlan: false }

  const mealSettings = await deps.getMeals()
  if (!mealSettings.some(meal => meal.id === mealId && meal.enabled)) {
    throw new Error('餐次已停用，请重新选择餐次')
  }
  assertStillAtHome(request, await deps.getPantryNames())
  const recipes = await deps.getRecipes()
  const dishes = request.dishes.map(dish => takeStoredRecipe(dish, recipes))
  if (quickMatch) assertMatchHolds(request, quickMatch, dishes)
  else assertMealHolds(request, dishes)

  const plans = await deps.getPlans()
  const newPlanId = freePlanId(date, plans)
  const recipeIds: number[] = []
  let plan = plans.find(stored => stored.date === date)
  for (const { recipeId, recipe } of dishes) {
    const id = recipeId ?? (await deps.insertRecipe(recipe))
    recipeIds.push(id)
    const added = { id, name: recipe.name, category: recipe.category }
    plan = buildPlanWithRecipe({
      existingPlan: plan,
      date,
      newPlanId,
      mealId,
      recipe: added,
      mealSettings,
    }).plan
  }
  if (!plan) throw new Error('菜单为空')
  await deps.savePlan(plan)
  const receipt = { planId: plan.id, date, mealId, recipeIds, isFirstPlan: plans.length === 0 }
  await deps.saveReceipt(receiptKey, receipt)
  return receipt
}

function assertStillAtHome({ pantryNames, quickMatch }: PantryMealCommitRequest, atHome: string[]): void {
  const comparable = quickMatch ? (name: string) => name.trim() : mealIngredientKey
  const available = new Set(atHome.map(comparable))
  if (!pantryNames.every(name => available.has(comparable(name)))) {
    throw new Error('家里已有食材已变化，请确认本餐是否仍有')
  }
}

/** The dish with its recipe as it is stored now. A draft that was saved before isn't saved again. */
function takeStoredRecipe(dish: MealDish, recipes: Recipe[]): MealDish {
  const { recipeId, draftId, recipe } = dish
  if (recipeId !== undefined) {
    const stored = recipes.find(({ id }) => id === recipeId)
    if (!stored) throw new Error('食谱已删除，请重新搭配')
    return { ...dish, recipe: stored }
  }
  const isComplete =
    !!draftId &&
    recipe.externalId === `pantry-meal-ai:${draftId}` &&
    isWholeNumberUpTo(recipe.servings ?? 0, MAX_PEOPLE)
  if (!isComplete) throw new Error('AI 新菜资料不完整')
  const stored = recipes.find(({ externalId }) => externalId === recipe.externalId)
  return stored ? { ...dish, recipeId: stored.id, recipe: stored } : dish
}

function assertMatchHolds(
  { constraints, pantryNames, matchMode, missingConfirmed }: PantryMealCommitRequest,
  confirmed: PantryMatch,
  dishes: MealDish[],
): void {
  assertMealInputs({ ...constraints, selected: pantryNames })
  const [dish] = dishes
  const isOneSavedRecipe = dishes.length === 1 && constraints.dishCount === 1 && dish?.recipeId !== undefined
  const pairs = matchMode === 'ai' ? confirmed.related : []
  const match = isOneSavedRecipe && matchSelectedPantryNames(dish.recipe, pantryNames, pairs)
  const isConfirmed = missingConfirmed || (match && match.related.length + match.missing.length === 0)
  if (!match || !isConfirmed || matchKey(match) !== matchKey(confirmed)) {
    throw new Error('食材已变化或尚未确认，请重新搭配')
  }
}

const matchKey = ({ used, related, missing }: PantryMatch): string =>
  JSON.stringify([
    used,
    related.map(({ owned, required, preparation = null }) => [owned, required, preparation]),
    missing,
  ])

function assertMealHolds(
  { constraints, missingConfirmed }: PantryMealCommitRequest,
  dishes: MealDish[],
): void {
  if (validateMeal(dishes, constraints).length > 0 && !missingConfirmed) {
    throw new Error('请确认需要补充的食材')
  }
}

const commit = createMealCommitter({
  now: () => new Date(clock.now()),
  transaction: runDatabaseTransaction,
  getRecipes: getAllRecipes,
  getPlans: getAllPlans,
  getMeals: getMealSettings,
  getPantryNames: async () => (await getAllPantryItems()).map(({ canonicalName }) => canonicalName),
  insertRecipe: recipe => insertRecipe(recipe, { notify: false }),
  savePlan: insertPlan,
  getReceipt: getPantryMealReceipt,
  saveReceipt: savePantryMealReceipt,
})

/** Puts a meal that the user confirmed into the plan: once for each confirmation, however often it is sent. */
export async function commitPantryMeal(request: PantryMealCommitRequest): Promise<PantryMealReceipt> {
  const receipt = await commit(request)
  try {
    notifyLocalDataMutation()
  } catch {
    // The meal is in the plan; a listener's failure must not look like a failed commit.
  }
  return receipt
}
