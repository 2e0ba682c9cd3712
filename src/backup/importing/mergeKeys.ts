import type { CookRecord, Recipe } from '../../domain/records'
import type { ExportedCookRecord, ExportedRecipe, ExportedShoppingItem } from '../payload/backupPayload'

// What is the same on the phone and in a backup, although the backup knows no ids.

const PANTRY_MEAL = 'pantry-meal-ai:'

/** Case and blanks make no difference. */
export const normalizedMergeText = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .replace(/\s+/g, ' ')
    .toLocaleLowerCase()

const joined = (...values: unknown[]): string => values.map(normalizedMergeText).join('|')

/** A recipe is the same as another when they share one of these; the first ones are the surest. */
export function recipeMergeKeys({
  name,
  category,
  externalId,
  sourceUrl,
}: Partial<ExportedRecipe>): string[] {
  const [external, source] = [normalizedMergeText(externalId), normalizedMergeText(sourceUrl)]
  if (external.startsWith(PANTRY_MEAL)) return [`external:${external}`]
  return [
    ...(external ? [`external:${external}`] : []),
    ...(source ? [`source:${source}`] : []),
    `name:${joined(name, category)}`,
  ]
}

export const shoppingMergeKey = (item: Partial<ExportedShoppingItem>): string =>
  joined(item.canonicalName, item.category, item.sourcePlanId)

export const cookRecordMergeKey = ({ date, mealType, recipeName }: ExportedCookRecord | CookRecord): string =>
  `${date.trim()}|${joined(mealType, recipeName)}`

/**
 * The keys of recipes. Where the backup holds several recipes under one key, such as the dishes of one web page, what
 * they are made of and how tells them apart.
 */
export const recipeKeysFor = (recipes: ExportedRecipe[]) =>
  tellingApart<ExportedRecipe | Recipe>(recipes, recipeMergeKeys, ({ name, ingredients, steps = [] }) =>
    JSON.stringify([
      normalizedMergeText(name),
      ingredients.map(ingredient => joined(ingredient.name, ingredient.amount)),
      steps.map(({ description }) => normalizedMergeText(description)),
    ]),
  )

/** The key of cook records. Whoever cooks a dish twice in a day does it at another time, or writes another note. */
export function cookRecordKeyFor(
  records: ExportedCookRecord[],
): (record: ExportedCookRecord | CookRecord) => string {
  const keysOf = tellingApart<ExportedCookRecord | CookRecord>(
    records,
    record => [cookRecordMergeKey(record)],
    ({ note, createdAt }) => joined(note, createdAt),
  )
  return record => keysOf(record).join()
}

/** The function for the keys, in which the content joins each key that the elements of the list don't differ in. */
function tellingApart<Element>(
  list: Element[],
  keysOf: (element: Element) => string[],
  contentOf: (element: Element) => string,
): (element: Element) => string[] {
  const contents = new Map<string, string>()
  const ambiguous = new Set<string>()
  for (const element of list) {
    const content = contentOf(element)
    for (const key of keysOf(element)) {
      if ((contents.get(key) ?? content) !== content) ambiguous.add(key)
      contents.set(key, content)
    }
  }
  return element => keysOf(element).map(key => (ambiguous.has(key) ? `${key}|${contentOf(element)}` : key))
}
