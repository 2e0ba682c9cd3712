/*
 * Holds an on/off view over a shopping list that links rows to the days and recipes needing them.
 * While it is on, sources are worked out from rows, plans and recipes at each render, the recipe
 * options come from those sources, and the filters are checked against the options before they
 * narrow the rows. While it is off, the rows pass through as they are.
 */
import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Plan, ShoppingItem } from '../../domain/records'
import { haptics } from '../../frame/haptics'
import {
  filterRows,
  findRowSources,
  listDateOptions,
  listRecipeOptions,
  NO_FILTERS,
  type ShoppingFilterOption,
  type ShoppingFilters,
  type ShoppingSourceMeta,
} from './shoppingSources'

const NO_SOURCES: Map<number, ShoppingSourceMeta> = new Map()

/** The view that says what each row is needed for, and its filters by day and recipe. */
export function useRelatedRecipes(rows: ShoppingItem[], plans: Plan[], weekKey: string | undefined) {
  const { recipes } = useDatabase()
  const [isOn, setIsOn] = useState(false)
  const [filters, setFilters] = useState(NO_FILTERS)

  const sources = isOn ? findRowSources(rows, plans, recipes, weekKey) : NO_SOURCES
  const dateOptions = listDateOptions(rows, plans, weekKey)
  const recipeOptions = listRecipeOptions(sources)
  // A choice that is no longer on offer would hide everything.
  const offered = {
    date: isOffered(filters.date, dateOptions) ? filters.date : 'all',
    recipe: isOffered(filters.recipe, recipeOptions) ? filters.recipe : 'all',
  }
  // Setting state during render makes React render again at once with the corrected filters. That
  // settles after one round: 'all' always counts as offered, so a recipe '5' that dropped out
  // becomes 'all' and the next comparison finds no difference.
  if (offered.date !== filters.date || offered.recipe !== filters.recipe) setFilters(offered)

  return {
    isOn,
    sources,
    dateOptions,
    recipeOptions,
    filters: offered,
    visibleRows: isOn ? filterRows(rows, offered, sources) : rows,
    toggle() {
      setIsOn(!isOn)
      setFilters(NO_FILTERS)
    },
    choose(choice: Partial<ShoppingFilters>) {
      haptics.selection()
      setFilters({ ...offered, ...choice })
    },
  }
}

const isOffered = (value: string, options: ShoppingFilterOption[]) =>
  value === 'all' || options.some(option => option.value === value)
