import { useDeferredValue, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { ALL_CATEGORIES, listCategoryChoices } from '../../domain/recipeCategories'
import { createRecipeSearchQuery, type RecipeSortKey, searchRecipes } from '../../domain/recipeSearch'
import { useLanguage } from '../../frame/LanguageProvider'
import { arrangeRecipes } from './recipeList'
import { DEFAULT_SORT_KEY } from './sortChoices'

/** The user's recipes as the tab lists them, and the choices that decide which show and in what order. */
export function useRecipeLibrary() {
  const { recipes, newestRecipes, cookRecords, categories, isLoading } = useDatabase()
  const { resolvedLanguage: language } = useLanguage()
  const [searchText, setSearchText] = useState('')
  const [chosenCategory, setCategory] = useState(ALL_CATEGORIES)
  const [sortKey, setSortKey] = useState<RecipeSortKey>(DEFAULT_SORT_KEY)

  const categoryChoices = listCategoryChoices(categories)
  // The category got another name or was removed.
  const category = categoryChoices.includes(chosenCategory) ? chosenCategory : ALL_CATEGORIES
  if (category !== chosenCategory) setCategory(category)

  const arranged = arrangeRecipes(recipes, cookRecords, { category, sortKey, language })
  // The list may come a moment after the letter: the field never waits for it.
  const query = createRecipeSearchQuery(useDeferredValue(searchText))

  const isFiltered = query.text !== '' || category !== ALL_CATEGORIES
  // Until all recipes are read, the newest stand for the beginning of the list, where that starts with them.
  const isReading = isLoading && recipes.length === 0
  const beginning = isFiltered || sortKey !== DEFAULT_SORT_KEY ? [] : newestRecipes

  return {
    shownRecipes: isReading ? beginning : searchRecipes(arranged, query),
    isReading,
    isFiltered,
    searchText,
    setSearchText,
    categoryChoices,
    category,
    setCategory,
    sortKey,
    setSortKey,
  }
}
