import { StyleSheet, type TextStyle } from 'react-native'
import { ThemedTextInput, type ThemedTextInputProps } from './ThemedTextInput'

/** The app's text field: all single-line fields have one height, all text areas another. */
export function AppTextInput({ multiline, style, textAlignVertical, ...rest }: ThemedTextInputProps) {
  return (
    <ThemedTextInput
      {...rest}
      multiline={multiline}
      textAlignVertical={textAlignVertical ?? (multiline ? 'top' : 'center')}
      style={[style, multiline ? styles.textArea : styles.singleLine]}
    />
  )
}

/** A browser's text area keeps its height unless it is told to grow with its text, as the phone's does. */
const growing = { fieldSizing: 'content' } as TextStyle

const styles = StyleSheet.create({
  singleLine: { minHeight: 40, paddingTop: 0, paddingBottom: 0, includeFontPadding: false },
  textArea: { minHeight: 72, paddingTop: 10, paddingBottom: 10, includeFontPadding: false, ...growing },
})
