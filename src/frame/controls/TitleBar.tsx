import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemeHeading } from './ThemeHeading'

interface TitleBarProps {
  title: string | undefined
  /** Before the title, as a rule the way back. */
  left?: ReactNode
  /** After the title. */
  right?: ReactNode
}

/** Heads a screen or a sheet: its title in the middle, and buttons at the sides. */
export function TitleBar({ title, left, right }: TitleBarProps) {
  const { text } = useThemeColors()
  return (
    <View style={styles.bar}>
      <View style={styles.side}>{left}</View>
      <ThemeHeading
        role="heading"
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.7}
        style={[styles.title, { color: text }]}
      >
        {title}
      </ThemeHeading>
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  // Sides of the same width keep the title in the middle.
  side: { flexGrow: 1, flexShrink: 0, minWidth: 42, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
})
