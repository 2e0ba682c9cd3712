import { BUNDLED_BOOKLET_CATALOG_URL } from '../../backend/address'
import { resolveManifestAssetUri } from '../catalog/addresses'
import type {
  CuratedPackGroup,
  CuratedRecipe,
  CuratedRecipeCatalog,
  CuratedRecipePack,
  CuratedRecipePage,
} from '../catalog/records'
import dessertBaking from './data/dessert-baking.json'
import dippingSauces from './data/dipping-sauces.json'
import drinks from './data/drinks.json'
import festival from './data/festival.json'
import quickBreakfast from './data/quick-breakfast.json'
import seasonal from './data/seasonal.json'

/** A pack that comes with the app. Its pictures lie on the server, in a folder of its own. */
export interface BundledPackData {
  id: string
  title: string
  subtitle: string
  description: string
  recipeCount: number
  pageCount: number
  coverImage: string
  groups: CuratedPackGroup[]
  recipes: CuratedRecipe[]
}

const RECIPES_A_PAGE = 10

/** In the order in which they follow the catalog's own. */
const PACKS: BundledPackData[] = [
  seasonal,
  festival,
  dessertBaking,
  drinks,
  quickBreakfast,
  dippingSauces,
].filter(({ recipes }) => recipes.length > 0)

/** Marks a pack as one of the app's. Nothing is ever loaded from it. */
const pageTemplate = (packId: string): string => `bundled-${packId}://page-{page}`

export const isBundledPack = ({ id, pagePathTemplate }: CuratedRecipePack): boolean =>
  pagePathTemplate === pageTemplate(id)

/** The catalog with the app's packs behind its own. Where it has a newer one of the same id, that one stays. */
export function withBundledPacks(catalog: CuratedRecipeCatalog): CuratedRecipeCatalog {
  const isReplaced = ({ id }: BundledPackData) => {
    const own = catalog.packs.find(pack => pack.id === id)
    return own !== undefined && !isBundledPack(own)
  }
  const added = PACKS.filter(data => !isReplaced(data))
  const others = catalog.packs.filter(({ id }) => !added.some(data => data.id === id))
  return { ...catalog, packs: [...others, ...added.map(describePack)] }
}

function describePack({ recipes, coverImage, ...data }: BundledPackData): CuratedRecipePack {
  return {
    ...data,
    pagePathTemplate: pageTemplate(data.id),
    coverImage: bookletImageUri(data.id, coverImage),
  }
}

/** A page of one of the app's packs; nothing for any other. */
export function getBundledPage(pack: CuratedRecipePack, page: number): CuratedRecipePage | undefined {
  const data = isBundledPack(pack) ? PACKS.find(({ id }) => id === pack.id) : undefined
  if (!data) return undefined
  const recipes = data.recipes.slice((page - 1) * RECIPES_A_PAGE, page * RECIPES_A_PAGE)
  return {
    packId: data.id,
    page,
    pageSize: RECIPES_A_PAGE,
    total: data.recipeCount,
    totalPages: data.pageCount,
    recipes: recipes.map(recipe => ({
      ...recipe,
      image: bookletImageUri(data.id, recipe.image),
      thumbnailImage: bookletImageUri(data.id, recipe.thumbnailImage),
    })),
  }
}

const recipesById = new Map(PACKS.flatMap(({ recipes }) => recipes.map(recipe => [recipe.id, recipe])))

/** A recipe as its pack holds it, without the addresses of its pictures. */
export const bundledRecipe = (recipeId: string): CuratedRecipe | undefined => recipesById.get(recipeId)

/** Always beside the release's own catalog, whichever catalog is read. An app without a back end has no pictures. */
function bookletImageUri(packId: string, path: string | undefined): string | undefined {
  if (!path || !/^https?:/i.test(BUNDLED_BOOKLET_CATALOG_URL)) return undefined
  return resolveManifestAssetUri(`${packId}/${path}`, BUNDLED_BOOKLET_CATALOG_URL)
}
