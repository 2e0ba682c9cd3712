import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'
import { PLAIN_FONT } from '../../platform/fonts'

/** A text on a card: in the system's letters unless it names others, and as large on every phone. */
export function CardText({ style, ...rest }: TextProps) {
  return (
    <Text
      {...rest}
      allowFontScaling={false}
      style={[styles.text, !!rest.numberOfLines && withTails, style]}
    />
  )
}

/** Where a text may end early, browsers cut off whatever hangs below its last line: the tails of g and y. */
export const withTails: TextStyle = { paddingBottom: 2, marginBottom: -2 }

/** For light letters over a photo, which may be light as well. */
export const onPhoto: TextStyle = { textShadowColor: 'rgba(22,14,8,0.6)', textShadowRadius: 6 }

const styles = StyleSheet.create({ text: { fontFamily: PLAIN_FONT, includeFontPadding: false } })
