import { StyleSheet, Text, type TextProps } from 'react-native'
import { PLAIN_FONT } from '../../platform/fonts'

/** A text on a card: in the system's letters unless it names others, and as large on every phone. */
export function CardText({ style, ...rest }: TextProps) {
  return <Text {...rest} allowFontScaling={false} style={[styles.text, style]} />
}

const styles = StyleSheet.create({ text: { fontFamily: PLAIN_FONT, includeFontPadding: false } })
