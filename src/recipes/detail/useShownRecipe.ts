import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Recipe } from '../../domain/records'
import { normalizeServings, stepServings } from './servings'

/**
 * The recipe with that id, read anew whenever its screen comes into view: another screen may have changed it.
 * Stepping through the servings changes only what is shown.
 */
export function useShownRecipe(id: string | undefined) {
  const { getRecipe, updateRecipe } = useDatabase()
  const [recipe, setRecipe] = useState<Recipe>()
  const [servings, setServings] = useState<number>()

  useFocusEffect(
    useCallback(() => {
      const recipeId = Number.parseInt(id ?? '0', 10)
      if (Number.isNaN(recipeId)) return
      let inView = true
      getRecipe(recipeId).then(
        stored => {
          if (!inView || !stored) return
          const storedServings = normalizeServings(stored.servings)
          setRecipe({ ...stored, servings: storedServings })
          setServings(storedServings)
        },
        error => console.error('getRecipe error:', error),
      )
      return () => {
        inView = false
      }
    }, [getRecipe, id]),
  )

  /** Stores what the recipe's amounts are for. */
  async function saveServings(recipeId: number, stored: number): Promise<void> {
    await updateRecipe(recipeId, { servings: stored })
    setRecipe(shown => (shown?.id === recipeId ? { ...shown, servings: stored } : shown))
    setServings(stored)
  }

  return {
    recipe,
    servings,
    /** What the amounts are multiplied by; absent when the recipe doesn't say what they are for. */
    amountScale: recipe?.servings && servings ? servings / recipe.servings : undefined,
    stepServings: (step: 1 | -1) => setServings(shown => shown && stepServings(shown, step)),
    saveServings,
  }
}
