import { normalizeComparableText } from './comparableText'
import { LONGEST_TEXT } from './textLimits'

/** What is known of a recipe when its category and tags are looked for. */
export interface RecipeClues {
  name?: string
  description?: string
  /** As the model or the page named it. */
  rawCategory?: string
  tags?: string[]
  ingredients?: string[]
  steps?: string[]
}

/** What the rules look for words in. */
export function buildRecipeInferenceText(clues: RecipeClues = {}): string {
  const { name, description, rawCategory, tags = [], ingredients = [], steps = [] } = clues
  return (
    [name, description, rawCategory, tags.join(' '), ingredients.join(' '), steps.join(' ')]
      .filter(Boolean)
      .join(' ')
      // 2汤匙 makes no soup.
      .replace(/[汤湯](?=[匙勺])/g, '')
      .slice(0, LONGEST_TEXT)
  )
}

/** Whether a text, given in its comparable form, has a keyword in it. */
export function containsKeyword(textKey: string, keyword: string): boolean {
  const key = normalizeComparableText(keyword)
  return key !== '' && textKey.includes(key)
}
