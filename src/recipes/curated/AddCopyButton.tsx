/*
 * Draws one button in three states: ready to add, adding and added. The state comes wholly from
 * the isAdded and isAdding props, so a press only calls onPress and the parent has to pass the new
 * state back. The same button serves as a small chip on a card and as a wide button in a sheet.
 */
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface AddCopyButtonProps {
  /** Of the recipe. */
  name: string
  isAdded: boolean
  /**
   * Swaps the icon for a spinner and blocks presses, so a second tap can't start another copy. The
   * label stays that of adding until isAdded is true.
   */
  isAdding: boolean
  /** Across a whole sheet. */
  isWide?: boolean
  onPress: () => void
}

/** Copies a curated recipe into the library, and says so once it is there. */
export function AddCopyButton({ name, isAdded, isAdding, isWide = false, onPress }: AddCopyButtonProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Only one of the two applies, by isWide. The state's colours come later in the style array, so
  // they win over a background or border colour set by the theme.
  const { buttonStyle, chipStyle } = useThemeStyles()
  // Shared by icon, spinner and label, so that they stay readable on the fill chosen by the same
  // flag.
  const color = isAdded ? colors.textMuted : colors.onPrimary
  const label = t(isAdded ? 'recipes.curatedAdded' : 'recipes.curatedAdd')
  return (
    <Pressable
      role="button"
      accessibilityLabel={`${name}${t('common.comma')}${label}`}
      aria-busy={isAdding}
      disabled={isAdded || isAdding}
      hitSlop={isWide ? undefined : 6}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isWide ? [styles.wide, buttonStyle] : chipStyle,
        isAdded
          ? { backgroundColor: colors.surfaceAlt, borderColor: colors.border }
          : { backgroundColor: colors.primaryFill, borderColor: colors.primaryFill },
        pressed && styles.pressed,
      ]}
    >
      {isAdding ? (
        <ActivityIndicator size={isWide ? 20 : 16} color={color} />
      ) : (
        <Icon name={isAdded ? 'check' : 'add'} size={isWide ? 20 : 16} color={color} />
      )}
      <ThemedText style={[styles.label, isWide && styles.wideLabel, { color }]}>{label}</ThemedText>
    </Pressable>
  )
}

/**
 * At the chip's least height of 32, the hitSlop of 6 above and below gives 44 to touch. The wide
 * one is at least 48 high and goes without.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingLeft: 8,
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 16,
  },
  wide: { minHeight: 48, gap: 8 },
  pressed: { opacity: 0.8 },
  label: { fontSize: 13, lineHeight: 18, fontWeight: '700' },
  wideLabel: { fontSize: 17, lineHeight: 23 },
})
