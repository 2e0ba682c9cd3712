import { useEffect, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { useLanguage } from '../../frame/LanguageProvider'
import { prepareRecipeSharePosterHtml } from '../documents/preparedPosters'
import type { Poster } from './PosterScreen'

/** The poster of the recipe with that id. It comes with all its photos at once. */
export function useRecipePoster(id: string | undefined): Poster {
  const { getRecipe } = useDatabase()
  const { resolvedLanguage: language } = useLanguage()
  const [poster, setPoster] = useState<Poster>({})
  useEffect(() => {
    let isNewest = true
    const show = (made: Poster) => isNewest && setPoster(made)
    async function make() {
      const recipeId = Number(id)
      const recipe = Number.isInteger(recipeId) && recipeId > 0 && (await getRecipe(recipeId))
      show(recipe ? { html: await prepareRecipeSharePosterHtml({ recipe, language }) } : { hasFailed: true })
    }
    show({})
    make().catch(error => {
      console.warn('Poster not made:', error)
      show({ hasFailed: true })
    })
    return () => {
      isNewest = false
    }
  }, [id, language, getRecipe])
  return poster
}
