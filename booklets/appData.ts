import type { CuratedRecipe } from '../src/curated/catalog/records'
import type { BundledPack } from '../src/curated/packs/bundledPacks'
import { groupsOnPages, RECIPES_A_PAGE } from '../src/curated/packs/groupsOnPages'
import { foodValuesOf } from './nutrition'
import { pictureName, recipeRecord } from './recipeRecord'
import type { Booklet, BookletRecipe } from './recipes'

interface BundledBooklet extends BundledPack {
  recipes: CuratedRecipe[]
}

/** A booklet as the app carries it. Its recipes are shown as they stand here. */
export function appData(booklet: Booklet, written: BookletRecipe[]): BundledBooklet {
  const { id, title, subtitle, description, pictureRevision, groups = {} } = booklet
  const recipes = inPageOrder(written, Object.keys(groups))
  const values = foodValuesOf(booklet, recipes)
  return {
    id,
    title,
    subtitle,
    description,
    recipeCount: recipes.length,
    pageCount: Math.ceil(recipes.length / RECIPES_A_PAGE),
    coverImage: `images/${id}-cover.jpg`,
    groups: groupsOnPages(
      Object.entries(groups),
      recipes.map(({ group }) => group),
    ),
    recipes: recipes.map(recipe => {
      const picture = `${pictureName(recipe)}.jpg${pictureRevision ? `?rev=${pictureRevision}` : ''}`
      return {
        ...recipeRecord(recipe, values.get(recipe.id)),
        tags: [...groupTags(id, groups[recipe.group]), ...recipe.tags],
        image: `images/${picture}`,
        thumbnailImage: `images/thumb/${picture}`,
        [id === 'seasonal' ? 'season' : 'group']: recipe.group,
      }
    }),
  }
}

/** By their numbers. Ids that name the group count anew in each. */
function inPageOrder(recipes: BookletRecipe[], groupIds: string[]): BookletRecipe[] {
  const place = ({ id, group }: BookletRecipe) =>
    (id.includes(`-${group}-`) ? groupIds.indexOf(group) * 1000 : 0) + Number(id.slice(-3))
  return recipes.toSorted((one, other) => place(one) - place(other))
}

function groupTags(pack: string, title = ''): string[] {
  if (pack === 'seasonal') return [`${title}季`]
  return pack === 'dessert-baking' ? [title, '家庭烘焙'] : []
}
