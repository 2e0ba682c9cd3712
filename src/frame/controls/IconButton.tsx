import type { Ref } from 'react'
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon, type IconName } from './Icon'

interface IconButtonProps {
  ref?: Ref<View>
  icon: IconName
  /** What it does, for those who can't see the icon. */
  label: string
  color: string
  /** A disc behind the icon, which stands out from what the button lies on. */
  disc?: 'onScreen' | 'onCard'
  onPress: () => void
  disabled?: boolean
  /** What it started is under way. */
  isBusy?: boolean
  testID?: string
  style?: StyleProp<ViewStyle>
}

/** A round button that shows only an icon, as headers have them. */
export function IconButton({
  ref,
  icon,
  label,
  color,
  disc,
  onPress,
  disabled = false,
  isBusy = false,
  testID,
  style,
}: IconButtonProps) {
  const colors = useThemeColors()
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
        disc === 'onScreen' && [styles.ring, { backgroundColor: colors.surface, borderColor: colors.border }],
        disc === 'onCard' && { backgroundColor: colors.surfaceAlt },
        style,
        (pressed || disabled) && styles.dimmed,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Icon name={icon} size={22} color={color} />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 1 },
  dimmed: { opacity: 0.6 },
})
