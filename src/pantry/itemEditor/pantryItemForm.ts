import { normalizePantryIngredientName, pantryKey } from '../../domain/foods'
import { inferIngredientCategory } from '../../domain/ingredientCategories'
import { readTypedIngredient } from '../../domain/ingredientLines'
import {
  defaultPantryDetails,
  isPantryDate,
  pantryLocalDate,
  resolvePantryDetails,
} from '../../domain/pantryDetails'
import { parseLocalPlanDate } from '../../domain/planDates'
import type { PantryDetails, PantryStorage } from '../../domain/records'
import { isJoint, joinQuantity, splitQuantity, stepAmount } from '../quantity'

/** The units on offer. A quantity stores the unit's own text, whatever the language shows. */
export const QUANTITY_UNITS = [
  '个',
  '只',
  '把',
  '克',
  '千克',
  '斤',
  '毫升',
  '升',
  '袋',
  '盒',
  '瓶',
  '份',
] as const

const DEFAULT_UNIT = QUANTITY_UNITS[0]

/** What tells one food from another. */
export interface PantryItemIdentity {
  canonicalName: string
  category: string
}

/** The food that the form is opened with; a new one has an empty name. */
export type EditedPantryItem = PantryItemIdentity & PantryDetails

/** What the form hands over. */
export interface PantryItemDetails {
  quantity?: string
  storage: PantryStorage
  purchasedOn: string
  /** Null when the food has no expiry date. */
  expiresOn: string | null
  expiryEstimated?: boolean
}

export interface PantryItemForm {
  /** An amount may stand behind a typed name. */
  name: string
  /** Otherwise the name was chosen or stored, and shows in the reader's language. */
  isNameTyped: boolean
  category: string
  quantity: string
  /** Of the quantity, or of the one that was cleared to type another. */
  unit: string
  /** What stands in the amount field while it is still being typed: "2." */
  unfinishedAmount?: string
  storage: PantryStorage
  isStorageChosen: boolean
  purchasedOn: string
  hasExpiry: boolean
  /** Held ready while the food has no expiry date. */
  expiresOn: string
  isExpiryEstimated: boolean
  openedAt: Date
}

export function openPantryItemForm(item: EditedPantryItem, isNew: boolean, openedAt: Date): PantryItemForm {
  const { canonicalName, category, storage, purchasedOn, expiresOn, expiryEstimated = false } = item
  const quantity = item.quantity || (isNew ? `1${DEFAULT_UNIT}` : '')
  const form = {
    name: canonicalName,
    isNameTyped: false,
    category,
    quantity,
    unit: unitOf(quantity),
    storage: storage ?? defaultPantryDetails(canonicalName, category).storage,
    isStorageChosen: !!storage,
    purchasedOn: purchasedOn || pantryLocalDate(openedAt),
    hasExpiry: !!expiresOn,
    expiresOn: expiresOn || '',
    isExpiryEstimated: expiryEstimated,
    openedAt,
  }
  return expiresOn ? form : estimateExpiry(form)
}

/** The name that the pantry knows the food by. */
export function canonicalNameOf(typedName: string): string {
  return normalizePantryIngredientName(readTypedIngredient(typedName).name)
}

/**
 * A new name brings its category and, where the user hasn't decided, its usual storage and expiry. A food that was
 * chosen from the library comes with its category.
 */
export function renameFood(form: PantryItemForm, name: string, chosenCategory?: string): PantryItemForm {
  const category = chosenCategory ?? inferIngredientCategory(canonicalNameOf(name))
  const { amount } = readTypedIngredient(name)
  const usual = defaultPantryDetails(
    canonicalNameOf(name),
    category,
    form.isStorageChosen ? form.storage : undefined,
    purchaseDay(form),
  )
  const isNameTyped = chosenCategory === undefined
  const renamed = { ...form, name, isNameTyped, category, storage: usual.storage }
  if (form.isExpiryEstimated) renamed.expiresOn = usual.expiresOn
  return amount ? changeQuantity(renamed, amount) : renamed
}

const unitOf = (quantity: string): string => splitQuantity(quantity)?.unit || DEFAULT_UNIT

const changeQuantity = (form: PantryItemForm, quantity: string): PantryItemForm => ({
  ...form,
  quantity,
  // Whoever clears "500克" to type another amount still means grams.
  unit: quantity ? unitOf(quantity) : form.unit,
  unfinishedAmount: undefined,
})

/** What stands in the amount field. */
export const shownAmount = ({ quantity, unfinishedAmount }: PantryItemForm): string =>
  unfinishedAmount ?? splitQuantity(quantity)?.amount ?? quantity

/** An amount keeps the unit; one with something behind it brings its own. */
export function typeAmount(form: PantryItemForm, typed: string): PantryItemForm {
  const { amount, unit } = splitQuantity(typed) ?? {}
  if (!amount) return changeQuantity(form, typed)
  const keepsUnit = !unit || isJoint(unit)
  const changed = changeQuantity(form, joinQuantity(amount, keepsUnit ? form.unit : unit))
  // "2." and "2 po" go on: the field shows them as they are.
  const isUnfinished = keepsUnit ? typed !== amount : /[a-z]$/i.test(unit)
  return isUnfinished ? { ...changed, unfinishedAmount: typed } : changed
}

export function chooseUnit(form: PantryItemForm, unit: string): PantryItemForm {
  return changeQuantity(form, joinQuantity(splitQuantity(form.quantity)?.amount ?? '1', unit))
}

/** One more or one less; undefined where the quantity can't be counted or goes no lower. */
export function stepQuantity(form: PantryItemForm, step: 1 | -1): PantryItemForm | undefined {
  const amount = form.quantity ? splitQuantity(form.quantity)?.amount : '0'
  const stepped = amount && stepAmount(amount, step)
  return stepped ? changeQuantity(form, joinQuantity(stepped, form.unit)) : undefined
}

function purchaseDay({ purchasedOn, openedAt }: PantryItemForm): Date {
  return parseLocalPlanDate(isPantryDate(purchasedOn) ? purchasedOn : pantryLocalDate(openedAt))
}

export function estimateExpiry(form: PantryItemForm): PantryItemForm {
  const { expiresOn } = defaultPantryDetails(
    canonicalNameOf(form.name),
    form.category,
    form.storage,
    purchaseDay(form),
  )
  return { ...form, expiresOn, isExpiryEstimated: true }
}

const followEstimate = (form: PantryItemForm) => (form.isExpiryEstimated ? estimateExpiry(form) : form)

export const chooseStorage = (form: PantryItemForm, storage: PantryStorage): PantryItemForm =>
  followEstimate({ ...form, storage, isStorageChosen: true })

export const choosePurchaseDate = (form: PantryItemForm, purchasedOn: string): PantryItemForm =>
  followEstimate({ ...form, purchasedOn })

export const chooseExpiry = (form: PantryItemForm, expiresOn: string): PantryItemForm => ({
  ...form,
  expiresOn,
  isExpiryEstimated: false,
})

/** A date that was switched off is forgotten. */
export const switchExpiry = (form: PantryItemForm): PantryItemForm =>
  form.hasExpiry ? { ...estimateExpiry(form), hasExpiry: false } : { ...form, hasExpiry: true }

/** Calendar days; negative once the date has passed. */
export function daysUntil(date: string, today: string): number {
  return Math.round((Date.parse(date) - Date.parse(today)) / 86_400_000)
}

/** Something was entered since. */
export const hasChanged = (form: PantryItemForm, since: PantryItemForm): boolean =>
  JSON.stringify({ ...form, isNameTyped: since.isNameTyped }) !== JSON.stringify(since)

export type PantryItemProblem = 'nameRequired' | 'nameTaken' | 'invalidDate'

/** What keeps the form from being saved. */
export function findProblem(form: PantryItemForm, existingNames: string[]): PantryItemProblem | undefined {
  const key = pantryKey(canonicalNameOf(form.name))
  if (!key) return 'nameRequired'
  if (existingNames.some(existing => pantryKey(existing) === key)) return 'nameTaken'
  if (!isPantryDate(form.purchasedOn) || !isPantryDate(form.expiresOn)) return 'invalidDate'
}

export function detailsOfForm(form: PantryItemForm): PantryItemDetails {
  const { category, quantity, storage, purchasedOn, isExpiryEstimated, openedAt } = form
  const expiresOn = form.hasExpiry ? form.expiresOn : null
  const details = { category, quantity, storage, purchasedOn, expiresOn, expiryEstimated: isExpiryEstimated }
  const resolved = resolvePantryDetails({ ...details, canonicalName: canonicalNameOf(form.name) }, openedAt)
  return { ...resolved, storage, purchasedOn, expiresOn }
}

/** The name and category to store; undefined for a stored food that keeps its name. */
export function newIdentity(
  form: PantryItemForm,
  item: EditedPantryItem,
  isNew: boolean,
): PantryItemIdentity | undefined {
  const canonicalName = canonicalNameOf(form.name)
  if (!isNew && canonicalName === canonicalNameOf(item.canonicalName)) return undefined
  return { canonicalName, category: form.category }
}

/** Says that the food's name was taken while the form was open. */
export class NameTakenError extends Error {
  constructor(canonicalName: string) {
    super(`${canonicalName} is in the pantry already`)
  }
}
