import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'

/** The free space with which a list begins below its soft edge. */
export const SOFT_EDGE = 12

interface SoftEdgeProps {
  onSheet?: boolean
  /** Stands right after the list, which keeps its last SOFT_EDGE points free, too. */
  atEnd?: boolean
}

/**
 * Stands right before a list: what scrolls up fades into the screen there, where the edge of the list would cut
 * through its letters. The list keeps its first SOFT_EDGE points free.
 */
export function SoftEdge({ onSheet = false, atEnd = false }: SoftEdgeProps) {
  const { background, surface } = useThemeColors()
  const color = onSheet ? surface : background
  return (
    <View style={styles.edge}>
      <LinearGradient
        colors={atEnd ? [clear(color), color] : [color, clear(color)]}
        style={[styles.fade, atEnd && styles.above]}
      />
    </View>
  )
}

/** Behind buttons that float over the end of a list, which fades out on its way below them. */
export function SoftEnd({ height }: { height: number }) {
  const { background } = useThemeColors()
  return (
    <LinearGradient
      colors={[clear(background), background]}
      locations={[0, 0.6]}
      style={[styles.bottom, { height }]}
    />
  )
}

/** The same colour, seen through: by way of plain transparency a light fade would turn grey. */
const clear = (color: string) => `${color}00` as const

const styles = StyleSheet.create({
  edge: { height: 0, zIndex: 1, pointerEvents: 'none' },
  fade: { height: SOFT_EDGE },
  above: { marginTop: -SOFT_EDGE },
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
})
