import type { ExtractedRecipe } from './extraction/extractedRecipe'
import {
  type ExtractionOptions,
  extractRecipeFromImagesWithAI,
  extractRecipeWithAI,
} from './extraction/requests'
import type { ImportImage, RecipeImportInput } from './importInput'
import { importRecipeFromUrl } from './importRecipeFromUrl'
import type { LinkImportOptions } from './linkImport'
import { uploadRecipeImportImages } from './server/imageUpload'

export interface ImportExecutionOptions extends Omit<LinkImportOptions, 'sourceText'> {
  /** Gets what removes the photos from the back end, as soon as there is something to remove. */
  onCleanupReady?(cleanup: () => Promise<void>): void
}

/** Makes recipes of whatever was handed over. */
export async function executeRecipeImportInput(
  input: RecipeImportInput,
  options: ImportExecutionOptions = {},
): Promise<ExtractedRecipe[]> {
  const { onCleanupReady, ...linkOptions } = options
  throwIfAborted(options.signal)
  const recipes =
    input.kind === 'link'
      ? await importRecipeFromUrl(input.url, { ...linkOptions, sourceText: input.sourceText })
      : await readByHand(input.text?.trim() ?? '', input.images, options)
  throwIfAborted(options.signal)
  return recipes
}

async function readByHand(
  text: string,
  images: ImportImage[],
  options: ImportExecutionOptions,
): Promise<ExtractedRecipe[]> {
  const { signal, taskSession, includeCalories, recipeCategories, completionNotification } = options
  const extraction: ExtractionOptions = {
    signal,
    taskSession,
    includeCalories,
    recipeCategories,
    completionNotification,
  }
  if (images.length > 0) return readPhotos(images, text, extraction, options)
  if (!text) throw new Error('RECIPE_IMPORT_INPUT_EMPTY')
  return extractRecipeWithAI(text, extraction)
}

async function readPhotos(
  images: ImportImage[],
  text: string,
  extraction: ExtractionOptions,
  { signal, onCleanupReady, onProgress }: ImportExecutionOptions,
): Promise<ExtractedRecipe[]> {
  onProgress?.('正在准备并上传图片…', 25)
  const { transportUrls, localUris, cleanup } = await uploadRecipeImportImages(images, {
    signal,
    onCleanupReady,
  })
  try {
    throwIfAborted(signal)
    onProgress?.('正在识别图片…', 55)
    const recipes = await extractRecipeFromImagesWithAI(transportUrls, text, extraction)
    return mapTransportImagesToLocal(recipes, transportUrls, localUris)
  } finally {
    await cleanup().catch(() => {})
  }
}

const LOCAL_ADDRESS = /^(?:file|content|ph|assets-library):\/\//i

/** Recipes show the user's own photos, never the copies that were sent to be read. */
export function mapTransportImagesToLocal(
  recipes: ExtractedRecipe[],
  transportUrls: string[],
  localUris: string[],
): ExtractedRecipe[] {
  const toLocal = (address: string | undefined) => {
    const place = transportUrls.indexOf(address ?? '')
    if (place >= 0) return localUris[place]
    return address && LOCAL_ADDRESS.test(address) ? address : undefined
  }
  return recipes.map(recipe => ({
    ...recipe,
    image: toLocal(recipe.image),
    stepImageUrls: recipe.stepImageUrls?.map(toLocal),
  }))
}

function throwIfAborted(signal: AbortSignal | undefined): void {
  if (signal?.aborted) throw new DOMException('Recipe import cancelled', 'AbortError')
}
