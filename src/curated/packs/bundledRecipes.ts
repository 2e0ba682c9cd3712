import type { CuratedRecipe, CuratedRecipePack, CuratedRecipePage } from '../catalog/records'
import { bookletImageUri, isBundledPack } from './bundledPacks'
import dessertBaking from './data/dessert-baking.json'
import dippingSauces from './data/dipping-sauces.json'
import drinks from './data/drinks.json'
import festival from './data/festival.json'
import quickBreakfast from './data/quick-breakfast.json'
import seasonal from './data/seasonal.json'
import { RECIPES_A_PAGE } from './groupsOnPages'

// The bulk of what the app knows of curated recipes. Only what shows them may import it, and only when it is opened.

const recipesByPack = new Map<string, CuratedRecipe[]>([
  ['seasonal', seasonal],
  ['festival', festival],
  ['dessert-baking', dessertBaking],
  ['drinks', drinks],
  ['quick-breakfast', quickBreakfast],
  ['dipping-sauces', dippingSauces],
])

/** A page of one of the app's packs; nothing for any other. */
export function getBundledPage(pack: CuratedRecipePack, page: number): CuratedRecipePage | undefined {
  const all = isBundledPack(pack) ? recipesByPack.get(pack.id) : undefined
  if (!all) return undefined
  const recipes = all.slice((page - 1) * RECIPES_A_PAGE, page * RECIPES_A_PAGE)
  return {
    packId: pack.id,
    page,
    pageSize: RECIPES_A_PAGE,
    total: pack.recipeCount,
    totalPages: pack.pageCount,
    recipes: recipes.map(recipe => ({
      ...recipe,
      image: bookletImageUri(pack.id, recipe.image),
      thumbnailImage: bookletImageUri(pack.id, recipe.thumbnailImage),
    })),
  }
}

const recipesById = new Map([...recipesByPack.values()].flat().map(recipe => [recipe.id, recipe]))

/** A recipe as its pack holds it, without the addresses of its pictures. */
export const bundledRecipe = (recipeId: string): CuratedRecipe | undefined => recipesById.get(recipeId)
