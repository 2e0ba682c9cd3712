import type { Asset } from 'expo-asset'

/**
 * Where a page of the app's own finds a font; null when the font can't be had. The font may have no other letters than
 * those of the text.
 */
export async function addressForPage(font: Asset, _text: () => string): Promise<string | null> {
  const { localUri } = await font.downloadAsync()
  return localUri
}
