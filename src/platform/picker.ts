import {
  getPendingResultAsync,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'
import { cacheDirectory, fileInfo, listDirectory } from './files'

export interface PickedFile {
  fileName?: string
  mimeType?: string
}

export type PickResult =
  /** What is known of the chosen files stands in the order of their URIs. */
  | { status: 'picked'; uris: string[]; files?: PickedFile[] }
  | { status: 'cancelled' }
  /** The camera's permission was refused. The photo library of Android needs none. */
  | { status: 'denied' }

export interface PickOptions {
  from: 'camera' | 'library'
  /** How many pictures may be chosen from the library; 1 when left out, Infinity for all that the phone allows. */
  limit?: number
  /** Width and height of the frame that the user crops to; no cropping when left out. */
  crop?: [number, number]
  /** From 0 to 1; 1 when left out. */
  quality?: number
}

/** Lets the user take or choose pictures; each comes back as the URI of a file that may not last. */
export async function pickPictures(options: PickOptions): Promise<PickResult> {
  const { from, limit = 1, crop, quality = 1 } = options
  const settings: ImagePickerOptions = {
    mediaTypes: ['images'],
    quality,
    allowsEditing: !!crop && limit === 1,
    aspect: crop,
    allowsMultipleSelection: from === 'library' && limit > 1,
    // 0 stands for the phone's own limit; Android refuses to open the library with a higher one.
    selectionLimit: Number.isFinite(limit) ? limit : 0,
    orderedSelection: true,
  }
  if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted) return { status: 'denied' }
  return resultOf(
    from === 'camera' ? await launchCameraAsync(settings) : await launchImageLibraryAsync(settings),
  )
}

function resultOf({ canceled, assets }: ImagePickerResult): PickResult {
  if (canceled) return { status: 'cancelled' }
  return {
    status: 'picked',
    uris: assets.map(asset => asset.uri),
    files: assets.map(({ fileName, mimeType }) => ({ fileName: fileName ?? undefined, mimeType })),
  }
}

/** What came of a picker that was opened at that time, when the system has ended the app behind it. */
export async function interruptedPick(openedAt: number): Promise<PickResult> {
  const pending = await getPendingResultAsync()
  if (pending && 'assets' in pending) return resultOf(pending)
  // Android seldom delivers to an app that has ended. But the camera, and the cropping after it, have written the
  // photo where they were told to: into an empty file that was waiting for it.
  const folder = `${cacheDirectory()}ImagePicker/`
  const uris = (await listDirectory(folder).catch(() => [])).map(name => folder + name)
  let photo: string | undefined
  let newest = openedAt
  for (const uri of uris) {
    const { size = 0, modificationTime = 0 } = await fileInfo(uri)
    if (size === 0 || modificationTime < newest) continue
    photo = uri
    newest = modificationTime
  }
  return photo ? { status: 'picked', uris: [photo] } : { status: 'cancelled' }
}
