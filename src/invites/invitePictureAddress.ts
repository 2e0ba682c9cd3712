import { isWebAddress } from '../domain/webAddresses'

// What an invite may carry in place of a picture's file. The back end keeps to the same rule.

export const MOST_PICTURE_BYTES = 51_200
/** Those bytes as Base64, and room for what stands before it. */
const MOST_LETTERS = Math.ceil((MOST_PICTURE_BYTES * 4) / 3) + 128

export const EMBEDDED_PICTURE = /^data:image\/(jpeg|jpg|png|webp);base64,/i

/** Whether guests can see a picture by what stands in the invite alone. */
export const travelsInInvite = (picture: string): boolean =>
  isWebAddress(picture) || isCompactDishInviteImageDataUrl(picture)

/** Whether a picture is embedded in a form and size that an invite takes. */
function isCompactDishInviteImageDataUrl(text: string): boolean {
  const picture = text.trim()
  return (
    picture.length <= MOST_LETTERS &&
    EMBEDDED_PICTURE.test(picture) &&
    /^[a-z0-9+/=\s]+$/i.test(picture.replace(EMBEDDED_PICTURE, ''))
  )
}
