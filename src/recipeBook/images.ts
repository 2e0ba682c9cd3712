import { embedPicture } from '../data/smallPictures'
import type { Recipe } from '../domain/records'
import { clock } from '../platform/clock'

const LONGEST_SIDE = 1024
const QUALITY = 0.75
/** For a site that says nothing: the pictures behind it wait. */
const SITE_LIMIT_MS = 20_000

/** Where the pictures of a book are kept, by the keys under which its page asks for them. */
export function recipeBookImageSources(recipes: Recipe[]): Map<string, string> {
  const sources = new Map<string, string>()
  for (const { id, image, steps } of recipes) {
    if (image?.trim()) sources.set(`${id}:cover`, image.trim())
    for (const [index, step] of steps.entries()) {
      if (step.image?.trim()) sources.set(`${id}:step:${index}`, step.image.trim())
    }
  }
  return sources
}

/** The picture as a data address, no larger than a page shows it. Fails when it can't be had. */
export function prepareRecipeBookImage(reference: string, maxWidth: number): Promise<string> {
  const longest = Math.min(LONGEST_SIDE, Math.max(1, Math.ceil(maxWidth)))
  return embedPicture(reference, { longest, quality: QUALITY }, clock.limit(SITE_LIMIT_MS))
}
