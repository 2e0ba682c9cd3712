import type { CuratedPackGroup } from '../catalog/records'

export const RECIPES_A_PAGE = 10

/** Where a pack's groups stand. `groupOfEach` names the group of every recipe, in the order of the pages. */
export function groupsOnPages(
  titles: (readonly [id: string, title: string])[],
  groupOfEach: string[],
): CuratedPackGroup[] {
  return titles.map(([id, title]) => {
    const places = groupOfEach.flatMap((group, place) => (group === id ? [place] : []))
    const pages = new Set(places.map(place => Math.floor(place / RECIPES_A_PAGE) + 1))
    return { id, title, recipeCount: places.length, pages: [...pages] }
  })
}
