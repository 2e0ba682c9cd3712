import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'
import { PLAIN_FONT } from '../../platform/fonts'

/** A text on a card: in the system's letters unless it names others, and as large on every phone. */
export function CardText({ style, ...rest }: TextProps) {
  return <Text {...rest} allowFontScaling={false} style={[styles.text, style]} />
}

/** For light letters over a photo, which may be light as well. */
export const onPhoto: TextStyle = { textShadowColor: 'rgba(22,14,8,0.6)', textShadowRadius: 6 }

const styles = StyleSheet.create({ text: { fontFamily: PLAIN_FONT, includeFontPadding: false } })
