import { useDeferredValue, useEffect, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { ALL_CATEGORIES, listCategoryChoices } from '../../domain/recipeCategories'
import {
  createRecipeSearchQuery,
  prepareRecipeSearch,
  type RecipeSortKey,
  searchRecipes,
} from '../../domain/recipeSearch'
import type { PlannedRecipe } from '../../domain/records'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { arrangeRecipes } from './arrangeRecipes'
import { DEFAULT_SORT_KEY } from './sortChoices'

/** The user's recipes as the tab lists them, and the choices that decide which show and in what order. */
export function useRecipeLibrary() {
  const { t } = useLanguage()
  const { recipes, newestRecipes, categories, isLoading } = useDatabase()
  const [searchText, setSearchText] = useState('')
  const [chosenCategory, setCategory] = useState(ALL_CATEGORIES)
  const [sortKey, setSortKey] = useState<RecipeSortKey>(DEFAULT_SORT_KEY)

  const categoryChoices = listCategoryChoices(categories)
  // The category got another name or was removed.
  const category = categoryChoices.includes(chosenCategory) ? chosenCategory : ALL_CATEGORIES
  if (category !== chosenCategory) setCategory(category)

  usePreparedSearch(recipes)
  const arranged = useArrangedRecipes(category, sortKey)
  // The list may come a moment after the letter: the field never waits for it.
  const listedText = useDeferredValue(searchText)
  const query = createRecipeSearchQuery(listedText)
  const found = searchRecipes(arranged, query, name => recipeLabel(t, name))

  const isFiltered = query.text !== '' || category !== ALL_CATEGORIES
  // Until all recipes are read, the newest stand for the beginning of the list, where that starts with them.
  const isReading = isLoading && recipes.length === 0
  const beginning = isFiltered || sortKey !== DEFAULT_SORT_KEY ? [] : newestRecipes

  return {
    shownRecipes: isReading ? beginning : found,
    isReading,
    isFiltered,
    /** Another text means another list, to be read from its top. */
    selection: [category, sortKey, query.phrase].join('\n'),
    searchText,
    setSearchText,
    categoryChoices,
    category,
    setCategory,
    sortKey,
    setSortKey,
  }
}

/** A hook of its own, so that thousands of recipes aren't sorted again at every letter of a search. */
function useArrangedRecipes(category: string, sortKey: RecipeSortKey): PlannedRecipe[] {
  const { recipes, cookRecords } = useDatabase()
  const { resolvedLanguage: language } = useLanguage()
  return arrangeRecipes(recipes, cookRecords, { category, sortKey, language })
}

const RECIPES_AT_A_TIME = 50

/** Gets the recipes ready for the first letter of a search while the app has nothing else to do. */
function usePreparedSearch(recipes: PlannedRecipe[]): void {
  useEffect(() => {
    let next = 0
    function prepare(deadline: IdleDeadline) {
      while (next < recipes.length && deadline.timeRemaining() > 2) {
        prepareRecipeSearch(recipes.slice(next, next + RECIPES_AT_A_TIME))
        next += RECIPES_AT_A_TIME
      }
      if (next < recipes.length) waiting = requestIdleCallback(prepare)
    }
    let waiting = requestIdleCallback(prepare)
    return () => cancelIdleCallback(waiting)
  }, [recipes])
}
