import { ignoreCaseAndNumber } from '../../domain/ingredientTranslations'
import type { PantryAiPair, PantryMatch } from '../../domain/pantryMealRecords'
import type { Translate } from '../../frame/texts'
import { foodName } from '../../frame/texts/foodName'
import { isSameFood } from './sameFood'

const PAIR_TEXTS = {
  confirm: 'pantryMeal.relatedIngredient',
  prep: 'pantryMeal.prepareIngredient',
  make: 'pantryMeal.makeIngredient',
} as const

const describePair = (t: Translate, { owned, required, preparation }: PantryAiPair): string =>
  t(PAIR_TEXTS[preparation ?? 'confirm'], required, foodName(t, owned))

/** What the cook has to look at; the same food under another name counts as used. */
export const listPairsToCheck = ({ related }: PantryMatch): PantryAiPair[] =>
  related.filter(pair => !isSameFood(pair))

/** Says what the food is called at home, where that takes another look: 老抽 is kept as 酱油. */
function nameUsed(t: Translate, { owned, required }: PantryAiPair): string {
  const atHome = foodName(t, owned)
  const isCalledTheSame = ignoreCaseAndNumber(atHome) === ignoreCaseAndNumber(required)
  return isCalledTheSame ? required : t('pantryMeal.usedAs', required, atHome)
}

function describeUsed(t: Translate, { used, related }: PantryMatch): string[] {
  const names = [...used, ...related.filter(isSameFood).map(pair => nameUsed(t, pair))]
  return names.length > 0 ? [t('pantryMeal.matchedIngredients', names.join(t('common.listComma')))] : []
}

const describeMissing = (t: Translate, { missing }: PantryMatch): string[] =>
  missing.length > 0 ? [t('pantryMeal.missing', missing.join(t('common.listComma')))] : []

/** What the cook still has to check, to prepare or to buy, a line each. */
export const listMatchNotes = (t: Translate, match: PantryMatch): string[] => [
  ...listPairsToCheck(match).map(pair => describePair(t, pair)),
  ...describeMissing(t, match),
]

export const listMatchDetails = (t: Translate, match: PantryMatch): string[] => [
  ...describeUsed(t, match),
  ...listMatchNotes(t, match),
]

/** The same in one line. */
export function summarizeMatch(t: Translate, match: PantryMatch): string {
  const pairs = listPairsToCheck(match)
  const [pair] = pairs
  const toCheck = pair && t('common.labelled', t('pantryMeal.reviewCount', pairs.length), pair.required)
  return [...describeUsed(t, match), toCheck, ...describeMissing(t, match)].filter(Boolean).join(' · ')
}
