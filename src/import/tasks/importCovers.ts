import { downloadAndPersistImageUrl } from '../../data/pictureFiles'
import { clock } from '../../platform/clock'
import type { ExtractedRecipe } from '../extraction/extractedRecipe'

const LONGEST_WAIT_MS = 900

/** The recipe with its cover as a file of the app's own, or as it was. */
export async function prepareImportCoverImage(recipe: ExtractedRecipe): Promise<ExtractedRecipe> {
  return recipe.image ? { ...recipe, image: await downloadAndPersistImageUrl(recipe.image) } : recipe
}

/** Recipes don't wait long for their covers: those that come later find their place by themselves. */
export function waitForPreparedImportCovers(
  preparations: Promise<ExtractedRecipe>[],
  recipes: ExtractedRecipe[],
): Promise<ExtractedRecipe[]> {
  return new Promise(resolve => {
    const stopWaiting = clock.after(LONGEST_WAIT_MS, () => resolve(recipes))
    void Promise.all(preparations).then(prepared => {
      stopWaiting()
      resolve(prepared)
    })
  })
}
