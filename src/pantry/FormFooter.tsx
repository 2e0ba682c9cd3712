import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ThemedText } from '../frame/controls/ThemedText'
import { useThemeStyles } from '../frame/theme/themeStyles'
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
  const { buttonStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.footer, { borderColor: colors.border, paddingBottom: insets.bottom + 12 }]}>
      {problem && (
        <ThemedText role="alert" style={[styles.problem, { color: colors.danger }]}>
          {problem}
        </ThemedText>
      )}
      <Pressable
        testID={testID}
        role="button"
        accessibilityLabel={label}
        aria-busy={isBusy}
        disabled={isBusy || disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: colors.primary },
          buttonStyle,
          pressed && styles.pressed,
          disabled && styles.dimmed,
        ]}
      >
        {isBusy ? (
          <ActivityIndicator size="small" color={colors.onPrimary} />
        ) : (
          <ThemedText style={[styles.label, { color: colors.onPrimary }]}>{label}</ThemedText>
        )}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  footer: { gap: 10, paddingHorizontal: 16, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  problem: { fontSize: 13, lineHeight: 19, textAlign: 'center' },
  button: { minHeight: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  pressed: { opacity: 0.8 },
  dimmed: { opacity: 0.5 },
})
