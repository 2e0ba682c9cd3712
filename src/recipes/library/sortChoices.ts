import type { RecipeSortKey } from '../../domain/recipeSearch'
import type { TextKey, Translate } from '../../frame/texts'

export const DEFAULT_SORT_KEY: RecipeSortKey = 'addedDesc'

interface SortChoice {
  key: RecipeSortKey
  /** What is counted. */
  hint?: TextKey
  /** Spoken where the section's title and the label don't make a phrase. */
  spoken?: TextKey
}

interface SortSection {
  title: TextKey
  choices: SortChoice[]
}

export const SORT_SECTIONS: SortSection[] = [
  { title: 'recipeList.sortAdded', choices: [{ key: 'addedDesc' }, { key: 'addedAsc' }] },
  { title: 'recipeList.sortDuration', choices: [{ key: 'durationAsc' }, { key: 'durationDesc' }] },
  { title: 'recipeList.sortName', choices: [{ key: 'nameAsc' }, { key: 'nameDesc' }] },
  {
    title: 'recipeList.sortCounts',
    choices: [
      { key: 'popular', hint: 'recipeList.popularHint', spoken: 'recipeList.sortByPopular' },
      { key: 'cookedDesc', hint: 'recipeList.cookedDescHint', spoken: 'recipeList.sortByCooked' },
    ],
  },
]

export function sortLabel(t: Translate, { key }: SortChoice): string {
  return t(`recipeList.${key}`)
}

/** What a screen reader says of a choice. */
export function spokenSortLabel(t: Translate, section: SortSection, choice: SortChoice): string {
  if (choice.spoken) return t(choice.spoken)
  const phrase = choice.key === DEFAULT_SORT_KEY ? 'recipeList.sortByDefault' : 'recipeList.sortBy'
  return t(phrase, t(section.title), sortLabel(t, choice))
}
