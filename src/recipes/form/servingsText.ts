import { canDecreaseServings, canIncreaseServings, formatServings, stepServings } from '../servings'

/** A blank field reads as 0, a text that is no number as NaN. */
const readServings = (text: string) => Number(text.trim())

export function canStepServingsText(text: string, step: 1 | -1): boolean {
  const servings = readServings(text)
  if (!Number.isFinite(servings)) return step === 1
  return step === 1 ? canIncreaseServings(servings) : canDecreaseServings(servings)
}

/** One more or one less than the field says; anything but a count starts from 0. */
export function stepServingsText(text: string, step: 1 | -1): string {
  const servings = readServings(text)
  return formatServings(stepServings(Number.isFinite(servings) && servings > 0 ? servings : 0, step))
}
