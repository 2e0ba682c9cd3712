import { TurboModuleRegistry, type View } from 'react-native'
import { moveFile } from './files'

/** How large a picture of a view becomes: in pixels, or so many pixels for each point of the view. */
export type CaptureSize = { width: number; height: number } | { pixelsPerPoint: number }

/** The app was built without what makes pictures of its views. */
export class CaptureMissingError extends Error {
  constructor() {
    super('This build of the app makes no pictures of its views')
  }
}

/**
 * Draws a view into a PNG file, whole and at full size, however little of it shows. What it is drawn by needs a real
 * view: give it `collapsable={false}`. The folder must exist.
 */
export async function captureView(view: View, uri: string, size: CaptureSize): Promise<void> {
  if (!TurboModuleRegistry.get('RNViewShot')) throw new CaptureMissingError()
  const { captureRef } = await import('react-native-view-shot')
  const captured = await captureRef(view, { ...(await pixelsOf(view, size)), format: 'png', quality: 1 })
  await moveFile(captured, uri)
}

async function pixelsOf(view: View, size: CaptureSize): Promise<{ width: number; height: number }> {
  if ('width' in size) return size
  return new Promise(resolve =>
    view.measure((_x, _y, width, height) =>
      resolve({
        width: Math.round(width * size.pixelsPerPoint),
        height: Math.round(height * size.pixelsPerPoint),
      }),
    ),
  )
}
