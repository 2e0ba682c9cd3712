import { downloadPicture, repairLocalImageUri } from '../../data/pictureFiles'
import type { Recipe } from '../../domain/records'
import { isStorageFull } from '../../domain/storageFull'
import { isWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { cacheDirectory, deleteFile, fileInfo } from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { randomUUID } from '../../platform/random'
import {
  type RecipePdfPicture,
  recipePdfCoverImageKey,
  recipePdfStepImageKey,
} from '../document/printedPictures'

const COVER_WIDTH = 900
const STEP_WIDTH = 760
const QUALITY = 0.7
const SITE_LIMIT_MS = 20_000

/** A picture that a document shows. */
export interface PrintedPicture {
  key: string
  uri: string
  width: number
}

/** Of each recipe its cover, then those of its steps. */
export function listPictures(recipes: Recipe[]): PrintedPicture[] {
  const pictures = recipes.flatMap(({ id, image, steps }) => [
    { key: recipePdfCoverImageKey(id), uri: image, width: COVER_WIDTH },
    ...steps.map((step, index) => ({
      key: recipePdfStepImageKey(id, index),
      uri: step.image,
      width: STEP_WIDTH,
    })),
  ])
  return pictures.flatMap(({ uri, ...rest }) => (uri?.trim() ? { ...rest, uri: uri.trim() } : []))
}

/** The picture in the given width, ready to stand in a document; null when it can't be had. */
export async function printablePicture(address: string, width: number): Promise<RecipePdfPicture | null> {
  const files: string[] = []
  try {
    let source = await repairLocalImageUri(address.trim())
    if (isWebAddress(source)) {
      const copy = `${cacheDirectory()}recipe-pdf-${randomUUID()}.img`
      files.push(copy)
      await downloadPicture(source, copy, clock.limit(SITE_LIMIT_MS))
      source = copy
    }
    const { uri, base64, ...size } = await resizePicture(source, { width, quality: QUALITY, base64: true })
    if (uri !== source) files.push(uri)
    return base64 ? { data: `data:image/jpeg;base64,${base64}`, ratio: size.width / size.height } : null
  } catch (error) {
    // That isn't the picture's fault, and a book must not go without its photos for it.
    if (isStorageFull(error)) throw error
    return null
  } finally {
    await Promise.all(files.map(file => deleteFile(file).catch(() => {})))
  }
}

/** Whether the picture was a file of this phone and is none any more. */
export async function isLostFile(address: string): Promise<boolean> {
  const file = await repairLocalImageUri(address)
  return file.startsWith('file://') && !(await fileInfo(file)).exists
}
