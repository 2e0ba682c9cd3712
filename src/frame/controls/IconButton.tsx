import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

interface IconButtonProps {
  icon: ComponentProps<typeof MaterialIcons>['name']
  /** What it does, for those who can't see the icon. */
  label: string
  color: string
  onPress: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

/** A round button that shows only an icon, as headers have them. */
export function IconButton({ icon, label, color, onPress, disabled, style }: IconButtonProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, style, (pressed || disabled) && styles.dimmed]}
    >
      <MaterialIcons name={icon} size={22} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.6 },
})
