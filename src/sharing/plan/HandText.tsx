import type { TextProps } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { HANDDRAWN_FONT_FAMILY } from '../../frame/theme/fontFamilies'
import { CardText } from '../cards/CardText'

/** A brush's Chinese letters. */
export const BRUSH_FONT = { MaShanZheng_400Regular: require('../../../assets/fonts/MaShanZheng-Regular.ttf') }

/**
 * Written by hand: with the brush, or with the pen of the handdrawn style. The brush knows no 雞, 湯 or 飯, and its F
 * reads like a J.
 */
export function HandText({ children, style, ...rest }: TextProps & { children: string }) {
  const { resolvedLanguage } = useLanguage()
  const isForBrush = resolvedLanguage === 'zh' && !/[a-z]/i.test(children)
  const fontFamily = isForBrush ? 'MaShanZheng_400Regular' : HANDDRAWN_FONT_FAMILY
  return (
    <CardText {...rest} style={[style, { fontFamily }]}>
      {children}
    </CardText>
  )
}
