import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback } from 'react'

/** What can be cooked from the pantry shows over the pantry itself; this address leads there. */
export default function IngredientRecipeAssistant() {
  const router = useRouter()
  // Back to the tabs that are open already, so that this address leaves no trace in the history.
  useFocusEffect(useCallback(() => router.dismissTo('/(tabs)/pantry?openMatches=1'), [router]))
  return null
}
