import { useLanguage } from '../../frame/LanguageProvider'
import { HANDDRAWN_FONT_FAMILY } from '../../frame/theme/fontFamilies'

/** A brush's Chinese letters. */
export const BRUSH_FONT = { MaShanZheng_400Regular: require('../../../assets/fonts/MaShanZheng-Regular.ttf') }

/** The family for what is written by hand. The brush knows no 雞, 湯 or 飯, the pen of the handdrawn style does. */
export function useHandFont(): string {
  const { resolvedLanguage } = useLanguage()
  return resolvedLanguage === 'zh-Hant' ? HANDDRAWN_FONT_FAMILY : 'MaShanZheng_400Regular'
}
