import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import { withLocalDataConsistencyLock } from '../data/localDataLock'
import { getAllPantryItems } from '../data/pantryRows'
import { pantryKey } from '../domain/foods'
import { PantryIngredientPickerScreen } from './ingredientPicker/PantryIngredientPickerScreen'
import { PantryItemEditor } from './itemEditor/PantryItemEditor'
import { NameTakenError, type PantryItemDetails, type PantryItemIdentity } from './itemEditor/pantryItemForm'
import type { FormSheetControls } from './sheets/PantryFormSheet'
import { useBackStep } from './useBackStep'

const NEW_FOOD = { canonicalName: '', category: '其他' }

/** Adds one food to the pantry. Its name is typed or chosen from the library. */
export function PantryAddForm({ close, setBusy, setUnsaved }: FormSheetControls) {
  const { pantryItems, pantryError, refreshPantry, addPantryItems } = useDatabase()
  // Takes the choice while the library is open.
  const [choosing, setChoosing] = useState<{ apply: (choice: PantryItemIdentity) => void }>()
  const closeLibrary = () => setChoosing(undefined)

  useBackStep(!!choosing, closeLibrary)

  async function add(details: PantryItemDetails, identity?: PantryItemIdentity) {
    if (!identity || pantryError) throw new Error('Pantry unavailable')
    // Storing leaves a food alone that came into the pantry since the form knew its names. While the lists are still
    // being loaded this waits for them.
    const stored = await withLocalDataConsistencyLock(getAllPantryItems)
    const key = pantryKey(identity.canonicalName)
    const isTaken = stored.some(item => pantryKey(item.canonicalName) === key)
    if (isTaken) {
      void refreshPantry()
      throw new NameTakenError(identity.canonicalName)
    }
    await addPantryItems([{ ...identity, ...details }])
    close()
  }

  return (
    <>
      <View style={[styles.form, choosing && styles.hidden]}>
        <PantryItemEditor
          item={NEW_FOOD}
          editableName
          existingNames={pantryItems.map(item => item.canonicalName)}
          onSave={add}
          onBusyChange={setBusy}
          onUnsavedChange={setUnsaved}
          onBrowse={apply => {
            Keyboard.dismiss()
            setChoosing({ apply })
          }}
        />
      </View>
      {choosing && (
        <PantryIngredientPickerScreen
          onClose={closeLibrary}
          onChoose={entry => {
            choosing.apply(entry)
            closeLibrary()
          }}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ form: { flex: 1 }, hidden: { display: 'none' } })
