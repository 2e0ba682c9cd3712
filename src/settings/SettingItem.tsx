/*
 * Draws a settings row: an icon on a round tile, a title with an optional dot, an optional
 * subtitle and something at the right end. Whether `onPress` is given decides how the row behaves:
 * with it the row is a button with an arrow, without it the row is disabled and has no arrow.
 * `trailing` takes the arrow's place in either case.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../frame/controls/Icon'
import { ThemedText } from '../frame/controls/ThemedText'
import { useTheme } from '../frame/theme/ThemeProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface SettingItemProps {
  icon: IconName
  title: string
  /** What is set now. */
  subtitle?: string
  /** Absent while there is nothing to do. */
  onPress?: () => void
  /** In place of the arrow. */
  trailing?: ReactNode
  /** Something new waits behind the row. */
  dot?: boolean
  /** Read out for the dot, which is otherwise only seen. */
  dotLabel?: string
}

/** One row of the settings. */
export function SettingItem({
  icon,
  title,
  subtitle,
  onPress,
  trailing,
  dot = false,
  dotLabel,
}: SettingItemProps) {
  const colors = useThemeColors()
  // An empty subtitle draws no line, just like a missing one. Only null and undefined in
  // `trailing` fall back to the arrow, so a `trailing` of false leaves the right end empty even on
  // a row that can be pressed.
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, { borderColor: colors.border }, pressed && styles.pressed]}
    >
      <SettingIcon icon={icon} />
      <View style={styles.texts}>
        <View style={styles.titleLine}>
          <ThemedText style={[styles.title, { color: colors.text }]}>{title}</ThemedText>
          {dot && (
            <View
              role={dotLabel ? 'img' : undefined}
              accessible={!!dotLabel}
              accessibilityLabel={dotLabel}
              style={[styles.dot, { backgroundColor: colors.danger }]}
            />
          )}
        </View>
        {!!subtitle && (
          <ThemedText style={[styles.subtitle, { color: colors.textMuted }]}>{subtitle}</ThemedText>
        )}
      </View>
      {trailing ?? (onPress && <Icon name="chevron-right" size={22} color={colors.textMuted} />)}
    </Pressable>
  )
}

/**
 * With the 'classic' look the tile is `surfaceMuted` in the dark and a fixed light tone otherwise.
 * Other looks take `primarySoft` in both color schemes.
 */
function SettingIcon({ icon }: Pick<SettingItemProps, 'icon'>) {
  const colors = useThemeColors()
  const { themeStyle, colorScheme } = useTheme()
  const classicTile = colorScheme === 'dark' ? colors.surfaceMuted : '#F1ECE4'
  return (
    <View
      style={[styles.tile, { backgroundColor: themeStyle === 'classic' ? classicTile : colors.primarySoft }]}
    >
      <Icon name={icon} size={22} color={colors.primary} />
    </View>
  )
}

/**
 * Each row draws its hairline at the bottom, and the card around the rows hides the last one.
 * `minWidth: 0` lets long texts wrap within the space that the tile and the right end leave.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.75 },
  tile: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  title: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  subtitle: { fontSize: 13, lineHeight: 18 },
})
