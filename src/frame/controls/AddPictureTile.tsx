/*
 * Draws a tile that asks for a picture, with an icon above a title and an optional hint. The theme
 * decides between a drawn camera with the field's look and a plain icon in a dashed frame.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { IllustratedIcon } from './IllustratedIcon'
import { ThemedText } from './ThemedText'

interface AddPictureTileProps {
  title: string
  /**
   * Shown below the title and also read out by screen readers; when left out, no second line is
   * drawn.
   */
  hint?: string
  /**
   * Blocks the touch and dims the tile just as a press does.
   */
  disabled?: boolean
  onPress: () => void
  testID?: string
  /**
   * Applied after the theme's styles, so the caller's values win over them; the tile sets no size
   * of its own.
   */
  style: StyleProp<ViewStyle>
}

/** The free place beside the pictures of a form, or in place of the first. */
export function AddPictureTile({ title, hint, disabled, onPress, testID, style }: AddPictureTileProps) {
  const colors = useThemeColors()
  const { illustrated, fieldStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      accessibilityLabel={title}
      accessibilityHint={hint}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [
        styles.tile,
        { borderColor: colors.borderStrong, backgroundColor: colors.surfaceAlt },
        fieldStyle,
        !illustrated && styles.dashed,
        style,
        (pressed || disabled) && styles.dimmed,
      ]}
    >
      {illustrated ? (
        <IllustratedIcon name="camera" size={32} />
      ) : (
        <Icon name="photo-camera" size={26} color={colors.primary} />
      )}
      <ThemedText style={[styles.title, { color: colors.text }]}>{title}</ThemedText>
      {hint && <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{hint}</ThemedText>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', gap: 2, borderWidth: 1, borderRadius: 14 },
  dashed: { borderStyle: 'dashed' },
  dimmed: { opacity: 0.6 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 17 },
})
