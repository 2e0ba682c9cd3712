import { sendFile } from '../backend/sendFile'
import { persistDataUrlToLocalFile, repairLocalImageUri } from '../data/pictureFiles'
import { shrinkPicture } from '../data/smallPictures'
import { distinctTexts } from '../domain/distinctTexts'
import { isWebAddress } from '../domain/webAddresses'
import { deleteFile, readBase64 } from '../platform/files'
import type { InviteUploadTarget } from './dishInvite'
import { EMBEDDED_PICTURE, MOST_PICTURE_BYTES, travelsInInvite } from './invitePictureAddress'

// Guests see an invite on a page of the back end's. A picture for it travels inside the invite, or must be small enough
// to be sent along with it.

/** Tried in turn until the picture is small enough. */
const SIZES = [
  { width: 480, quality: 0.72 },
  { width: 320, quality: 0.58 },
  { width: 240, quality: 0.46 },
]

/** A small picture on this phone. Whoever gets it deletes it in the end. */
export interface DishInviteThumbnail {
  uri: string
  sizeBytes: number
  contentType: 'image/jpeg'
}

/** The kitchen's picture as an invite takes it: a web address, an embedded picture, or nothing when it has none. */
export async function prepareDishInviteAvatarDataUrl(avatar: string | null | undefined): Promise<string> {
  const source = (avatar ?? '').trim()
  if (!source || travelsInInvite(source)) return source
  const thumbnail = await prepareDishInviteThumbnail(source)
  if (!thumbnail) return ''
  try {
    return `data:${thumbnail.contentType};base64,${(await readBase64(thumbnail.uri)).trim()}`
  } finally {
    await cleanupDishInviteThumbnail(thumbnail.uri)
  }
}

/** A small copy of a picture on this phone; null for one of the web, and for one that can't be made small enough. */
export async function prepareDishInviteThumbnail(
  picture: string | null | undefined,
): Promise<DishInviteThumbnail | null> {
  const source = (picture ?? '').trim()
  if (!source || isWebAddress(source)) return null
  const isEmbedded = EMBEDDED_PICTURE.test(source)
  const file = isEmbedded ? await persistDataUrlToLocalFile(source) : await repairLocalImageUri(source)
  if (!file.startsWith('file://')) return null
  try {
    return { ...(await shrinkPicture(file, SIZES, MOST_PICTURE_BYTES)), contentType: 'image/jpeg' }
  } catch {
    return null
  } finally {
    if (isEmbedded) await deleteFile(file).catch(() => {})
  }
}

export const cleanupDishInviteThumbnail = (uri: string): Promise<void> => deleteFile(uri).catch(() => {})

/** Sends a picture to where the back end wants it. */
export async function uploadDishInviteThumbnail({ upload }: InviteUploadTarget, uri: string): Promise<void> {
  if (upload.method !== 'PUT') throw new Error('INVITE_IMAGE_UPLOAD_METHOD_INVALID')
  await sendFile(uri, upload, ({ status, body }) => {
    const reason = body.trim().slice(0, 160)
    return new Error(`INVITE_IMAGE_UPLOAD_FAILED_${status}${reason && `:${reason}`}`)
  })
}

/** How many of the pictures a cloud backup doesn't know yet. */
export function countUnbackedDishInviteImages(
  pictures: (string | null | undefined)[],
  known: { has(picture: string): boolean },
): number {
  return distinctTexts(pictures).filter(picture => !known.has(picture)).length
}
