/** Stands for no choice of category, in every language. */
export const ALL_CATEGORIES = '全部'

/** What the user can choose from, in the stored order. */
export function listCategoryChoices(storedNames: string[]): string[] {
  const names = storedNames.map(name => name.trim()).filter(Boolean)
  return [...new Set([ALL_CATEGORIES, ...names])]
}
