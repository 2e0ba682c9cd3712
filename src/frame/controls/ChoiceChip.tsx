import type { ReactNode } from 'react'
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { ThemedText } from './ThemedText'

interface ChoiceChipProps {
  /** One of several can be chosen, or any number of them. */
  role: 'radio' | 'checkbox'
  label: string
  /** Says more than the label to those who can't see the chip. */
  accessibilityLabel?: string
  isChosen: boolean
  /** In a row above a list: lower, its label on one line. */
  inRow?: boolean
  disabled?: boolean
  onPress: () => void
  onLayout?: PressableProps['onLayout']
  /** A cross at its end deletes what the chip offers. */
  deletion?: { label: string; onPress: () => void }
  testID?: string
  style?: StyleProp<ViewStyle>
  /** A sign before the label. */
  children?: ReactNode
}

export function ChoiceChip({
  label,
  accessibilityLabel = label,
  isChosen,
  inRow = false,
  deletion,
  style,
  children,
  ...pressable
}: ChoiceChipProps) {
  const colors = useThemeColors()
  const { chipStyle, illustrated } = useThemeStyles()
  // Only there the accent is strong enough to write on.
  const isFilled = isChosen && inRow && illustrated
  const chip = (
    <Pressable
      {...pressable}
      accessibilityLabel={accessibilityLabel}
      aria-checked={isChosen}
      hitSlop={inRow ? 4 : undefined}
      style={({ pressed }) => [
        styles.chip,
        inRow && styles.inRow,
        { backgroundColor: colors.surface, borderColor: colors.border },
        chipStyle,
        isChosen && {
          backgroundColor: isFilled ? colors.primaryFill : colors.primarySoft,
          borderColor: colors.primary,
        },
        !!deletion && styles.withCross,
        pressed && styles.pressed,
        style,
      ]}
    >
      {children}
      <ThemedText
        numberOfLines={inRow ? 1 : undefined}
        style={[styles.label, { color: isFilled ? colors.onPrimary : colors.text }]}
      >
        {label}
      </ThemedText>
    </Pressable>
  )
  if (!deletion) return chip
  return (
    <View style={styles.place}>
      {chip}
      <Pressable
        role="button"
        accessibilityLabel={deletion.label}
        onPress={deletion.onPress}
        style={({ pressed }) => [styles.cross, pressed && styles.pressed]}
      >
        <Icon name="close" size={16} color={colors.icon} />
      </Pressable>
    </View>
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
  inRow: { maxWidth: 200, minHeight: 36, paddingVertical: 4, borderRadius: 18 },
  pressed: { opacity: 0.6 },
  // Chosen or not, it is as wide: its neighbours stay where they are.
  // In a browser, only what may be narrower than its longest word breaks it.
  label: { flexShrink: 1, minWidth: 0, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  place: { maxWidth: '100%' },
  withCross: { paddingRight: 38 },
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
