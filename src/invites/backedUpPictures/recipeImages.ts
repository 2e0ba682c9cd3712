import type { Recipe } from '../../domain/records'

/** A picture of a recipe as an invite names it, so that the back end takes it from the cloud backup. */
export interface InviteBackupImageSource {
  /** "cover", or "step:" and the place of the step. */
  image_id: string
  sha256: string
  size_bytes: number
  content_type: string
  content_md5?: string
}

const MOST_BYTES_OF_RECIPE = 20 * 1024 * 1024

/** The pictures of a recipe: its cover, then those of its steps. */
export function recipeImages({ image, steps = [] }: Partial<Pick<Recipe, 'image' | 'steps'>>) {
  return [
    { imageId: 'cover', value: image?.trim() ?? '' },
    ...steps.map((step, place) => ({ imageId: `step:${place}`, value: step.image?.trim() ?? '' })),
  ].filter(({ value }) => value !== '')
}

/** Whether an invite takes so much of one recipe. */
export const fitInvite = (images: InviteBackupImageSource[]): boolean =>
  images.reduce((sum, { size_bytes }) => sum + size_bytes, 0) <= MOST_BYTES_OF_RECIPE
