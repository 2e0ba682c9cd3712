/*
 * Draws the frame for sections of the planning window: a card that keeps its children 12 apart,
 * and a hairline in the theme's border colour to part them.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** A group of sections in the planning window. */
export function PlanningCard({ children }: { children: ReactNode }) {
  return <Card style={styles.card}>{children}</Card>
}

export function Divider() {
  const colors = useThemeColors()
  return <View style={[styles.divider, { backgroundColor: colors.border }]} />
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 4 },
})
