import type { CuratedPackGroup } from '../catalog/records'
import table from './legacyBooklets.json'

/** What the app knows of a pack whose catalog entry and pages name no groups. */
export interface LegacyBookletEntry {
  groups: CuratedPackGroup[]
  /** The group of each recipe by its id, in page order. */
  items: ReadonlyMap<string, string>
  recipeCount: number
  pageCount: number
}

const RECIPES_A_PAGE = 10

const booklets = new Map(
  Object.entries(table as unknown as Record<string, { groups: string[]; items: [string, number][] }>).map(
    ([packId, { groups, items }]) => [packId, describe(groups, items)],
  ),
)

export const legacyBooklet = (packId: string): LegacyBookletEntry | undefined => booklets.get(packId)

function describe(titles: string[], items: [recipeId: string, group: number][]): LegacyBookletEntry {
  const groups = titles.map((title, index) => {
    const places = items.flatMap(([, group], place) => (group === index ? [place] : []))
    const pages = new Set(places.map(place => Math.floor(place / RECIPES_A_PAGE) + 1))
    return { id: `legacy:${title}`, title, recipeCount: places.length, pages: [...pages] }
  })
  return {
    groups,
    items: new Map(items.map(([recipeId, group]) => [recipeId, `legacy:${titles[group]}`])),
    recipeCount: items.length,
    pageCount: Math.ceil(items.length / RECIPES_A_PAGE),
  }
}
