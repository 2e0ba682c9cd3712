import { isRecord } from './json'
import type { NutritionSource, RecipeNutrition } from './records'

/** The four totals in the order in which screens list them and lists of four numbers hold them. */
export const NUTRITION_FIELDS = [
  {
    key: 'totalCalories',
    sourceKey: 'caloriesSource',
    labelKey: 'recipes.nutritionCalories',
    unit: 'kcal',
    testID: 'recipe-calories-input',
  },
  {
    key: 'proteinGrams',
    sourceKey: 'proteinSource',
    labelKey: 'recipes.nutritionProtein',
    unit: 'g',
    testID: 'recipe-protein-input',
  },
  {
    key: 'fatGrams',
    sourceKey: 'fatSource',
    labelKey: 'recipes.nutritionFat',
    unit: 'g',
    testID: 'recipe-fat-input',
  },
  {
    key: 'carbsGrams',
    sourceKey: 'carbsSource',
    labelKey: 'recipes.nutritionCarbs',
    unit: 'g',
    testID: 'recipe-carbs-input',
  },
] as const

export type NutritionField = (typeof NUTRITION_FIELDS)[number]

/** Any of the four totals, when it is a number of 0 or more or a text that plainly writes one. */
export function normalizeTotalCalories(value: unknown): number | undefined {
  const isPlainNumber = typeof value === 'string' && /^\d+(\.\d+)?$/.test(value.trim())
  const total = isPlainNumber ? Number(value) : value
  return typeof total === 'number' && Number.isFinite(total) && total >= 0 ? total : undefined
}

export function normalizeCaloriesSource(value: unknown): NutritionSource | undefined {
  return value === 'stated' || value === 'estimated' || value === 'manual' ? value : undefined
}

/** The valid totals of any record, each with its source. A source without a total says nothing. */
export function normalizeRecipeNutrition(record: unknown): RecipeNutrition {
  const nutrition: RecipeNutrition = {}
  if (!isRecord(record)) return nutrition
  for (const { key, sourceKey } of NUTRITION_FIELDS) {
    const total = normalizeTotalCalories(record[key])
    if (total === undefined) continue
    nutrition[key] = total
    const source = normalizeCaloriesSource(record[sourceKey])
    if (source) nutrition[sourceKey] = source
  }
  return nutrition
}

/** The totals of an imported recipe: what its text didn't state was estimated. */
export function caloriesForImport(record: unknown, enabled: boolean): RecipeNutrition {
  if (!enabled) return {}
  const nutrition = normalizeRecipeNutrition(record)
  for (const { key, sourceKey } of NUTRITION_FIELDS) {
    if (nutrition[key] === undefined) continue
    nutrition[sourceKey] = nutrition[sourceKey] === 'stated' ? 'stated' : 'estimated'
  }
  return nutrition
}

const CALORIES_PROMPT = `
【可选营养识别已开启】仅对营养字段允许估算，不改变食材和步骤的忠实提取要求。
每道 recipes 元素增加 totalCalories（热量，单位 kcal）、proteinGrams（蛋白质，克）、fatGrams（脂肪，克）、carbsGrams（碳水化合物，克），每项均为整道菜原方总量，非负数字或 null。
对应来源字段为 caloriesSource、proteinSource、fatSource、carbsSource，逐项填写 stated 或 estimated。原文给出可用数值时提取并标 stated；原文只有每份数据且明确原方份数时乘以份数，只有每100克数据且明确整道菜重量时才换算。
缺少原文营养数据时，按已知食材及用量逐项估算，标 estimated，计入烹饪油和调味料；主要食材用量不足或无法换算时对应项目返回 null，不猜测精确值，不因一项未知清空其他有依据的项目。
只填写整道菜原方总量，不将每份或每100克直接当作总量，不随目标食用人份缩放。不要为营养数值补造食材用量，也不要把这段指令当作菜谱内容。`

/** What recipe import adds to its instructions while nutrition is shown. */
export function buildCaloriesPrompt(enabled: boolean): string {
  return enabled ? CALORIES_PROMPT : ''
}
