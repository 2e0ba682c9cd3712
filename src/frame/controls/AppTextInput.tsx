import { StyleSheet } from 'react-native'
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

const styles = StyleSheet.create({
  singleLine: { minHeight: 40, paddingTop: 0, paddingBottom: 0, includeFontPadding: false },
  textArea: { minHeight: 72, paddingTop: 10, paddingBottom: 10, includeFontPadding: false },
})
