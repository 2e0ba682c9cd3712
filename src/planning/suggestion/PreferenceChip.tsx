/*
 * Draws a chip that works as a radio button or a checkbox and keeps no state: the parent says
 * through isChosen whether it is filled and hears of presses through onPress. Only the icon and
 * the label lie inside the Pressable. The action is its sibling, so pressing it does not press the
 * choice too.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface PreferenceChipProps {
  /** One of several, or any number of them. */
  role: 'radio' | 'checkbox'
  label: string
  isChosen: boolean
  /**
   * Called on a press even if the chip is already chosen, so the parent decides whether anything
   * changes.
   */
  onPress: () => void
  icon?: ReactNode
  /** At its right end. */
  action?: ReactNode
}

/** A preference that is filled with the accent while it is chosen. */
export function PreferenceChip({ role, label, isChosen, onPress, icon, action }: PreferenceChipProps) {
  const colors = useThemeColors()
  // Comes after the plain colours and may replace them, while the accent of a chosen chip comes
  // last and wins over both.
  const { chipStyle } = useThemeStyles()
  return (
    <View
      style={[
        styles.chip,
        { backgroundColor: colors.surfaceAlt, borderColor: colors.border },
        chipStyle,
        isChosen && { backgroundColor: colors.primary, borderColor: colors.primary },
      ]}
    >
      <Pressable
        role={role}
        aria-checked={isChosen}
        onPress={onPress}
        style={({ pressed }) => [styles.choice, !!action && styles.besideAction, pressed && styles.pressed]}
      >
        {icon}
        <ThemedText
          numberOfLines={1}
          style={[styles.label, { color: isChosen ? colors.onPrimary : colors.text }]}
        >
          {label}
        </ThemedText>
      </Pressable>
      {action}
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 20 },
  choice: {
    flexShrink: 1,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
  },
  besideAction: { paddingRight: 0 },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
})
