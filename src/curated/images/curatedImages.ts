import { downloadPicture, makePicture } from '../../data/pictureFiles'
import { textToken } from '../../domain/textToken'
import { isWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { copyFile, deleteFile, documentsDirectory, fileInfo, makeDirectory } from '../../platform/files'
import { shareLoads } from '../../platform/shareLoads'

// Pictures that were shown once stay on the phone, so that the recipes can be looked through without a network.

const FOLDER = 'curated_recipe_images_v1/'
const ANSWERED_WITHIN_MS = 15_000

const shared = shareLoads<string>()

/** The copy of a web picture, made now if need be; the picture's own address where there can't be one. */
export const getCachedCuratedImageUri = async (url: string): Promise<string> =>
  isWebAddress(url) ? shared(url, () => keepCopy(url)) : url

/** The copy, if there is one. Never loads anything. */
export async function getExistingCachedCuratedImageUri(url: string): Promise<string | undefined> {
  if (!isWebAddress(url)) return url
  const copy = copyOf(url)
  const { exists } = copy ? await fileInfo(copy).catch(() => ({ exists: false })) : { exists: false }
  return exists ? copy : undefined
}

/**
 * A picture file for the library's copy of a recipe, since these here are none of the user's data. The small picture
 * does where the large one can't be had. Nothing when the phone has neither: saving then tries the address itself.
 */
export async function copyCuratedImage(
  url: string | undefined,
  smallUrl: string | undefined,
): Promise<string | undefined> {
  const small = smallUrl && (await getExistingCachedCuratedImageUri(smallUrl))
  const findLarge = small ? getCachedCuratedImageUri : getExistingCachedCuratedImageUri
  const large = url && (await findLarge(url))
  const copy = large && large !== url ? large : small
  return copy ? makePicture('recipe', extensionOf(copy), file => copyFile(copy, file)) : undefined
}

async function keepCopy(url: string): Promise<string> {
  const copy = copyOf(url)
  if (!copy) return url
  try {
    if ((await fileInfo(copy)).exists) return copy
    await makeDirectory(copy.slice(0, copy.lastIndexOf('/') + 1))
    await downloadPicture(url, copy, clock.limit(ANSWERED_WITHIN_MS))
    return copy
  } catch {
    await deleteFile(copy).catch(() => {})
    return url
  }
}

function copyOf(url: string): string | undefined {
  const documents = documentsDirectory()
  return documents ? `${documents}${FOLDER}${textToken(url)}.${extensionOf(url)}` : undefined
}

function extensionOf(url: string): string {
  const path = url.replace(/[#?].*$/s, '')
  return /\.(jpe?g|png|webp|gif|heic)$/i.exec(path)?.[1]?.toLowerCase() ?? 'img'
}
