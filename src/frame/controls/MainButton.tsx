import type { Ref } from 'react'
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon, type IconName } from './Icon'
import { ThemedText } from './ThemedText'

interface MainButtonProps {
  ref?: Ref<View>
  label: string
  icon?: IconName
  /** Smaller letters, where another button stands beside it. */
  isNarrow?: boolean
  disabled?: boolean
  /** What it started is under way. */
  isBusy?: boolean
  onPress: () => void
  testID?: string
  style?: StyleProp<ViewStyle>
}

/** The button for what a screen, a sheet or a form is there for. */
export function MainButton({
  ref,
  label,
  icon,
  isNarrow = false,
  disabled = false,
  isBusy = false,
  onPress,
  testID,
  style,
}: MainButtonProps) {
  const { primaryFill, onPrimary } = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  return (
    <Pressable
      ref={ref}
      role="button"
      accessibilityLabel={label}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: primaryFill },
        buttonStyle,
        style,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={onPrimary} />
      ) : (
        <>
          {icon && <Icon name={icon} size={20} color={onPrimary} />}
          <ThemedText style={[styles.label, isNarrow && styles.narrowLabel, { color: onPrimary }]}>
            {label}
          </ThemedText>
        </>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 16,
  },
  label: { flexShrink: 1, fontSize: 17, lineHeight: 23, fontWeight: '700', textAlign: 'center' },
  narrowLabel: { fontSize: 15, lineHeight: 21 },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
})
