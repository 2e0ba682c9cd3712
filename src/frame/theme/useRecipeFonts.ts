import { useFonts } from 'expo-font'
import { getRecipeThemeFontAssets } from './fonts'

/** Loads the fonts of the theme styles; true once texts can be drawn, in the system font if need be. */
export function useRecipeFonts(): boolean {
  const [loaded, failure] = useFonts(getRecipeThemeFontAssets())
  return loaded || failure !== null
}
