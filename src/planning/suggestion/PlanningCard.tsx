import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** A group of sections in the planning window. */
export function PlanningCard({ children }: { children: ReactNode }) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <ThemedSurface style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      {children}
    </ThemedSurface>
  )
}

export function SectionHeading({ children }: { children: string }) {
  const colors = useThemeColors()
  return (
    <ThemeHeading section role="heading" style={[styles.heading, { color: colors.text }]}>
      {children}
    </ThemeHeading>
  )
}

export function Divider() {
  const colors = useThemeColors()
  return <View style={[styles.divider, { backgroundColor: colors.border }]} />
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderRadius: 16 },
  heading: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 4 },
})
