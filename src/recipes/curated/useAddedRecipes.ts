import { useEffect, useRef, useState } from 'react'
import { getCuratedRecipeExternalId, toLocalRecipe } from '../../curated/catalog/curatedRecipes'
import type { CuratedRecipe } from '../../curated/catalog/records'
import { copyCuratedImage } from '../../curated/images/curatedImages'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { trackLibraryEvent } from '../libraryEvents'
import { kitchenCategory } from './kitchenCategory'

/** Which of a pack's recipes are in the library, and how others get there. */
export function useAddedRecipes(packId: string | undefined) {
  const { t } = useLanguage()
  const { addRecipe, categories } = useDatabase()
  const libraryIds = useExternalIds()
  const [addingIds, setAddingIds] = useState<readonly string[]>([])
  // Known at once, so that a second touch before the next drawing makes no second copy. An id stays until the library
  // shows the copy.
  const underWay = useRef(new Set<string>())
  const externalId = (recipe: CuratedRecipe) => getCuratedRecipeExternalId(recipe.id, packId)

  useEffect(() => {
    for (const id of underWay.current) if (libraryIds.has(id)) underWay.current.delete(id)
  }, [libraryIds])

  /** Older copies don't say from which pack they are. */
  const isCuratedRecipeAdded = (recipe: CuratedRecipe): boolean =>
    libraryIds.has(externalId(recipe)) || libraryIds.has(getCuratedRecipeExternalId(recipe.id))

  /** Gives whether a copy was stored. */
  async function addCuratedRecipe(recipe: CuratedRecipe): Promise<boolean> {
    if (isCuratedRecipeAdded(recipe)) {
      showAlert(t('common.notice'), t('recipes.curatedAlreadyAdded'))
      return false
    }
    const key = externalId(recipe)
    if (underWay.current.has(key)) return false
    underWay.current.add(key)
    setAddingIds(ids => [...ids, recipe.id])
    try {
      const copy = toLocalRecipe(recipe, packId)
      const category = kitchenCategory(copy.category, categories)
      const image = (await copyCuratedImage(recipe.image, recipe.thumbnailImage)) ?? copy.image
      const id = await addRecipe({ ...copy, category, image })
      haptics.success()
      trackLibraryEvent('recipes_curated_add', {
        recipe_id: id,
        curated_id: recipe.id,
        pack_id: packId ?? null,
      })
      return true
    } catch (error) {
      console.error('addCuratedRecipe error:', error)
      underWay.current.delete(key)
      haptics.error()
      showAlert(t('common.error'), t(storingFailure(error, 'recipes.curatedAddFailed')))
      return false
    } finally {
      setAddingIds(ids => ids.filter(id => id !== recipe.id))
    }
  }

  return {
    isCuratedRecipeAdded,
    isAdding: ({ id }: CuratedRecipe) => addingIds.includes(id),
    addCuratedRecipe,
  }
}

/** Of all recipes in the library. A hook of its own, so that thousands are looked through only when they change. */
function useExternalIds(): ReadonlySet<string | undefined> {
  const { recipes } = useDatabase()
  return new Set(recipes.map(({ externalId }) => externalId))
}
