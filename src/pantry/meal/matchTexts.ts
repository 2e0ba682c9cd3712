import { foodKey, ignoreCaseAndNumber, isSameFood, withoutNotes } from '../../domain/foods'
import type { PantryAiPair, PantryMatch } from '../../domain/pantryMealRecords'
import type { Translate } from '../../frame/texts'
import { foodName } from '../../frame/texts/foodName'

const PAIR_TEXTS = {
  confirm: 'pantryMeal.relatedIngredient',
  prep: 'pantryMeal.prepareIngredient',
  make: 'pantryMeal.makeIngredient',
} as const

const describePair = (t: Translate, { owned, required, preparation }: PantryAiPair): string =>
  t(PAIR_TEXTS[preparation ?? 'confirm'], required, foodName(t, owned))

/** 番茄 is the 西红柿 at home, and so are tomatoes. Any other pair is for the cook to check. */
const isCalledOtherwise = ({ owned, required }: PantryAiPair): boolean => isSameFood(owned, required)

/** What the cook has to look at; the same food under another name counts as used. */
export const listPairsToCheck = ({ related }: PantryMatch): PantryAiPair[] =>
  related.filter(pair => !isCalledOtherwise(pair))

/** Says what the food is called at home, where that takes another look: 香醋 is kept as 醋. */
function nameUsed(t: Translate, { owned, required }: PantryAiPair): string {
  const atHome = foodName(t, owned)
  const isCalledTheSame =
    foodKey(owned) === foodKey(required) &&
    ignoreCaseAndNumber(required).includes(ignoreCaseAndNumber(atHome))
  return isCalledTheSame ? withoutNotes(required) : t('pantryMeal.usedAs', withoutNotes(required), atHome)
}

function describeUsed(t: Translate, { used, related }: PantryMatch): string[] {
  const names = [
    ...used.map(withoutNotes),
    ...related.filter(isCalledOtherwise).map(pair => nameUsed(t, pair)),
  ]
  return names.length > 0 ? [t('pantryMeal.matchedIngredients', names.join(t('common.listComma')))] : []
}

const describeMissing = (t: Translate, { missing }: PantryMatch): string[] =>
  missing.length > 0 ? [t('pantryMeal.missing', missing.map(withoutNotes).join(t('common.listComma')))] : []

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
