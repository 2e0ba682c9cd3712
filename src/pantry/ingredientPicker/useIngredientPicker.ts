import { useEffect, useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { IngredientCategory, PantryDetails } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { foodNames } from '../../frame/texts/foodName'
import { useGoBack } from '../../frame/useGoBack'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { filterPantryIngredientCatalog, type PantryCatalogEntry } from '../ingredientCatalog'
import type { PantryItemIdentity } from '../itemEditor/pantryItemForm'
import {
  buildPickCatalog,
  changePicked,
  EMPTY_PICK,
  findCustomEntry,
  listOwnedNames,
  listPending,
  pickCustomEntry,
  togglePick,
  toPantryItems,
} from './ingredientPick'

export interface IngredientPickerOptions {
  /** Closes what the picker stands in; left out, the picker is a screen and goes back. */
  onClose?: () => void
  onBusyChange?: (busy: boolean) => void
  /** Takes a single ingredient; nothing is stored then. */
  onChoose?: (entry: PantryCatalogEntry) => void
}

/** What the ingredient picker shows, and the ingredients picked so far. */
export function useIngredientPicker({ onClose, onBusyChange, onChoose }: IngredientPickerOptions) {
  const { t } = useLanguage()
  const goBack = useGoBack('/(tabs)/pantry')
  const leave = onClose ?? goBack
  const { recipes, pantryItems, isLoading, pantryError, refreshPantry, addPantryItems } = useDatabase()
  const [searchText, setSearchText] = useState('')
  const [tab, setTab] = useState<IngredientCategory | 'all'>('all')
  const [pick, setPick] = useState(EMPTY_PICK)
  const [editedName, setEditedName] = useState<string>()
  const { run, isBusy, isRunning } = useOneAtATime(onBusyChange)
  const isShown = useRef(true)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  const catalog = buildPickCatalog(pantryItems, recipes, pick.customEntries)
  const ownedNames = listOwnedNames(catalog, pantryItems)
  const pending = listPending(catalog, pick, ownedNames)
  const customEntry = findCustomEntry(searchText, catalog)
  const edited = catalog.find(entry => entry.canonicalName === editedName)
  const canConfirm = pending.length > 0 && !isLoading && !pantryError

  return {
    searchText,
    setSearchText,
    tab,
    setTab,
    visible: filterPantryIngredientCatalog(catalog, searchText, tab, name => foodNames(t, name)),
    ownedNames,
    selectedNames: pick.selectedNames,
    pending: pending.map(({ canonicalName }) => ({ canonicalName, ...pick.details.get(canonicalName) })),
    customEntry,
    pantryError,
    refreshPantry,
    isBusy,
    canConfirm,
    leave,

    press(entry: PantryCatalogEntry) {
      if (isRunning() || ownedNames.has(entry.canonicalName)) return
      if (onChoose) onChoose(entry)
      else setPick(togglePick(pick, entry, searchText, new Date()))
    },
    addCustom() {
      if (isRunning() || !customEntry) return
      if (onChoose) return onChoose(customEntry)
      setPick(pickCustomEntry(pick, customEntry, searchText, new Date()))
      setTab('all')
      setSearchText('')
    },

    edited: edited && {
      item: { ...edited, ...pick.details.get(edited.canonicalName) },
      existingNames: [
        ...ownedNames,
        ...[...pick.selectedNames].filter(name => name !== edited.canonicalName),
      ],
    },
    edit: setEditedName,
    cancelEdit: () => setEditedName(undefined),
    async saveEdit(details: PantryDetails, identity?: PantryItemIdentity) {
      if (edited) setPick(changePicked(pick, catalog, edited.canonicalName, details, identity))
      setEditedName(undefined)
    },

    async confirm() {
      if (!canConfirm) return
      const isStored = await run(async () => {
        try {
          await addPantryItems(toPantryItems(pending, pick))
          return true
        } catch (error) {
          showAlert(t('common.error'), t(storingFailure(error, 'pantryMeal.writeFailed')))
        }
      })
      // Whoever went back meanwhile isn't to be taken back once more.
      if (isStored && isShown.current) leave()
    },
  }
}

export type IngredientPicker = ReturnType<typeof useIngredientPicker>
