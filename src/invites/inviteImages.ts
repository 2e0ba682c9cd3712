import { persistDataUrlToLocalFile, repairLocalImageUri } from '../data/pictureFiles'
import { drawSmallPicture } from '../data/smallPictures'
import { deleteFile, readBase64 } from '../platform/files'

// Guests see an invite on a page of the back end's. A picture for it travels inside the invite, or must be small enough
// to be sent along with it.

/** Tried in turn until the picture is small enough. */
const SIZES = [
  { width: 480, quality: 0.72 },
  { width: 320, quality: 0.58 },
  { width: 240, quality: 0.46 },
]
const MOST_BYTES = 51_200
/** Those bytes as Base64, and room for what stands before it. */
const MOST_LETTERS = Math.ceil((MOST_BYTES * 4) / 3) + 128

const EMBEDDED_PICTURE = /^data:image\/(jpeg|jpg|png|webp);base64,/i

/** Whether a picture is embedded in a form and size that an invite takes. */
function isCompactDishInviteImageDataUrl(text: string): boolean {
  const picture = text.trim()
  return (
    picture.length <= MOST_LETTERS &&
    EMBEDDED_PICTURE.test(picture) &&
    /^[a-z0-9+/=\s]+$/i.test(picture.replace(EMBEDDED_PICTURE, ''))
  )
}

/** The kitchen's picture as an invite takes it: a web address, an embedded picture, or nothing when it has none. */
export async function prepareDishInviteAvatarDataUrl(avatar: string | null | undefined): Promise<string> {
  const source = (avatar ?? '').trim()
  if (!source || isWebAddress(source) || isCompactDishInviteImageDataUrl(source)) return source
  const thumbnail = await prepareDishInviteThumbnail(source)
  if (!thumbnail) return ''
  try {
    return `data:image/jpeg;base64,${(await readBase64(thumbnail)).trim()}`
  } finally {
    await deleteFile(thumbnail).catch(() => {})
  }
}

const isWebAddress = (source: string): boolean => /^https?:\/\//i.test(source)

/** A small copy of a picture on this phone, which is the caller's to delete; nothing when it can't be made. */
async function prepareDishInviteThumbnail(source: string): Promise<string | undefined> {
  const isEmbedded = EMBEDDED_PICTURE.test(source)
  const file = isEmbedded ? await persistDataUrlToLocalFile(source) : await repairLocalImageUri(source)
  if (!file.startsWith('file://')) return undefined
  try {
    return (await drawSmallPicture(file, SIZES, MOST_BYTES))?.uri
  } finally {
    if (isEmbedded) await deleteFile(file).catch(() => {})
  }
}
