/*
 * Draws a button with a plus icon and a label in the theme's colours. The theme can change its
 * look through buttonStyle, and the border is dashed only when the theme isn't illustrated.
 */
import { Pressable, StyleSheet } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { ThemedText } from './ThemedText'

/** Below a list: adds another row to it. */
export function AddButton({ label, onPress }: { label: string; onPress: () => void }) {
  const colors = useThemeColors()
  // The order in the style list matters: buttonStyle follows the plain colours so that it can
  // override them, and the pressed background comes last so that a touch shows in either kind of
  // theme.
  const { buttonStyle, illustrated } = useThemeStyles()
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { borderColor: colors.borderStrong, backgroundColor: colors.surface },
        buttonStyle,
        !illustrated && styles.dashed,
        pressed && { backgroundColor: colors.surfaceAlt },
      ]}
    >
      <Icon name="add" size={20} color={colors.primary} />
      <ThemedText style={[styles.label, { color: colors.primary }]}>{label}</ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  dashed: { borderStyle: 'dashed' },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
