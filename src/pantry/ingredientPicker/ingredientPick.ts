import { pantryKey } from '../../domain/foods'
import { inferIngredientCategory } from '../../domain/ingredientCategories'
import { readTypedIngredient } from '../../domain/ingredientLines'
import { resolvePantryDetails } from '../../domain/pantryDetails'
import type { NewPantryItem, PantryDetails, PantryItem } from '../../domain/records'
import {
  buildPantryIngredientCatalog,
  findCatalogEntry,
  type PantryCatalogEntry,
  type PantryCatalogSource,
} from '../ingredientCatalog'
import { canonicalNameOf, type PantryItemIdentity } from '../itemEditor/pantryItemForm'

/** What the user has picked to add to the pantry. */
export interface IngredientPick {
  /** Names that only this pick brought. */
  customEntries: PantryItemIdentity[]
  selectedNames: ReadonlySet<string>
  /** Kept when a name is unselected, so that it comes back as it was. */
  details: ReadonlyMap<string, PantryDetails>
}

export const EMPTY_PICK: IngredientPick = { customEntries: [], selectedNames: new Set(), details: new Map() }

/** Everything that can be picked: common names, what is at home, what recipes need, what was typed in. */
export function buildPickCatalog(
  pantryItems: PantryItem[],
  recipes: PantryCatalogSource[],
  customEntries: PantryItemIdentity[],
): PantryCatalogEntry[] {
  return buildPantryIngredientCatalog([nameSource(pantryItems), ...recipes, nameSource(customEntries)])
}

const nameSource = (foods: PantryItemIdentity[]): PantryCatalogSource => ({
  ingredients: foods.map(({ canonicalName }) => ({ name: canonicalName })),
  ingredientCategories: foods.map(({ category }) => category),
})

/** What is at home, by the names of the catalog. */
export function listOwnedNames(catalog: PantryCatalogEntry[], pantryItems: PantryItem[]): Set<string> {
  const owned = new Set(pantryItems.map(item => pantryKey(item.canonicalName)))
  const names = catalog.map(entry => entry.canonicalName)
  return new Set(names.filter(name => owned.has(pantryKey(name))))
}

/** What the search text names, when nothing in the catalog has that name. */
export function findCustomEntry(
  searchText: string,
  catalog: PantryCatalogEntry[],
): PantryCatalogEntry | undefined {
  const canonicalName = canonicalNameOf(searchText)
  if (!canonicalName || findCatalogEntry(catalog, canonicalName)) return undefined
  return { canonicalName, category: inferIngredientCategory(canonicalName), aliases: [searchText.trim()] }
}

/** An amount behind the searched name belongs to the ingredient of that name alone. */
export function togglePick(
  pick: IngredientPick,
  entry: PantryCatalogEntry,
  searchText: string,
  now: Date,
): IngredientPick {
  const { canonicalName: name } = entry
  const selectedNames = new Set(pick.selectedNames)
  if (!selectedNames.delete(name)) selectedNames.add(name)
  if (pick.details.has(name)) return { ...pick, selectedNames }
  const isNamed = pantryKey(canonicalNameOf(searchText)) === pantryKey(name)
  const quantity = isNamed ? readTypedIngredient(searchText).amount : undefined
  const details = new Map(pick.details).set(name, resolvePantryDetails({ ...entry, quantity }, now))
  return { ...pick, selectedNames, details }
}

export function pickCustomEntry(
  pick: IngredientPick,
  entry: PantryCatalogEntry,
  searchText: string,
  now: Date,
): IngredientPick {
  const customEntries = [...pick.customEntries, entry]
  return { ...togglePick(pick, entry, searchText, now), customEntries }
}

/** Takes what the editor made of a picked ingredient. Under another name it is picked in place of the old one. */
export function changePicked(
  pick: IngredientPick,
  catalog: PantryCatalogEntry[],
  oldName: string,
  newDetails: PantryDetails,
  identity?: PantryItemIdentity,
): IngredientPick {
  const known = identity && findCatalogEntry(catalog, identity.canonicalName)
  const name = (known ?? identity)?.canonicalName ?? oldName
  const selectedNames = new Set(pick.selectedNames)
  selectedNames.delete(oldName)
  selectedNames.add(name)
  const details = new Map(pick.details)
  details.delete(oldName)
  details.set(name, newDetails)
  const customEntries = !identity || known ? pick.customEntries : [...pick.customEntries, identity]
  return { customEntries, selectedNames, details }
}

/** The picked ingredients that aren't at home yet, in catalog order. */
export function listPending(
  catalog: PantryCatalogEntry[],
  { selectedNames }: IngredientPick,
  ownedNames: ReadonlySet<string>,
): PantryCatalogEntry[] {
  return catalog.filter(
    ({ canonicalName }) => selectedNames.has(canonicalName) && !ownedNames.has(canonicalName),
  )
}

export function toPantryItems(pending: PantryCatalogEntry[], { details }: IngredientPick): NewPantryItem[] {
  return pending.map(({ canonicalName, category }) => ({
    canonicalName,
    category,
    ...details.get(canonicalName),
  }))
}
