import { AMOUNT_UNIT, parseIngredientTextLine } from './ingredientLines'
import {
  inferIngredientCategory,
  inferRecipeIngredientCategory,
  normalizeIngredientName,
} from './ingredientNames'
import { INGREDIENT_CATEGORY_ORDER, type RecipeIngredient } from './records'

/** Lists by category, the categories in the order in which their first entry came. */
export type CategoryGroups<Entry> = Record<string, Entry[]>

export interface RecipeOfIngredient {
  id: number
  name: string
}

/** One ingredient of several recipes: its name, the line to show and the recipes that use it. */
export interface MergedIngredient {
  name: string
  text: string
  recipes: RecipeOfIngredient[]
}

export interface IngredientOfRecipe {
  item: RecipeIngredient
  recipeId: number
  recipeName: string
}

const NO_AMOUNT = '适量'
const FUZZY_AMOUNT = /^(适量|少许|少量|一小|一点|若干)$/
/** Whatever the unit is: 1棵 and 1棵 make 2棵. */
const COUNTED_AMOUNT = /^(\d+(?:\.\d+)?)\s*(\p{L}*)$/u
const NUMBERS_IN_WORDS: Record<string, number> = {
  ...{ '1/2': 0.5, '½': 0.5 },
  ...{ 半: 0.5, 一: 1, 二: 2, 两: 2, 三: 3, 四: 4, 五: 5, 六: 6, 七: 7, 八: 8, 九: 9, 十: 10 },
}
/** Only with a unit that is known, as 一些 and 三四个 count nothing. */
const AMOUNT_IN_WORDS = new RegExp(
  `^(${Object.keys(NUMBERS_IN_WORDS).join('|')})\\s*(${AMOUNT_UNIT}|棵)$`,
  'i',
)

interface ParsedAmount {
  num: number
  unit: string
  isFuzzy: boolean
  isInWords: boolean
}

function parseAmount(text: string): ParsedAmount | undefined {
  if (FUZZY_AMOUNT.test(text)) return { num: 0, unit: NO_AMOUNT, isFuzzy: true, isInWords: false }
  const [, num, unit] = COUNTED_AMOUNT.exec(text) ?? AMOUNT_IN_WORDS.exec(text) ?? []
  if (num === undefined) return undefined
  const inWords = NUMBERS_IN_WORDS[num]
  return {
    num: inWords ?? Number(num),
    unit: nameUnit(unit || '个'),
    isFuzzy: false,
    isInWords: inWords !== undefined,
  }
}

/** As it follows the number: 2克, 2ml, 2 oz. */
function nameUnit(unit: string): string {
  const isWord = /^(?!m?l$)[a-z]+$/i.test(unit)
  return { g: '克', kg: '千克' }[unit.toLowerCase()] ?? (isWord ? ` ${unit}` : unit)
}

/**
 * Sums by unit first, then the amounts that can't be added, each once. A vague amount beside a real one says nothing.
 * 半斤 stays as it is written unless there is another 半斤 or 一斤 to add it to.
 */
function mergeAmounts(texts: string[]): string[] {
  const amounts = texts.map(text => ({ text: text.trim(), amount: parseAmount(text.trim()) }))
  const staysInWords = ({ unit, isInWords }: ParsedAmount) =>
    isInWords && amounts.filter(({ amount }) => amount?.isInWords && amount.unit === unit).length === 1
  const totals = new Map<string, number>()
  const unreadable = new Set<string>()
  for (const { text, amount } of amounts) {
    if (!amount || staysInWords(amount)) unreadable.add(text)
    else if (!amount.isFuzzy) totals.set(amount.unit, (totals.get(amount.unit) ?? 0) + amount.num)
  }
  unreadable.delete('')
  const sums = [...totals].filter(([, total]) => total > 0).map(([unit, total]) => formatTotal(total) + unit)
  const merged = [...sums, ...unreadable]
  return merged.length ? merged : [NO_AMOUNT]
}

/** Twelve digits: 0.1 and 0.2 make 0.3, not 0.30000000000000004. */
function formatTotal(total: number): string {
  return String(Number(total.toPrecision(12)))
}

interface NamedAmount {
  name: string
  amount: string
  recipe?: RecipeOfIngredient
}

/** One entry for each canonical name, shown under the name that came first. */
function mergeByName(items: NamedAmount[]): MergedIngredient[] {
  const entries = new Map<string, { name: string; amounts: string[]; recipes: Map<number, string> }>()
  for (const { name, amount, recipe } of items) {
    const displayName = name.trim()
    if (!displayName) continue
    const key = normalizeIngredientName(displayName)
    const entry = entries.get(key) ?? { name: displayName, amounts: [], recipes: new Map<number, string>() }
    entries.set(key, entry)
    entry.amounts.push(amount)
    if (recipe) entry.recipes.set(recipe.id, recipe.name)
  }
  return [...entries.values()].map(({ name, amounts, recipes }) => ({
    name,
    text: `${name} ${mergeAmounts(amounts).join('、')}`,
    recipes: [...recipes].map(([id, recipeName]) => ({ id, name: recipeName })),
  }))
}

export function groupByCategory<Item, Entry>(
  items: Item[],
  categoryOf: (item: Item) => string,
  entryOf: (item: Item) => Entry,
): CategoryGroups<Entry> {
  const groups = new Map<string, Entry[]>()
  for (const item of items) {
    const category = categoryOf(item)
    const group = groups.get(category) ?? []
    groups.set(category, group)
    group.push(entryOf(item))
  }
  return Object.fromEntries(groups)
}

/** The groups as screens list them: the ten categories in their order, then any other that recipes brought. */
export function inDisplayOrder<Entry>(groups: CategoryGroups<Entry>): [category: string, entries: Entry[]][] {
  const known: readonly string[] = INGREDIENT_CATEGORY_ORDER
  const placeOf = (category: string) => known.indexOf(category) + 1 || known.length + 1
  return Object.entries(groups)
    .filter(([, entries]) => entries.length)
    .sort(([a], [b]) => placeOf(a) - placeOf(b))
}

/** Merges the ingredients of one recipe, or of several whose origin doesn't matter. */
export function mergeRecipeIngredientsLocal(ingredients: RecipeIngredient[]): CategoryGroups<string> {
  return groupByCategory(mergeByName(ingredients), inferRecipeIngredientCategory, ({ text }) => text)
}

/** Merges the ingredients of several recipes and remembers which recipes use each. */
export function mergeIngredientsLocalWithRecipes(
  items: IngredientOfRecipe[],
): CategoryGroups<MergedIngredient> {
  const ingredients = items.map(({ item, recipeId, recipeName }) => ({
    ...item,
    recipe: { id: recipeId, name: recipeName },
  }))
  return groupByCategory(mergeByName(ingredients), inferRecipeIngredientCategory, merged => merged)
}

/** Merges plain ingredient lines. */
export function mergeIngredientsLocal(lines: string[]): CategoryGroups<string> {
  const groups = groupByCategory(
    preprocessRawIngredients(lines),
    line => inferIngredientCategory(parseIngredientTextLine(line).name),
    line => line,
  )
  return postProcessDeduplicate(groups)
}

function preprocessRawIngredients(lines: string[]): string[] {
  return mergeByName(lines.map(parseIngredientTextLine)).map(({ text }) => text)
}

/** Reads the merged lines once more. A list of amounts then counts as part of the name. */
function postProcessDeduplicate(groups: CategoryGroups<string>): CategoryGroups<string> {
  return Object.fromEntries(
    Object.entries(groups).map(([category, lines]) => [category, preprocessRawIngredients(lines)]),
  )
}
