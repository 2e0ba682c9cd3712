import type { PantryAiPair, PantryMatch } from '../../domain/pantryMealRecords'
import type { Translate } from '../../frame/texts'

const PAIR_TEXTS = {
  confirm: 'pantryMeal.relatedIngredient',
  prep: 'pantryMeal.prepareIngredient',
  make: 'pantryMeal.makeIngredient',
} as const

const describePair = (t: Translate, { owned, required, preparation }: PantryAiPair): string =>
  t(PAIR_TEXTS[preparation ?? 'confirm'], required, owned)

const describeUsed = (t: Translate, { used }: PantryMatch): string[] =>
  used.length > 0 ? [t('pantryMeal.matchedIngredients', used.join(t('common.listComma')))] : []

const describeMissing = (t: Translate, { missing }: PantryMatch): string[] =>
  missing.length > 0 ? [t('pantryMeal.missing', missing.join(t('common.listComma')))] : []

/** What the cook still has to check, to prepare or to buy, a line each. */
export const listMatchNotes = (t: Translate, match: PantryMatch): string[] => [
  ...match.related.map(pair => describePair(t, pair)),
  ...describeMissing(t, match),
]

export const listMatchDetails = (t: Translate, match: PantryMatch): string[] => [
  ...describeUsed(t, match),
  ...listMatchNotes(t, match),
]

/** The same in one line. */
export function summarizeMatch(t: Translate, match: PantryMatch): string {
  const [pair] = match.related
  const toCheck =
    pair && t('common.labelled', t('pantryMeal.reviewCount', match.related.length), pair.required)
  return [...describeUsed(t, match), toCheck, ...describeMissing(t, match)].filter(Boolean).join(' · ')
}
