import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

interface TextButtonProps {
  label: string
  tone?: 'primary' | 'textSecondary' | 'danger'
  disabled?: boolean
  /** What it started is under way. */
  isBusy?: boolean
  onPress: () => void
  testID?: string
  style?: StyleProp<ViewStyle>
}

/** A button that is only its label. */
export function TextButton({
  label,
  tone = 'primary',
  disabled = false,
  isBusy = false,
  onPress,
  testID,
  style,
}: TextButtonProps) {
  const color = useThemeColors()[tone]
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.button, style, (pressed || disabled) && styles.dimmed]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <ThemedText style={[styles.label, { color }]}>{label}</ThemedText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600', textAlign: 'center' },
  dimmed: { opacity: 0.5 },
})
