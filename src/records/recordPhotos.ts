/** How wide a cut-out dish is outlined, in full size and in lists. */
export const CUTOUT_STROKE_WIDTH = 5
export const CUTOUT_THUMB_STROKE_WIDTH = 3

/** The picture to show for a photo of a record: a copy that was made from another picture gives way to that one. */
export function resolveRecordImageSourceUri(uri: string, imageSources?: Record<string, string>): string {
  return imageSources?.[uri] || uri
}
