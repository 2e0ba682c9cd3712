import { embedPicture } from '../../data/smallPictures'
import type { Recipe } from '../../domain/records'
import { clock } from '../../platform/clock'
import { buildPlanSharePosterHtml, type PlanPosterInput } from './planPoster'
import { buildRecipeSharePosterHtml, type RecipePosterInput } from './recipePoster'
import { type ShareImageData, sharePdfCoverImageKey, sharePdfStepImageKey } from './shareImages'

const COVER_WIDTH = 1100
const STEP_WIDTH = 900
/** Android's pages take 20 MB at most. With so many photos, these still fill their frames on the poster. */
const MANY_STEP_IMAGES = 30
const SMALL_STEP_WIDTH = 600
const JPEG_QUALITY = 0.72
const MOST_PLAN_COVERS = 3
/** Photos that lie on the web and haven't come by then stay out. */
const PATIENCE_MS = 8000

/** The poster of a recipe with all its photos. What can't be read of them stays out. */
export async function prepareRecipeSharePosterHtml(
  input: Omit<RecipePosterInput, 'imageData'>,
): Promise<string> {
  return buildRecipeSharePosterHtml({ ...input, imageData: await embedRecipeImages(input.recipe) })
}

/** The poster of a plan with the covers of the first recipes that have one. */
export async function preparePlanSharePosterHtml(input: PlanPosterInput): Promise<string> {
  const limit = clock.limit(PATIENCE_MS)
  const imageData: ShareImageData = {}
  const covers = input.recipes.filter(({ image }) => image?.trim()).slice(0, MOST_PLAN_COVERS)
  await Promise.all(
    covers.map(async ({ id, image }) => {
      const cover = await embedImage(image, COVER_WIDTH, limit)
      if (cover) imageData[sharePdfCoverImageKey(id)] = cover
    }),
  )
  return buildPlanSharePosterHtml({ ...input, imageData })
}

/** The photos of a recipe, as its documents take them. */
export async function embedRecipeImages({ id, image, steps }: Recipe): Promise<ShareImageData> {
  const limit = clock.limit(PATIENCE_MS)
  const imageData: ShareImageData = {}
  const cover = await embedImage(image, COVER_WIDTH, limit)
  if (cover) imageData[sharePdfCoverImageKey(id)] = cover
  const hasMany = steps.filter(step => step.image?.trim()).length > MANY_STEP_IMAGES
  // One by one: an open photo takes some 50 MB.
  for (const [index, step] of steps.entries()) {
    const picture = await embedImage(step.image, hasMany ? SMALL_STEP_WIDTH : STEP_WIDTH, limit)
    if (picture) imageData[sharePdfStepImageKey(id, index)] = picture
  }
  return imageData
}

/** The picture as a data URI. */
async function embedImage(
  reference: string | undefined,
  width: number,
  limit: AbortSignal,
): Promise<string | undefined> {
  const source = reference?.trim()
  return source && embedPicture(source, { width, quality: JPEG_QUALITY }, limit).catch(() => undefined)
}
