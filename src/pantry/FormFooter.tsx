import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface FormFooterProps {
  label: string
  /** Why the last try failed. */
  problem?: string
  /** There is nothing to store, or no way to. */
  disabled?: boolean
  isBusy: boolean
  onPress: () => void
  testID?: string
}

/** Ends a form with the button that stores it. */
export function FormFooter({ label, problem, disabled, isBusy, onPress, testID }: FormFooterProps) {
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.footer, { borderColor: colors.border, paddingBottom: insets.bottom + 12 }]}>
      {problem && (
        <ThemedText role="alert" style={[styles.problem, { color: colors.danger }]}>
          {problem}
        </ThemedText>
      )}
      <MainButton label={label} disabled={disabled} isBusy={isBusy} onPress={onPress} testID={testID} />
    </View>
  )
}

const styles = StyleSheet.create({
  footer: { gap: 10, paddingHorizontal: 16, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  problem: { fontSize: 13, lineHeight: 19, textAlign: 'center' },
})
