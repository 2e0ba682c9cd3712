import { useEffect, useState } from 'react'
import type { CuratedRecipeSortMode } from '../../data/curatedPreferences'
import { fetchCuratedRecipePage } from '../catalog/curatedPages'
import type { CuratedRecipe, CuratedRecipePack } from '../catalog/records'
import { appendCuratedRecipePage } from './curatedOrder'

interface SearchedPages {
  enabled: boolean
  pack: CuratedRecipePack | undefined
  pageOrder: number[]
  sortMode: CuratedRecipeSortMode
  seed: number
}

interface Result {
  /** What was asked for. */
  key: string
  recipes: CuratedRecipe[]
  error?: string
}

const NO_RECIPES: CuratedRecipe[] = []

/** All recipes of a pack, or of the given pages, at once: a search by ingredients looks through every one of them. */
export function useCuratedIngredientSearch({ enabled, pack, pageOrder, sortMode, seed }: SearchedPages) {
  const [result, setResult] = useState<Result>()
  const [attempt, setAttempt] = useState(0)
  const isSearching = enabled && pack !== undefined
  const key = JSON.stringify([pack, pageOrder, sortMode, seed, attempt])

  useEffect(() => {
    if (!isSearching) {
      setResult(undefined)
      return
    }
    let isCurrent = true
    const finish = (found: Omit<Result, 'key'>) => isCurrent && setResult({ key, ...found })
    Promise.all(pageOrder.map(page => fetchCuratedRecipePage(pack, page))).then(
      pages => {
        const append = (recipes: CuratedRecipe[], page: { recipes: CuratedRecipe[] }) =>
          appendCuratedRecipePage(recipes, page.recipes, sortMode, seed)
        finish({ recipes: pages.reduce(append, []) })
      },
      error => finish({ recipes: NO_RECIPES, error: String(error) }),
    )
    return () => {
      isCurrent = false
    }
  }, [isSearching, key])

  // What was found for an earlier question isn't shown for a moment either.
  const current = isSearching && result?.key === key ? result : undefined
  return {
    recipes: current?.recipes ?? NO_RECIPES,
    loading: isSearching && !current,
    error: current?.error,
    retry: () => setAttempt(count => count + 1),
  }
}
