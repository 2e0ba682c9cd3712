import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

interface ChoiceChipProps {
  /** One of several can be chosen, or any number of them. */
  role: 'radio' | 'checkbox'
  label: string
  /** Says more than the label to those who can't see the chip. */
  accessibilityLabel?: string
  isChosen: boolean
  disabled?: boolean
  onPress: () => void
  testID?: string
  style?: StyleProp<ViewStyle>
  /** A sign before the label. */
  children?: ReactNode
}

export function ChoiceChip({
  label,
  accessibilityLabel = label,
  isChosen,
  style,
  children,
  ...pressable
}: ChoiceChipProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <Pressable
      {...pressable}
      accessibilityLabel={accessibilityLabel}
      aria-checked={isChosen}
      style={({ pressed }) => [
        styles.chip,
        chipStyle,
        isChosen
          ? { backgroundColor: colors.primarySoft, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
        style,
      ]}
    >
      {children}
      <ThemedText style={[styles.label, { color: isChosen ? colors.primary : colors.text }]}>
        {label}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexShrink: 1,
    minWidth: 48,
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 21,
  },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
})
