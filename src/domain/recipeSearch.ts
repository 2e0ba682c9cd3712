import { findFood, withStoredNames } from './foods'
import { parseIngredientTextLine } from './ingredientLines'
import { createNameComparer } from './nameOrder'
import type { CookRecord, RecipeIngredient } from './records'
import { inSimplifiedCharacters } from './simplifiedCharacters'

export const RECIPE_SORT_KEYS = [
  'addedDesc',
  'addedAsc',
  'durationAsc',
  'durationDesc',
  'nameAsc',
  'nameDesc',
  'popular',
  'cookedDesc',
] as const

export type RecipeSortKey = (typeof RECIPE_SORT_KEYS)[number]

interface SortableRecipe {
  id: number
  name: string
  duration?: string | null
  planCount?: number
}

/**
 * Minutes of a free text such as '1小时30分钟' or '1h 30min'; null when it tells none. The digits are counted, or a
 * long row of them would be tried from each of its places.
 */
export function parseRecipeDurationMinutes(duration: string | null | undefined): number | null {
  const text = duration ?? ''
  const hours = /(\d{1,6}(?:\.\d{1,6})?)\s*(?:h|时|小时)/i.exec(text)?.[1] ?? 0
  const minutes = /(\d{1,6})\s*(?:m|分)/i.exec(text)?.[1] ?? 0
  const total = Number(hours) * 60 + Number(minutes)
  return total > 0 && Number.isFinite(total) ? total : null
}

/** Lowest rank first. Equal ones keep their places. */
function sortByRank<Entry>(entries: Entry[], rankOf: (entry: Entry) => number): Entry[] {
  const ranked = entries.map(entry => ({ entry, rank: rankOf(entry) }))
  return ranked.sort((a, b) => a.rank - b.rank).map(({ entry }) => entry)
}

/** The recipes in a new order. `locale` decides how names sort; the cook records count for "cookedDesc" only. */
export function sortRecipes<Recipe extends SortableRecipe>(
  recipes: Recipe[],
  sortKey: RecipeSortKey,
  locale: string,
  cookRecords: Pick<CookRecord, 'recipeId'>[],
): Recipe[] {
  switch (sortKey) {
    case 'addedDesc':
      return sortByRank(recipes, recipe => -recipe.id)
    case 'addedAsc':
      return sortByRank(recipes, recipe => recipe.id)
    case 'durationAsc':
      return sortByRank(recipes, ({ duration }) => parseRecipeDurationMinutes(duration) ?? Number.MAX_VALUE)
    case 'durationDesc':
      return sortByRank(recipes, ({ duration }) => -(parseRecipeDurationMinutes(duration) ?? 0))
    case 'nameAsc':
    case 'nameDesc': {
      const compareNames = createNameComparer(locale)
      const direction = sortKey === 'nameAsc' ? 1 : -1
      return [...recipes].sort((a, b) => direction * compareNames(a.name, b.name))
    }
    case 'popular':
      return sortByRank(recipes, recipe => -(recipe.planCount ?? 0))
    case 'cookedDesc': {
      const timesCooked = new Map<number, number>()
      for (const { recipeId } of cookRecords) {
        if (recipeId) timesCooked.set(recipeId, (timesCooked.get(recipeId) ?? 0) + 1)
      }
      const newestFirst = sortByRank(recipes, recipe => -recipe.id)
      return sortByRank(newestFirst, recipe => -(timesCooked.get(recipe.id) ?? 0))
    }
  }
}

/** What was typed into a search box. Several terms look for recipes by their ingredients. */
export interface RecipeSearchQuery {
  /** As it was typed but for its characters, for names of several words. */
  phrase: string
  text: string
  isMultiIngredient: boolean
  ingredientTerms: string[]
}

/** Shepherd’s pie as "shepherds pie", purée as "puree": few people look for such signs on a phone. */
const inPlainLetters = (text: string): string =>
  text
    .toLowerCase()
    .replace(/['’‘\p{Mn}]/gu, '')
    .replace(/[à-ž]/g, letter => letter.normalize('NFD').charAt(0))

const normalizeSearchText = (text: string): string => inPlainLetters(text).replace(/\s+/g, '')

export const asPhrase = (text: string): string => inSimplifiedCharacters(inPlainLetters(text))

/** What was pasted beyond that, such as a whole recipe, would be thousands of terms to look for. */
const LONGEST_SEARCH = 200

export function createRecipeSearchQuery(typed: string): RecipeSearchQuery {
  const input = typed.trim().slice(0, LONGEST_SEARCH)
  const terms = input
    .split(/[\s,，]+/)
    .map(normalizeSearchText)
    .filter(Boolean)
  return {
    phrase: asPhrase(input),
    text: terms.join(''),
    isMultiIngredient: terms.length > 1,
    ingredientTerms: [...new Set(terms)],
  }
}

interface SearchableRecipe {
  name: string
  category?: string | null
  tags?: string[] | null
  /** Curated and older recipes hold plain lines. */
  ingredients?: (RecipeIngredient | string)[] | null
}

/** Keeps a term from matching across two texts. Nobody types it. */
const BETWEEN_TEXTS = '\0'

/** 西红柿炒鸡蛋 is 番茄炒蛋. */
const withCommonNames = (text: string) => withStoredNames(text).replaceAll('炒鸡蛋', '炒蛋')

/** A term as it was typed, and as a recipe may call the food: 番茄 for 西红柿, shrimp for prawns and 蝦仁 for 虾仁. */
function namesOfTerm(term: string): string[] {
  const simplified = inSimplifiedCharacters(term)
  const { name = simplified, names = [], hant = [], en = [] } = findFood(term) ?? findFood(simplified) ?? {}
  const others = [...names, ...hant, ...en.map(withoutPlural)].filter(each => each.length > 1)
  const all = [simplified, withCommonNames(name), ...others.map(normalizeSearchText)]
  return [...new Set(all.map(inSimplifiedCharacters))]
}

/** Also finds one potato among the Potatoes. */
const withoutPlural = (name: string) => name.replace(/(?:(?<=o|sh|ch|x)es|(?<=[^s])s)$/, '')

/**
 * Remembers a text by recipe: in a library of thousands, working the texts out again at every keystroke
 * would take longer than a frame.
 */
function rememberByRecipe(textOf: (recipe: SearchableRecipe) => string) {
  const texts = new WeakMap<SearchableRecipe, string>()
  return (recipe: SearchableRecipe) => {
    const known = texts.get(recipe)
    if (known !== undefined) return known
    const written = inSimplifiedCharacters(normalizeSearchText(textOf(recipe)))
    const common = withCommonNames(written)
    const text = common === written ? written : written + BETWEEN_TEXTS + common
    texts.set(recipe, text)
    return text
  }
}

const everythingIn = rememberByRecipe(({ name, category, tags, ingredients }) => {
  let text = name + BETWEEN_TEXTS + (category ?? '')
  for (const tag of tags ?? []) text += BETWEEN_TEXTS + tag
  for (const entry of ingredients ?? []) {
    text += BETWEEN_TEXTS + (typeof entry === 'string' ? entry : entry.name + entry.amount)
  }
  return text
})

const ingredientNamesIn = rememberByRecipe(({ ingredients }) => {
  let names = ''
  for (const entry of ingredients ?? []) {
    names += BETWEEN_TEXTS + (typeof entry === 'string' ? parseIngredientTextLine(entry).name : entry.name)
  }
  return names
})

/**
 * Works out the texts of recipes before the first keystroke needs them. Thousands at once take longer than a
 * frame, so hand them over in slices while nothing moves.
 */
export function prepareRecipeSearch(recipes: SearchableRecipe[]): void {
  for (const recipe of recipes) {
    everythingIn(recipe)
    ingredientNamesIn(recipe)
  }
}

/**
 * The recipes that match, in their order. With several terms, those whose name, category or tag holds the whole
 * phrase come first, then those with most of the terms among their ingredients. `labelOf` gives a category or tag
 * as the reader sees it, who may know it in another language than it is stored in.
 */
export function searchRecipes<Recipe extends SearchableRecipe>(
  recipes: Recipe[],
  { phrase, text, isMultiIngredient, ingredientTerms }: RecipeSearchQuery,
  labelOf = (name: string) => name,
): Recipe[] {
  if (!text) return [...recipes]
  const sought = new Map<string, boolean>()
  function isSought(name: string): boolean {
    const known = sought.get(name) ?? asPhrase(labelOf(name)).includes(phrase)
    sought.set(name, known)
    return known
  }
  const isFiledUnder = ({ category, tags }: Recipe) =>
    (!!category && isSought(category)) || !!tags?.some(isSought)
  if (!isMultiIngredient) {
    const names = namesOfTerm(text)
    return recipes.filter(
      recipe => names.some(name => everythingIn(recipe).includes(name)) || isFiledUnder(recipe),
    )
  }
  const wanted = ingredientTerms.map(namesOfTerm)
  const rankOf = (recipe: Recipe) => {
    if (asPhrase(recipe.name).includes(phrase) || isFiledUnder(recipe)) return -1
    const listed = ingredientNamesIn(recipe)
    return wanted.filter(names => !names.some(name => listed.includes(name))).length
  }
  const matches = recipes.filter(recipe => rankOf(recipe) < ingredientTerms.length)
  return sortByRank(matches, rankOf)
}
