import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '../frame/controls/Card'
import type { IllustratedIconName } from '../frame/controls/IllustratedIcon'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface SettingsSectionProps {
  title: string
  icon: IllustratedIconName
  children: ReactNode
}

/** Rows that belong together, on one card under their heading. */
export function SettingsSection({ title, icon, children }: SettingsSectionProps) {
  const { text, textMuted } = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <>
      <ThemeHeading
        section
        icon={icon}
        role="heading"
        style={[styles.title, { color: textMuted }, illustrated && [styles.besideDrawing, { color: text }]]}
      >
        {title}
      </ThemeHeading>
      <Card style={styles.card}>
        <View style={styles.rows}>{children}</View>
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 20,
    marginBottom: 8,
    fontSize: 12,
    lineHeight: 17,
    fontWeight: '600',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
  },
  // Smaller letters would drown in the line drawn behind them.
  besideDrawing: { fontSize: 16, lineHeight: 23, letterSpacing: 0, textTransform: 'none' },
  card: { marginHorizontal: 16, marginBottom: 20, padding: 0, overflow: 'hidden' },
  // The line under the last row would double the card's edge.
  rows: { marginBottom: -StyleSheet.hairlineWidth },
})
