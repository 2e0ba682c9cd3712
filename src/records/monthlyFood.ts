import { distinctTexts } from '../domain/distinctTexts'
import { FOODS, isWater, storedName } from '../domain/foods'
import { inferIngredientCategory } from '../domain/ingredientCategories'
import { createNameComparer } from '../domain/nameOrder'
import type { CookRecord, IngredientCategory, Recipe } from '../domain/records'

export interface MonthlyFoodPhoto {
  /** The record's id and the photo's place in it: "17-0". */
  id: string
  recordId: number
  uri: string
  ingredients: string[]
}

export interface MonthlyIngredientStat {
  name: string
  /** How many of the month's records used it. */
  count: number
  category: IngredientCategory
  /** Of all the month's photos, also of those beyond the listed ones. */
  photoIds: string[]
}

export interface MonthlyFoodStats {
  photos: MonthlyFoodPhoto[]
  ingredients: MonthlyIngredientStat[]
  /** All of the month's ingredients, not only the listed ones. */
  ingredientTotal: number
}

type RecordOfMonth = Pick<CookRecord, 'id' | 'recipeId' | 'recipeName' | 'image' | 'images'>
type RecipeOfMonth = Pick<Recipe, 'id' | 'name' | 'ingredients'>

/** The longest first: 鸡蛋 is no 鸡. */
const FOOD_NAMES = FOODS.flatMap(({ names, hant }) => [...names, ...hant]).sort((a, b) => b.length - a.length)

const MAX_PHOTOS = 24
const MAX_INGREDIENTS = 30

function recipeNameKey(name: string | undefined): string {
  return (name ?? '').trim().toLowerCase()
}

/** Finds the recipe of a record by its id, or else by the dish's name. */
function createRecipeFinder(recipes: RecipeOfMonth[]) {
  const byId = new Map(recipes.map(recipe => [recipe.id, recipe]))
  // Reversed, so that of recipes with one name the first stays.
  const byName = new Map([...recipes].reverse().map(recipe => [recipeNameKey(recipe.name), recipe]))
  byName.delete('')
  return ({ recipeId, recipeName }: RecordOfMonth) =>
    (recipeId ? byId.get(recipeId) : undefined) ?? byName.get(recipeNameKey(recipeName))
}

/** The foods that a dish is named after: 番茄 and 蛋 of 番茄炒蛋. */
function extractIngredientsFromDishName(dishName: string): string[] {
  const names: string[] = []
  let rest = dishName
  for (const word of FOOD_NAMES) {
    if (!rest.includes(word)) continue
    rest = rest.replaceAll(word, ' ')
    names.push(storedName(word))
  }
  return names
}

/** What went into the dish, seasonings and water left out. The dish's name tells it only where no recipe does. */
function getRecordIngredients(record: RecordOfMonth, recipe: RecipeOfMonth | undefined): string[] {
  const fromRecipe = distinctTexts((recipe?.ingredients ?? []).map(({ name }) => storedName(name)))
  const names = fromRecipe.length ? fromRecipe : extractIngredientsFromDishName(record.recipeName ?? '')
  return names.filter(name => inferIngredientCategory(name) !== '调料' && !isWater(name))
}

function getRecordImages({ image, images }: RecordOfMonth): string[] {
  const listed = distinctTexts(images ?? [])
  return listed.length ? listed : distinctTexts([image])
}

/**
 * A month of cooking in photos and ingredients. Photos come in the order of the records. `nameFood` says what the
 * reader calls an ingredient.
 */
export function buildMonthlyFoodStats(
  records: RecordOfMonth[],
  recipes: RecipeOfMonth[],
  nameFood = (name: string) => name,
): MonthlyFoodStats {
  const findRecipe = createRecipeFinder(recipes)
  const photos: MonthlyFoodPhoto[] = []
  const stats = new Map<string, MonthlyIngredientStat>()
  for (const record of records) {
    const ingredients = distinctTexts(getRecordIngredients(record, findRecipe(record)).map(nameFood))
    const recordPhotos = getRecordImages(record).map((uri, index) => ({
      id: `${record.id}-${index}`,
      recordId: record.id,
      uri,
      ingredients,
    }))
    photos.push(...recordPhotos)
    for (const name of ingredients) {
      const stat = stats.get(name) ?? {
        name,
        count: 0,
        category: inferIngredientCategory(name),
        photoIds: [],
      }
      stats.set(name, stat)
      stat.count += 1
      stat.photoIds.push(...recordPhotos.map(({ id }) => id))
    }
  }
  const compareNames = createNameComparer('zh-Hans-CN')
  const ranked = [...stats.values()].sort((a, b) => b.count - a.count || compareNames(a.name, b.name))
  return {
    photos: photos.slice(0, MAX_PHOTOS),
    ingredients: ranked.slice(0, MAX_INGREDIENTS),
    ingredientTotal: ranked.length,
  }
}
