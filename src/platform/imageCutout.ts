/** Why a dish couldn't be cut out of its photo. */
export class AppleImageCutoutError extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message)
    this.name = 'AppleImageCutoutError'
  }
}

/** Whether the system finds the dish in a photo and cuts it out. Neither Android nor a browser does. */
export async function isAppleImageCutoutSupported(): Promise<boolean> {
  return false
}

/** Gives a new picture that holds only the dish. */
export async function removeBackgroundWithAppleNative(_uri: string): Promise<string> {
  throw new AppleImageCutoutError('UNSUPPORTED_PLATFORM', 'Image cutout is unavailable on Android')
}
