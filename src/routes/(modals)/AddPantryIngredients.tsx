import { Stack } from 'expo-router'
import { useState } from 'react'
import { PantryIngredientPickerScreen } from '../../pantry/ingredientPicker/PantryIngredientPickerScreen'

export default function AddPantryIngredientsRoute() {
  const [isBusy, setIsBusy] = useState(false)
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: !isBusy }} />
      <PantryIngredientPickerScreen onBusyChange={setIsBusy} />
    </>
  )
}
