import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react'
import { fetchCuratedRecipePage } from '../../curated/catalog/curatedPages'
import type { CuratedRecipe, CuratedRecipePack } from '../../curated/catalog/records'
import { filterCuratedRecipesByGroup } from '../../curated/order/curatedOrder'
import { useCuratedIngredientSearch } from '../../curated/order/useCuratedIngredientSearch'
import { createRecipeSearchQuery, searchRecipes } from '../../domain/recipeSearch'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import {
  type CuratedPackPageState,
  getNextPage,
  getPageOrder,
  getSequenceKey,
  needsPage,
  withLoadedPage,
  withLoadingPage,
} from './packPages'
import type { CuratedSort } from './useCuratedSort'

interface ShownRecipes {
  pack: CuratedRecipePack | undefined
  groupId: string | undefined
  sort: CuratedSort
  searchText: string
  /** Leaves a recipe out, whatever is searched. */
  isHidden: (recipe: CuratedRecipe) => boolean
}

export type CuratedRecipes = ReturnType<typeof useCuratedRecipes>

/** The recipes of a pack as they are to be shown, loaded page by page while the user reads on. */
export function useCuratedRecipes({ pack, groupId, sort, searchText, isHidden }: ShownRecipes) {
  const { t } = useLanguage()
  const [states, setStates] = useState<Readonly<Record<string, CuratedPackPageState | undefined>>>({})
  // The list may come a moment after the letter: the field never waits for it.
  const query = createRecipeSearchQuery(useDeferredValue(searchText))
  const sequenceKey = getSequenceKey(sort, groupId)
  const pageOrder = pack ? getPageOrder(pack, sort, groupId) : []
  const search = useCuratedIngredientSearch({
    enabled: query.isMultiIngredient,
    pack,
    pageOrder,
    sortMode: sort.mode,
    seed: sort.seed,
  })

  const latest = pack && states[pack.id]
  const paging = latest?.sequenceKey === sequenceKey ? latest : undefined
  const shown = query.isMultiIngredient ? { ...search, hasMore: false } : paging
  const ofGroup = filterCuratedRecipesByGroup(shown?.recipes ?? [], groupId)
  const recipes = searchRecipes(ofGroup, query, name => recipeLabel(t, name)).filter(
    recipe => !isHidden(recipe),
  )

  async function loadCuratedPackPage(pack: CuratedRecipePack, page: number) {
    /** What arrives for an earlier order or group counts for nothing. */
    const change = (next: (state: CuratedPackPageState) => CuratedPackPageState) =>
      setStates(states => {
        const state = states[pack.id]
        return state?.sequenceKey === sequenceKey ? { ...states, [pack.id]: next(state) } : states
      })
    setStates(states => ({ ...states, [pack.id]: withLoadingPage(states[pack.id], sequenceKey) }))
    try {
      const { recipes } = await fetchCuratedRecipePage(pack, page)
      change(state => withLoadedPage(state, page, recipes, sort, pageOrder))
    } catch (error) {
      console.warn(`load curated recipe pack ${pack.id} page ${page} failed`, error)
      change(state => ({ ...state, loading: false, error: String(error) }))
    }
  }

  /** Also the way to try a failed page again. */
  function loadMoreCuratedRecipes() {
    const page = getNextPage(paging, pageOrder)
    if (pack && page && !paging?.loading) void loadCuratedPackPage(pack, page)
  }

  const isPageNeeded = !query.isMultiIngredient && needsPage(paging, recipes.length)
  const loadNeededPage = useEffectEvent(loadMoreCuratedRecipes)
  useEffect(() => {
    if (isPageNeeded) loadNeededPage()
  }, [isPageNeeded, pack, sequenceKey, paging])

  return {
    recipes,
    isLoading: pack !== undefined && (!shown || shown.loading || isPageNeeded),
    hasFailed: !!shown?.error,
    isSearching: query.text !== '',
    /** Not only a group or what was searched. */
    isWhole: !groupId && query.text === '',
    /** Another list, to be read from its top. */
    selection: [pack?.id, sequenceKey, query.phrase].join('\n'),
    loadMore: query.isMultiIngredient ? undefined : loadMoreCuratedRecipes,
    retry: query.isMultiIngredient ? search.retry : loadMoreCuratedRecipes,
  }
}
