import { DRY_CATEGORIES, findKind } from './foods'
import { formatLocalPlanDate, parseLocalPlanDate } from './planDates'
import type { PantryDetails, PantryItem, PantryStorage } from './records'

export const PANTRY_STORAGE_OPTIONS: readonly PantryStorage[] = ['ambient', 'refrigerated', 'frozen']

/** How much there is, in the user's own words. */
export function isPantryQuantity(value: unknown): value is string {
  return typeof value === 'string' && value.length <= 60
}

/** YYYY-MM-DD of a real day from 1900 on. */
export function isPantryDate(text: string): boolean {
  return text >= '1900' && !Number.isNaN(parseLocalPlanDate(text).getTime())
}

/** The local day, as the pantry stores dates. */
export const pantryLocalDate = formatLocalPlanDate

const keepsAtRoomTemperature = (name: string, category: string): boolean =>
  findKind(name)?.isDry ?? DRY_CATEGORIES.includes(category)

function shelfLifeDays(storage: PantryStorage, category: string): number {
  if (storage === 'ambient') return 1
  if (storage === 'refrigerated') return 3
  if (category === '肉类') return 90
  return category === '海鲜' ? 60 : 30
}

/** Where a food is usually kept and until when: a reminder, no promise. */
export function defaultPantryDetails(
  name: string,
  category: string,
  storage?: string | null,
  purchaseDate = new Date(),
): { storage: PantryStorage; expiresOn: string; expiryEstimated: true } {
  const wanted = storage ?? (keepsAtRoomTemperature(name, category) ? 'ambient' : 'refrigerated')
  const known = PANTRY_STORAGE_OPTIONS.find(option => option === wanted)
  if (!known) throw new Error('Invalid pantry storage')
  const expiry = new Date(purchaseDate)
  expiry.setDate(expiry.getDate() + shelfLifeDays(known, category))
  return { storage: known, expiresOn: pantryLocalDate(expiry), expiryEstimated: true }
}

/** Details as they come from forms and files: any of them may be missing or wrong. */
export interface UnresolvedPantryDetails {
  canonicalName: string
  category: string
  quantity?: unknown
  storage?: string | null
  purchasedOn?: string | null
  expiresOn?: string | null
  expiryEstimated?: boolean
}

/** Checks the details and fills in what is missing. An expiry of null says that there is none. */
export function resolvePantryDetails(details: UnresolvedPantryDetails, now = new Date()): PantryDetails {
  const { canonicalName, category, quantity, storage, purchasedOn, expiresOn, expiryEstimated } = details
  if (quantity !== undefined && !isPantryQuantity(quantity)) throw new Error('Invalid pantry quantity')
  if (purchasedOn && !isPantryDate(purchasedOn)) throw new Error('Invalid pantry purchase date')
  const purchaseDay = purchasedOn || pantryLocalDate(now)
  const defaults = defaultPantryDetails(canonicalName, category, storage, parseLocalPlanDate(purchaseDay))
  if (expiresOn && !isPantryDate(expiresOn)) throw new Error('Invalid pantry expiry date')

  const resolved: PantryDetails = { storage: defaults.storage, purchasedOn: purchaseDay }
  if (quantity !== undefined) resolved.quantity = quantity.trim()
  if (expiresOn === null) return resolved
  return {
    ...resolved,
    expiresOn: expiresOn || defaults.expiresOn,
    expiryEstimated: expiresOn ? (expiryEstimated ?? false) : true,
  }
}

/** The details that an item has, for backup files. */
export function pantryDetailsSnapshot(item: PantryDetails | PantryItem): PantryDetails {
  const { quantity, storage, purchasedOn, expiresOn, expiryEstimated } = item
  const details = { quantity, storage, purchasedOn, expiresOn, expiryEstimated }
  return Object.fromEntries(Object.entries(details).filter(([, value]) => value !== undefined))
}
