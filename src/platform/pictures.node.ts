import { randomUUID } from 'node:crypto'
import { cacheDirectory, readBase64, writeBase64 } from './files.node'
import type { PictureSize, ResizedPicture } from './pictures'

export type { PictureSize, ResizedPicture }

/** Nothing is drawn on Node: a file that begins like a JPEG or PNG is copied, any other is no picture. */
export async function resizePicture(
  uri: string,
  options: PictureSize & { quality: number; base64?: boolean },
): Promise<ResizedPicture> {
  const base64 = await readBase64(uri)
  if (!base64.startsWith('/9j/') && !base64.startsWith('iVBORw0KGgo')) throw new Error(`${uri} is no picture`)
  const copy = `${cacheDirectory()}${randomUUID()}.jpg`
  await writeBase64(copy, base64)
  const width = options.width ?? 1000
  return { uri: copy, width, height: width, base64: options.base64 ? base64 : undefined }
}
