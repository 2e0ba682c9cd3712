import type { PantryDetails } from '../domain/records'
import type { Translate } from '../frame/texts'
import { joinQuantity, splitQuantity } from './quantity'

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

/** "2 pcs" for "2个": the stored quantity, with its unit in the shown language where the app knows that unit. */
export function quantityText(quantity: string, t: Translate): string {
  const { amount = '', unit } = splitQuantity(quantity) ?? {}
  if (!unit) return quantity
  const shown = unitText(unit, amount, t)
  if (/^[a-z]/i.test(shown)) return joinQuantity(amount, shown)
  // In Chinese the amount stays as it was written: 半瓶, 一斤半.
  const place = quantity.lastIndexOf(unit)
  return quantity.slice(0, place) + shown + quantity.slice(place + unit.length)
}

export function unitText(unit: string, amount: string, t: Translate): string {
  const key = `pantryDetail.unit.${unit}` as const
  const isFraction = /^(\d+\/\d+|\D)$/.test(amount)
  const shown = t(key, isFraction ? 1 : amount)
  return shown === key ? unit : shown
}
