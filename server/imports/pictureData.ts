import type { ReadPicture } from '../chat/picturesAsData'
import { ApiError } from '../http'
import { type FetchOutside, readStart } from '../outsidePages/outsideSites'
import type { ImportPictures } from './importPictures'

const MOST_BYTES = 5 * 1024 * 1024
const PATIENCE = 20_000

/** The pictures that recipes are read from: photos that were sent here, and those of the sites that are asked. */
export const createPictureReader =
  (photos: ImportPictures, fetchOutside: FetchOutside): ReadPicture =>
  async (address, signal) => {
    if (address.startsWith('data:')) return address
    const photo = await photos.read(address)
    if (photo !== undefined) return photo && asData('image/jpeg', photo)
    try {
      const limit = AbortSignal.any([signal, AbortSignal.timeout(PATIENCE)])
      const { status, headers, body } = await fetchOutside(address, { signal: limit })
      const type = /^image\/[\w.+-]+/.exec(headers.get('Content-Type') ?? '')?.[0]
      const content = await readStart(body, MOST_BYTES)
      return status === 200 && type && content.length < MOST_BYTES ? asData(type, content) : null
    } catch (error) {
      // Of sites that aren't asked from here, a model with a network of its own can still get it.
      return error instanceof ApiError ? address : null
    }
  }

const asData = (type: string, content: Buffer) => `data:${type};base64,${content.toString('base64')}`
