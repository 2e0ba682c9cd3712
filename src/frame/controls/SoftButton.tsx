import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon, type IconName } from './Icon'
import { ThemedText } from './ThemedText'

interface SoftButtonProps {
  icon: IconName
  label: string
  accessibilityLabel?: string
  disabled?: boolean
  /** What it started is still under way. */
  isBusy?: boolean
  onPress: () => void
  testID?: string
}

/** A small button that leaves the first place to what it stands beside. */
export function SoftButton({
  icon,
  label,
  accessibilityLabel = label,
  disabled = false,
  isBusy = false,
  onPress,
  testID,
}: SoftButtonProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const iconColor = disabled ? colors.textMuted : colors.primary
  return (
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: disabled ? colors.surfaceMuted : colors.primarySoft },
        chipStyle,
        pressed && styles.pressed,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size={16} color={iconColor} />
      ) : (
        <Icon name={icon} size={16} color={iconColor} />
      )}
      <ThemedText style={[styles.label, { color: disabled ? colors.textMuted : colors.text }]}>
        {label}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  label: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
