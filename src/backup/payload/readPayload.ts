/*
 * Turns backup text, or a document already parsed, into a payload or into a code that says why it
 * cannot be used. The format is checked first, then the version, then the shape of the members,
 * and only a document that passes all three is copied into a new payload. Files below version 4
 * have their own checks for recipes and shopping items, because there ingredients are lines of
 * text and items need no canonical name. The last step brings both to the current form.
 */
import { normalizeNameInRecipe } from '../../domain/foods'
import { convertLegacyRecipeIngredients, parseIngredientTextLine } from '../../domain/ingredientLines'
import { isRecord, listOf } from '../../domain/json'
import { isPantryDate, isPantryQuantity, PANTRY_STORAGE_OPTIONS } from '../../domain/pantryDetails'
import type { RecipeIngredient } from '../../domain/records'
import {
  type BackupParseResult,
  type BackupPayload,
  type ExportedRecipe,
  type ExportedShoppingItem,
  QUORVEL_FORMAT,
  QUORVEL_SUPPORTED_VERSIONS,
} from './backupPayload'
import type { BackupAppSettings } from './localDataSnapshot'

type Members = Record<string, unknown>

/** Reads a backup of any version. Never fails: the code says what is wrong with the text. */
export function parseQuorvelFileContents(text: string): BackupParseResult {
  // The reading is inside the try as well, so an exception thrown there also ends as a result and
  // not as a rejection for the caller.
  try {
    return readQuorvelDocument(JSON.parse(text))
  } catch {
    return { ok: false, code: 'INVALID_JSON' }
  }
}

export function readQuorvelDocument(document: unknown): BackupParseResult {
  if (!isRecord(document) || document.format !== QUORVEL_FORMAT) return { ok: false, code: 'INVALID_FORMAT' }
  const { version } = document
  // The type is tested first, so a version written as the text "4" is refused like an unknown one.
  if (typeof version !== 'number' || !QUORVEL_SUPPORTED_VERSIONS.includes(version)) {
    return { ok: false, code: 'UNSUPPORTED_VERSION' }
  }
  if (!isPayload(document, version)) return { ok: false, code: 'INVALID_FORMAT' }

  // Only the members picked here reach the payload; others in the file are dropped. An absent list
  // adds no key at all, while an empty one is truthy and stays. The version remains that of the
  // file, even though the recipes and names are converted.
  const { exportedAt, recipes, plans, shoppingItems, cookRecords, pantryItems, appSettings } = document
  return {
    ok: true,
    payload: {
      format: QUORVEL_FORMAT,
      version,
      exportedAt: isText(exportedAt) ? exportedAt : new Date().toISOString(),
      recipes: recipes.map(withIngredients),
      ...(plans && { plans }),
      ...(shoppingItems && { shoppingItems: shoppingItems.map(item => withCanonicalName(item, version)) }),
      ...(cookRecords && { cookRecords }),
      ...(pantryItems && { pantryItems }),
      ...(appSettings && { appSettings }),
    },
  }
}

/** Null is no way to leave a member out. */
function isPayload(document: Members, version: number): document is Members & BackupPayload {
  // Version 3 takes the earlier checks, version 4 the current ones. withCanonicalName draws the
  // same line, so the two must change together.
  const isEarlier = version < 4
  const isMissingOr = (name: keyof BackupPayload, check: (value: unknown) => boolean) =>
    document[name] === undefined || check(document[name])
  // Recipes are the one member that has to be there: without them the list check gets undefined
  // and fails.
  return (
    (isEarlier ? areEarlierRecipes : areRecipes)(document.recipes) &&
    isMissingOr('plans', arePlans) &&
    isMissingOr('shoppingItems', isEarlier ? areEarlierShoppingItems : areShoppingItems) &&
    isMissingOr('appSettings', isValidAppSettings) &&
    isMissingOr('cookRecords', areCookRecords) &&
    isMissingOr('pantryItems', arePantryItems)
  )
}

const isText = (value: unknown): value is string => typeof value === 'string'
/**
 * Only the type counts, so an empty text passes.
 */
const hasTexts = (members: Members, ...names: string[]): boolean => names.every(name => isText(members[name]))

/**
 * One bad element refuses the whole list, and with it the backup. An empty list passes.
 */
const isListOf =
  (isElement: (members: Members) => boolean) =>
  (value: unknown): boolean =>
    Array.isArray(value) && value.every(element => isRecord(element) && isElement(element))

const areIngredients = isListOf(ingredient => hasTexts(ingredient, 'name', 'amount'))
const areRecipes = isListOf(recipe => hasTexts(recipe, 'name') && areIngredients(recipe.ingredients))
/** They hold each ingredient as one line. */
const areEarlierRecipes = isListOf(
  recipe => hasTexts(recipe, 'name') && listOf(recipe.ingredients).every(isText),
)

/**
 * The test for null is needed because typeof null is 'object' too. What mealPlans holds is not
 * looked at.
 */
const arePlans = isListOf(
  plan =>
    hasTexts(plan, 'id', 'date', 'weekday') && typeof plan.mealPlans === 'object' && plan.mealPlans !== null,
)

/**
 * No canonicalName is asked for, since withCanonicalName takes the name from the text.
 */
const areEarlierShoppingItems = isListOf(item => hasTexts(item, 'text', 'category'))
/**
 * A name of nothing but spaces is refused as well.
 */
const areShoppingItems = isListOf(
  ({ canonicalName, ...item }) =>
    hasTexts(item, 'text', 'category') && isText(canonicalName) && canonicalName.trim() !== '',
)

const areCookRecords = isListOf(
  ({ recipeIndex, ...record }) =>
    hasTexts(record, 'date', 'mealType', 'recipeName', 'createdAt', 'updatedAt') &&
    (recipeIndex === undefined || typeof recipeIndex === 'number'),
)

const isMissingOrDate = (value: unknown): boolean =>
  value === undefined || (isText(value) && isPantryDate(value))
/**
 * The optional details may be absent, but one that is present and wrong refuses the backup.
 */
const arePantryItems = isListOf(
  ({ quantity, storage, purchasedOn, expiresOn, expiryEstimated, ...item }) =>
    hasTexts(item, 'canonicalName', 'category', 'createdAt', 'updatedAt') &&
    (quantity === undefined || isPantryQuantity(quantity)) &&
    (storage === undefined || PANTRY_STORAGE_OPTIONS.some(option => option === storage)) &&
    isMissingOrDate(purchasedOn) &&
    isMissingOrDate(expiresOn) &&
    (expiryEstimated === undefined || typeof expiryEstimated === 'boolean'),
)

/** Which languages, themes and styles there are, is for the import to know. */
export function isValidAppSettings(value: unknown): value is BackupAppSettings {
  if (!isRecord(value)) return false
  const { kitchenProfile, curatedRecipeVisibility, curatedRecipeSortMode } = value
  return (
    (kitchenProfile === undefined || isKitchenProfile(kitchenProfile)) &&
    (curatedRecipeVisibility === undefined || isCuratedVisibility(curatedRecipeVisibility)) &&
    [undefined, 'default', 'random'].some(mode => mode === curatedRecipeSortMode) &&
    [value.mealSettings, value.categories, value.tags].every(Array.isArray) &&
    hasTexts(value, 'language', 'theme')
  )
}

/**
 * avatarUri has to be present, as null or as text; leaving it out fails.
 */
const isKitchenProfile = (value: unknown): boolean =>
  isRecord(value) && isText(value.name) && (value.avatarUri === null || isText(value.avatarUri))

const isCuratedVisibility = (value: unknown): boolean =>
  isRecord(value) &&
  typeof value.showEntry === 'boolean' &&
  typeof value.hideAddedRecipes === 'boolean' &&
  Array.isArray(value.hiddenPackIds) &&
  value.hiddenPackIds.every(isText)

const withIngredients = (recipe: ExportedRecipe): ExportedRecipe => ({
  ...recipe,
  ingredients: convertLegacyRecipeIngredients(listOf(recipe.ingredients) as (string | RecipeIngredient)[]),
})

/** The names in files of earlier versions may be ones that the app no longer uses. */
function withCanonicalName(item: ExportedShoppingItem, version: number): ExportedShoppingItem {
  // For version 3 the name is parsed from the text even if the item carries a canonicalName, which
  // was never checked. From version 4 on, the item's own name is used.
  const name = version < 4 ? parseIngredientTextLine(item.text).name : item.canonicalName
  return { ...item, canonicalName: normalizeNameInRecipe(name) }
}
