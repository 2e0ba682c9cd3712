import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '../frame/controls/Card'

/** The rows of a sheet, one below the other on a card. */
export function SheetRows({ children }: { children: ReactNode }) {
  return (
    <Card onSheet style={styles.card}>
      <View style={styles.rows}>{children}</View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  // The line under the last row would double the card's edge.
  rows: { marginBottom: -StyleSheet.hairlineWidth },
})
