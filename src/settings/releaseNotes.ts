import type { TextKey, Translate } from '../frame/texts'

export interface ReleaseNote {
  version: string
  /** Year and month: "2026-11". */
  date: string
  /** A text for each line of the note. */
  featureKeys: TextKey[]
}

/** The current release: a start after the update to it tells what is new. */
export const RELEASE_219: ReleaseNote = {
  version: '2.1.9',
  date: '2026-11',
  featureKeys: ['release219.booklets', 'release219.pantry', 'release219.nutrition'],
}

export const RELEASE_218: ReleaseNote = {
  version: '2.1.8',
  date: '2026-11',
  featureKeys: [
    'release218.themes',
    'release218.recipeBook',
    'release218.searchAndSort',
    'release218.cookingRecords',
    'release218.experience',
  ],
}

export const getRelease218ChangelogItems = (t: Translate): string[] =>
  RELEASE_218.featureKeys.map(key => t(key))
