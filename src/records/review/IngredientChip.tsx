/*
 * Shows an ingredient's name as a pressable chip in its category's colour. It keeps no state:
 * size, emphasis and selection come from the parent.
 */
import { Pressable, StyleSheet } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { Emphasis } from './monthReview'

interface IngredientChipProps {
  name: string
  /** Of its category. */
  color: string
  /**
   * In effect exact, as the system's font scaling is off; the line height follows at 1.4 times, 14
   * for a size of 10.
   */
  fontSize: number
  /**
   * A chip that isn't marked keeps a transparent border, so marking it doesn't shift its text.
   */
  emphasis: Emphasis
  /**
   * Reaches assistive technology only; the look depends on the emphasis.
   */
  isSelected: boolean
  onPress: () => void
}

export function IngredientChip({
  name,
  color,
  fontSize,
  emphasis,
  isSelected,
  onPress,
}: IngredientChipProps) {
  const { surface } = useThemeColors()
  return (
    <Pressable
      role="button"
      aria-selected={isSelected}
      onPress={onPress}
      style={[
        styles.chip,
        { backgroundColor: surface, borderColor: emphasis === 'marked' ? color : 'transparent' },
        emphasis === 'dimmed' && styles.dimmed,
      ]}
    >
      <ThemedText
        numberOfLines={1}
        allowFontScaling={false}
        style={[styles.name, { color, fontSize, lineHeight: fontSize * 1.4 }]}
      >
        {name}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 5,
  },
  dimmed: { opacity: 0.28 },
  name: { fontWeight: '700', textAlign: 'center' },
})
