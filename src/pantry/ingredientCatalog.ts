import { FOODS, isWater, normalizePantryIngredientName, pantryKey, withoutNotes } from '../domain/foods'
import { inferIngredientCategory, isIngredientCategory } from '../domain/ingredientCategories'
import { readTypedIngredient } from '../domain/ingredientLines'
import type { IngredientCategory, RecipeIngredient } from '../domain/records'

/** One ingredient to pick. */
export interface PantryCatalogEntry {
  canonicalName: string
  category: IngredientCategory
  /** Every name that means this ingredient, the one that brought it first. */
  aliases: string[]
}

/** What names ingredients: recipes, pantry items, names typed in. */
export interface PantryCatalogSource {
  ingredients?: Pick<RecipeIngredient, 'name'>[]
  ingredientCategories?: (string | undefined)[]
}

/** The common ingredients, then the names that only the sources bring. Other words for one ingredient fold into it. */
export function buildPantryIngredientCatalog(sources: PantryCatalogSource[]): PantryCatalogEntry[] {
  const catalog = new Map<string, PantryCatalogEntry>()
  const known = new Set<string>()
  const add = (name: string, categoryOf: () => IngredientCategory) => {
    if (known.has(name)) return
    known.add(name)
    const key = pantryKey(name)
    const entry = catalog.get(key)
    if (entry) entry.aliases.push(name)
    else {
      const canonicalName = normalizePantryIngredientName(name)
      catalog.set(key, { canonicalName, category: categoryOf(), aliases: [name] })
    }
  }
  for (const { name, offeredUnder } of FOODS) if (offeredUnder) add(name, () => offeredUnder)
  // 红薯 leads to 地瓜, and 香醋 to 醋.
  for (const { names, category } of FOODS) {
    for (const name of names) if (catalog.has(pantryKey(name))) add(name, () => category)
  }
  for (const { ingredients = [], ingredientCategories = [] } of sources) {
    for (const [index, ingredient] of ingredients.entries()) {
      const name = withoutNotes(ingredient.name)
      const stored = ingredientCategories[index]
      if (name && !isWater(name))
        add(name, () => (isIngredientCategory(stored) ? stored : inferIngredientCategory(name)))
    }
  }
  return [...catalog.values()]
}

/** The entry of an ingredient, whatever it is called. */
export function findCatalogEntry(
  catalog: PantryCatalogEntry[],
  name: string,
): PantryCatalogEntry | undefined {
  const key = pantryKey(name)
  return catalog.find(({ canonicalName }) => pantryKey(canonicalName) === key)
}

/**
 * The entries of a category, or of "all", whose names hold the search text. An amount at its end doesn't count.
 * `namesInView` lists what the reader calls an entry.
 */
export function filterPantryIngredientCatalog(
  catalog: PantryCatalogEntry[],
  searchText: string,
  category: IngredientCategory | 'all',
  namesInView: (canonicalName: string) => string[] = () => [],
): PantryCatalogEntry[] {
  const query = readTypedIngredient(searchText).name.toLowerCase()
  // Whatever language it is searched in: nobody can add tofu when 豆腐 is there.
  const named = findCatalogEntry(catalog, query)
  return catalog.filter(
    entry =>
      (category === 'all' || entry.category === category) &&
      (entry === named ||
        [entry.canonicalName, ...entry.aliases, ...namesInView(entry.canonicalName)].some(name =>
          name.toLowerCase().includes(query),
        )),
  )
}
