import type { Asset } from 'expo-asset'
import { loadAsync } from 'expo-font'

let loading: Promise<void> = Promise.resolve()

/** Makes fonts, given by family name, available to texts. */
export function offerFonts(fonts: Record<string, Asset>): void {
  loading = loadAsync(fonts)
  // Whoever waits for them hears of the failure.
  loading.catch(() => {})
}

/** Waits for every font: a text that is drawn before its font has come is not drawn again. */
export function whenDrawable(_family: string | undefined): Promise<void> {
  return loading
}
