import { distinctTexts } from './distinctTexts'

/** Stands for no choice of category, in every language. */
export const ALL_CATEGORIES = '全部'

/** What the user can choose from, in the stored order. */
export function listCategoryChoices(storedNames: string[]): string[] {
  return distinctTexts([ALL_CATEGORIES, ...storedNames])
}
