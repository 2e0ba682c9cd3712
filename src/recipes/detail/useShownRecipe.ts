import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Recipe } from '../../domain/records'
import { normalizeServings, stepServings } from '../servings'

const withValidServings = (recipe: Recipe): Recipe => ({
  ...recipe,
  servings: normalizeServings(recipe.servings),
})

/**
 * The recipe with that id: at first as the library knows it, then read anew whenever its screen comes into view, as
 * another screen may have changed it.
 * Stepping through the servings changes only what is shown.
 */
export function useShownRecipe(id: string | undefined) {
  const { recipes, getRecipe, updateRecipe } = useDatabase()
  const [recipe, setRecipe] = useState<Recipe | null | undefined>(() => {
    const known = recipes.find(other => String(other.id) === id)
    return known && withValidServings(known)
  })
  const [hasFailed, setHasFailed] = useState(false)
  const [servings, setServings] = useState(recipe?.servings)

  const read = useCallback(() => {
    let inView = true
    // No recipe has the number 0.
    getRecipe(Number.parseInt(id ?? '', 10) || 0).then(
      stored => {
        if (!inView) return
        const shown = stored && withValidServings(stored)
        setRecipe(shown)
        setServings(shown?.servings)
      },
      error => {
        console.error('getRecipe error:', error)
        setHasFailed(true)
      },
    )
    return () => {
      inView = false
    }
  }, [getRecipe, id])
  useFocusEffect(read)

  /** Stores what the recipe's amounts are for. */
  async function saveServings(recipeId: number, stored: number): Promise<void> {
    await updateRecipe(recipeId, { servings: stored })
    setRecipe(shown => shown && { ...shown, servings: stored })
    setServings(stored)
  }

  return {
    /** Undefined until it has been read, null when there is none. */
    recipe,
    hasFailed,
    readAgain() {
      setHasFailed(false)
      read()
    },
    servings,
    /** What the amounts are multiplied by; absent when the recipe doesn't say what they are for. */
    amountScale: recipe?.servings && servings ? servings / recipe.servings : undefined,
    stepServings: (step: 1 | -1) => setServings(shown => shown && stepServings(shown, step)),
    saveServings,
  }
}
