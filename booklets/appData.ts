import type { CuratedRecipe } from '../src/curated/catalog/records'
import type { BundledPack } from '../src/curated/packs/bundledPacks'
import { foodValuesOf } from './nutrition'
import { RECIPES_A_PAGE, recipeRecord } from './recipeRecord'
import type { Booklet, BookletRecipe } from './recipes'

export interface BundledBooklet extends BundledPack {
  recipes: CuratedRecipe[]
}

/**
 * A booklet as the app carries it. Its recipes are shown as they stand here. One that still lacks some has none, and
 * the app leaves it out.
 */
export function appData(booklet: Booklet, written: BookletRecipe[]): BundledBooklet {
  const { id, title, subtitle, description, recipeCount } = booklet
  const recipes = written.length === recipeCount ? inPageOrder(booklet, written) : []
  const values = foodValuesOf(booklet, recipes)
  const groups = Object.entries(booklet.groups).map(([group, title]) => {
    const places = recipes.flatMap((recipe, place) => (recipe.group === group ? [place] : []))
    const pages = new Set(places.map(place => Math.floor(place / RECIPES_A_PAGE) + 1))
    return { id: group, title, recipeCount: places.length, pages: [...pages] }
  })
  return {
    id,
    title,
    subtitle,
    description,
    recipeCount: recipes.length,
    pageCount: Math.ceil(recipes.length / RECIPES_A_PAGE),
    coverImage: `images/${id}-cover.jpg`,
    groups,
    recipes: recipes.map(recipe => ({
      ...recipeRecord(recipe, values.get(recipe.id)),
      tags: [...groupTags(recipe, booklet), ...recipe.tags],
      ...pictures(recipe, booklet),
      [id === 'seasonal' ? 'season' : 'group']: recipe.group,
    })),
  }
}

/** By their numbers. Ids that name the group count anew in each. */
function inPageOrder({ groups }: Booklet, recipes: BookletRecipe[]): BookletRecipe[] {
  const order = Object.keys(groups)
  const place = ({ id, group }: BookletRecipe) =>
    (id.includes(`-${group}-`) ? order.indexOf(group) * 1000 : 0) + Number(id.slice(-3))
  return recipes.toSorted((one, other) => place(one) - place(other))
}

function groupTags({ pack, group }: BookletRecipe, { groups }: Booklet): string[] {
  const title = Object.entries(groups).find(([id]) => id === group)?.[1] ?? ''
  if (pack === 'seasonal') return [`${title}季`]
  return pack === 'dessert-baking' ? [title, '家庭烘焙'] : []
}

/** One sauce has kept the picture that it had in the booklet's first edition. */
const PICTURES: Record<string, string> = { 'dipping-sauces-v2-021': 'dipping-sauces-021' }

function pictures({ id }: BookletRecipe, { pictureRevision }: Booklet) {
  const file = `${PICTURES[id] ?? id}.jpg${pictureRevision ? `?rev=${pictureRevision}` : ''}`
  return { image: `images/${file}`, thumbnailImage: `images/thumb/${file}` }
}
