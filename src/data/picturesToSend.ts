import { bytesToHex } from '@noble/hashes/utils.js'
import { sha256 } from '../platform/digests'
import { deleteFile, readPart } from '../platform/files'
import { type DrawnSize, shrinkPicture } from './smallPictures'

/** A picture made ready for the way. */
export interface PictureToSend {
  /** What the back end calls it. */
  imageId: string
  /** The file to send, to be deleted afterwards. */
  uri: string
  contentType: 'image/jpeg'
  sizeBytes: number
  /** 64 hexadecimal digits in lower case. */
  sha256: string
}

/** Makes a picture small enough to be sent, as `shrinkPicture` does. */
export async function preparePicture(
  imageId: string,
  source: string,
  sizes: DrawnSize[],
  mostBytes: number,
): Promise<PictureToSend> {
  const { uri, sizeBytes } = await shrinkPicture(source, sizes, mostBytes)
  try {
    const digest = bytesToHex(sha256(await readPart(uri, 0, sizeBytes)))
    return { imageId, uri, contentType: 'image/jpeg', sizeBytes, sha256: digest }
  } catch (error) {
    await deleteFile(uri).catch(() => {})
    throw error
  }
}

/** What the back end is told of a picture before it comes. */
export const announcePicture = ({ imageId, contentType, sizeBytes, sha256 }: PictureToSend) => ({
  image_id: imageId,
  content_type: contentType,
  size_bytes: sizeBytes,
  sha256,
})
