import type { CuratedRecipe, CuratedRecipePack } from '../../curated/catalog/records'
import {
  appendCuratedRecipePage,
  getCuratedGroupPages,
  getCuratedRecipePageOrder,
} from '../../curated/order/curatedOrder'
import type { CuratedSort } from './useCuratedSort'

/** What has been loaded of a pack. */
export interface CuratedPackPageState {
  recipes: CuratedRecipe[]
  /** In the order in which they arrived. */
  loadedPages: number[]
  /** The order and the group for which these pages were loaded. */
  sequenceKey: string
  hasMore: boolean
  loading: boolean
  error?: string
}

export const getSequenceKey = ({ mode, seed }: CuratedSort, groupId: string | undefined): string =>
  [mode, seed, groupId ?? 'all'].join(':')

/** The pack's pages, or those with recipes of the group, as they are to be loaded. */
export function getPageOrder(
  pack: CuratedRecipePack,
  { mode, seed }: CuratedSort,
  groupId: string | undefined,
): number[] {
  const pages = getCuratedGroupPages(pack, groupId)
  return getCuratedRecipePageOrder(pack.pageCount, mode, seed, pack.id).filter(page => pages.includes(page))
}

/** A page is about to load. What was loaded for another order or group goes. */
export function withLoadingPage(
  state: CuratedPackPageState | undefined,
  sequenceKey: string,
): CuratedPackPageState {
  const { recipes, loadedPages } =
    state?.sequenceKey === sequenceKey ? state : { recipes: [], loadedPages: [] }
  return { recipes, loadedPages, sequenceKey, hasMore: true, loading: true }
}

export function withLoadedPage(
  state: CuratedPackPageState,
  page: number,
  pageRecipes: CuratedRecipe[],
  { mode, seed }: CuratedSort,
  pageOrder: number[],
): CuratedPackPageState {
  const loadedPages = [...new Set([...state.loadedPages, page])]
  return {
    ...state,
    recipes: appendCuratedRecipePage(state.recipes, pageRecipes, mode, seed),
    loadedPages,
    hasMore: loadedPages.length < pageOrder.length,
    loading: false,
  }
}

/** A page that failed is none of those loaded, so it is also the next one. */
export const getNextPage = (state: CuratedPackPageState | undefined, pageOrder: number[]) =>
  pageOrder.find(page => !state?.loadedPages.includes(page))

/** As many as fill a screen, so that the list can be scrolled to its end, where it asks for more. */
const SCREENFUL = 10

/** Whether the next page is to load without the user asking for it. After a failure it is up to the user. */
export function needsPage(state: CuratedPackPageState | undefined, shownCount: number): boolean {
  return !state || (shownCount < SCREENFUL && state.hasMore && !state.loading && !state.error)
}
