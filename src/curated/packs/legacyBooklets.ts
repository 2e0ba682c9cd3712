import type { CuratedPackGroup } from '../catalog/records'
import { groupsOnPages, RECIPES_A_PAGE } from './groupsOnPages'
import data from './legacyBooklets.json'

/** What the app knows of a pack whose catalog entry and pages name no groups. */
export interface LegacyBookletEntry {
  groups: CuratedPackGroup[]
  /** The group of each recipe by its id, in page order. */
  items: ReadonlyMap<string, string>
  recipeCount: number
  pageCount: number
}

interface StoredBooklet {
  /** Their titles. */
  groups: string[]
  items: [recipeId: string, group: number][]
}

const booklets = new Map(
  Object.entries(data as unknown as Record<string, StoredBooklet>).map(([packId, booklet]) => [
    packId,
    describe(booklet),
  ]),
)

export const legacyBooklet = (packId: string): LegacyBookletEntry | undefined => booklets.get(packId)

function describe({ groups, items }: StoredBooklet): LegacyBookletEntry {
  const groupId = (title = '') => `legacy:${title}`
  const groupById = new Map(items.map(([recipeId, group]) => [recipeId, groupId(groups[group])]))
  return {
    groups: groupsOnPages(
      groups.map(title => [groupId(title), title]),
      [...groupById.values()],
    ),
    items: groupById,
    recipeCount: items.length,
    pageCount: Math.ceil(items.length / RECIPES_A_PAGE),
  }
}
