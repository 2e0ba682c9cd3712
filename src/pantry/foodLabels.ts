import type { PantryDetails } from '../domain/records'
import type { Translate } from '../frame/texts'

/** "Expires 2026-07-10", or nothing. */
export function expiryText({ expiresOn, expiryEstimated }: PantryDetails, t: Translate): string | undefined {
  if (!expiresOn) return undefined
  return t(expiryEstimated ? 'pantryDetail.estimatedDue' : 'pantryDetail.due', expiresOn)
}

/** Where the food is kept and until when, as far as that is known. */
export function keepingText(food: PantryDetails, t: Translate): string {
  return [food.storage && t(`pantryDetail.${food.storage}`), expiryText(food, t)].filter(Boolean).join(' · ')
}

/** A date that wants attention today. */
export function expiryState({ expiresOn }: PantryDetails, today: string): 'dueToday' | 'expired' | undefined {
  if (!expiresOn || expiresOn > today) return undefined
  return expiresOn === today ? 'dueToday' : 'expired'
}

/** "2 pcs" for "2个": the stored quantity, with its unit in the shown language where the app offers that unit. */
export function quantityText(quantity: string, t: Translate): string {
  const [, amount = '', unit = ''] = /^(.*\d)\s*(\D+)$/.exec(quantity) ?? []
  const key = `pantryDetail.unit.${unit}` as const
  const shown = t(key, amount)
  if (shown === key || shown === unit) return quantity
  return /^[a-z]/i.test(shown) ? `${amount} ${shown}` : amount + shown
}
