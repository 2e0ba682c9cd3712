import { downloadPicture, repairLocalImageUri } from '../data/pictureFiles'
import type { Recipe } from '../domain/records'
import { clock } from '../platform/clock'
import { cacheDirectory, deleteFile } from '../platform/files'
import { resizePicture } from '../platform/pictures'
import { randomUUID } from '../platform/random'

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

/** The picture as a data address, no larger than a page shows it. */
export async function prepareRecipeBookImage(reference: string, maxWidth: number): Promise<string | null> {
  const made: string[] = []
  try {
    let source = await repairLocalImageUri(reference)
    if (/^https?:/i.test(source)) {
      const cache = cacheDirectory()
      if (!cache) return null
      const download = `${cache}recipe-book-${randomUUID()}.img`
      made.push(download)
      await downloadPicture(source, download, clock.limit(SITE_LIMIT_MS))
      source = download
    }
    const longest = Math.min(LONGEST_SIDE, Math.max(1, Math.ceil(maxWidth)))
    const { uri, base64 } = await resizePicture(source, { longest, quality: QUALITY, base64: true })
    if (uri !== source) made.push(uri)
    return base64 ? `data:image/jpeg;base64,${base64}` : null
  } finally {
    await Promise.all(made.map(file => deleteFile(file).catch(() => {})))
  }
}
