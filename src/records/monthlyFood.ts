import { distinctTexts } from '../domain/distinctTexts'
import { inferIngredientCategory, isWater, normalizeIngredientName } from '../domain/ingredientNames'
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

const MAX_PHOTOS = 24
const MAX_INGREDIENTS = 30

/** What dishes are named after. Among words of equal length the earlier one is found first. */
const DISH_NAME_INGREDIENT_KEYWORDS =
  '西兰花 胡萝卜 五花肉 鸡胸肉 牛油果 小米辣 西红柿 番茄 土豆 茄子 鸡蛋 鸡胸 鸡肉 猪肉 牛肉 羊肉 排骨 虾仁 虾 鱼 蟹 贝 豆腐 白菜 青菜 菠菜 生菜 黄瓜 冬瓜 南瓜 丝瓜 苦瓜 花菜 韭菜 木耳 香菇 豆芽 萝卜 洋葱 青椒 辣椒 苹果 香蕉 橙子 葡萄 草莓 西瓜 芒果 柠檬 米饭 大米 面条 面粉 馒头 燕麦 红豆 绿豆 牛奶 酸奶 奶酪 葱 姜 蒜 酱油 生抽 老抽 蚝油 料酒 花椒 盐 糖 醋 油 蛋 鸡 鸭 鹅 猪 牛 羊'.split(
    ' ',
  )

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

function extractIngredientsFromDishName(dishName: string): string[] {
  const words = DISH_NAME_INGREDIENT_KEYWORDS.filter(word => dishName.includes(word))
  const names: string[] = []
  for (const word of words.sort((a, b) => b.length - a.length)) {
    const name = normalizeIngredientName(word)
    if (!names.some(taken => taken.includes(name))) names.push(name)
  }
  return names
}

/** What went into the dish, seasonings and water left out. The dish's name tells it only where no recipe does. */
function getRecordIngredients(record: RecordOfMonth, recipe: RecipeOfMonth | undefined): string[] {
  const fromRecipe = distinctTexts(
    (recipe?.ingredients ?? []).map(({ name }) => normalizeIngredientName(name)),
  )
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
