import { mergeAmounts } from './amountSums'
import { readFruit } from './amounts'
import { foodKey, ignoreCaseAndNumber, withoutNotes } from './foods'
import { inferRecipeIngredientCategory } from './ingredientCategories'
import { INGREDIENT_CATEGORY_ORDER, type RecipeIngredient } from './records'
import { type AmountLanguage, languageBeside } from './units'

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

interface NamedAmount {
  name: string
  amount: string
  recipe?: RecipeOfIngredient
}

/**
 * Of two names that were written: the one in the reader's script, 土豆 rather than 土豆（去皮）, or else the first. The
 * flour for a pastry and that for its filling are just flour.
 */
function betterName(first: string, other: string, reader?: AmountLanguage): string {
  const isForReader = (name: string) => /\p{Script=Han}/u.test(name) === (reader !== 'en')
  if (isForReader(first) !== isForReader(other)) return isForReader(other) ? other : first
  const withoutGroup = withoutNotes(first)
  if (first !== other && withoutGroup === withoutNotes(other)) return withoutGroup
  const plain = ignoreCaseAndNumber(other)
  return first.toLowerCase().includes(plain) && ignoreCaseAndNumber(first) !== plain ? other : first
}

/** One entry for each food, whatever the recipes call it. */
function mergeByName(
  items: NamedAmount[],
  reader: AmountLanguage | undefined,
  keyOf?: (name: string) => string,
): MergedIngredient[] {
  const entries = new Map<string, { name: string; amounts: string[]; recipes: Map<number, string> }>()
  for (const item of items) {
    // Whoever buys for "Juice of 1 lime" twice needs two limes. Its cook reads it as it is written.
    const { name, amount } = (keyOf ? undefined : readFruit(item)) ?? item
    // A list needs no "for the filling".
    const displayName = (keyOf ? name : name.replace(/, (?:for|to) .*$/i, '')).trim()
    if (!displayName) continue
    const key = (keyOf ?? foodKey)(displayName).toLowerCase()
    const entry = entries.get(key) ?? { name: displayName, amounts: [], recipes: new Map<number, string>() }
    entries.set(key, entry)
    entry.name = betterName(entry.name, displayName, reader)
    entry.amounts.push(amount)
    if (item.recipe) entry.recipes.set(item.recipe.id, item.recipe.name)
  }
  return [...entries.values()].map(({ name, amounts, recipes }) => ({
    name,
    text: `${name} ${mergeAmounts(amounts, languageBeside(name, reader), keyOf ? undefined : name)}`.trim(),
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

/**
 * Merges the ingredients of several recipes whose origin doesn't matter, or by a key of its own those of one, whose cook
 * tells apart what is one food in the shop.
 */
export function mergeRecipeIngredientsLocal(
  ingredients: RecipeIngredient[],
  reader?: AmountLanguage,
  keyOf?: (name: string) => string,
): CategoryGroups<string> {
  const merged = mergeByName(ingredients, reader, keyOf)
  return groupByCategory(merged, inferRecipeIngredientCategory, ({ text }) => text)
}

/** Merges the ingredients of several recipes and remembers which recipes use each. */
export function mergeIngredientsLocalWithRecipes(
  items: IngredientOfRecipe[],
  reader?: AmountLanguage,
): CategoryGroups<MergedIngredient> {
  const ingredients = items.map(({ item, recipeId, recipeName }) => ({
    ...item,
    recipe: { id: recipeId, name: recipeName },
  }))
  return groupByCategory(mergeByName(ingredients, reader), inferRecipeIngredientCategory, merged => merged)
}
