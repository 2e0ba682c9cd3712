import type { CuratedRecipeSortMode } from '../../data/curatedPreferences'
import { hashText } from '../../domain/textToken'
import type { CuratedPackGroup, CuratedRecipe, CuratedRecipePack } from '../catalog/records'

/** Packs that this list lacks follow, as the catalog has them. */
const PACK_ORDER = [
  'seasonal',
  'home-cooking',
  'quick-dishes',
  'steam-menu',
  'quick-breakfast',
  'screenshot-solo',
  'screenshot-fat-loss',
  'baby-food',
  'period-warm-food',
  'festival',
  'dessert-baking',
  'drinks',
  'dipping-sauces',
]

export function orderCuratedPacks(packs: CuratedRecipePack[]): CuratedRecipePack[] {
  const place = ({ id }: CuratedRecipePack) => (PACK_ORDER.includes(id) ? PACK_ORDER.indexOf(id) : Infinity)
  return [...packs].sort((a, b) => (place(a) === place(b) ? 0 : place(a) - place(b)))
}

const pagesUpTo = (count: number): number[] =>
  Array.from({ length: Math.max(0, count) }, (_, index) => index + 1)

/** The pages on which the group's recipes stand; without a group, all. */
export function getCuratedGroupPages(pack: CuratedRecipePack, groupId?: string | null): number[] {
  const group: CuratedPackGroup | undefined = pack.groups?.find(({ id }) => id === groupId)
  return group?.pages ?? pagesUpTo(pack.pageCount)
}

export function filterCuratedRecipesByGroup(
  recipes: CuratedRecipe[],
  groupId?: string | null,
): CuratedRecipe[] {
  return groupId ? recipes.filter(({ group, season }) => (group || season) === groupId) : recipes
}

/** The pack's pages as they are to be loaded. The same seed gives the same order. */
export function getCuratedRecipePageOrder(
  pageCount: number,
  mode: CuratedRecipeSortMode,
  seed: number,
  packId: string,
): number[] {
  const pages = pagesUpTo(pageCount)
  if (mode !== 'random') return pages
  const rank = (page: number) => getRandomRank(`${packId}:page:${page}`, seed)
  return pages.sort((a, b) => rank(a) - rank(b))
}

/** Adds a page's recipes, each once. Those shown so far keep their places. */
export function appendCuratedRecipePage(
  shown: CuratedRecipe[],
  page: CuratedRecipe[],
  mode: CuratedRecipeSortMode,
  seed: number,
): CuratedRecipe[] {
  const known = new Set(shown.map(({ id }) => id))
  const added = page.filter(({ id }) => !known.has(id) && known.add(id))
  return [...shown, ...(mode === 'random' ? sortCuratedRecipesRandomly(added, seed) : added)]
}

function sortCuratedRecipesRandomly(recipes: CuratedRecipe[], seed: number): CuratedRecipe[] {
  return [...recipes].sort(
    (a, b) => getRandomRank(a.id, seed) - getRandomRank(b.id, seed) || a.id.localeCompare(b.id),
  )
}

/** A place that seems to be drawn by lot: the text's hash, mixed with the seed by "lowbias32". */
export function getRandomRank(text: string, seed: number): number {
  let rank = hashText(text) ^ seed
  rank = Math.imul(rank ^ (rank >>> 16), 0x7feb352d)
  rank = Math.imul(rank ^ (rank >>> 15), 0x846ca68b)
  return (rank ^ (rank >>> 16)) >>> 0
}
