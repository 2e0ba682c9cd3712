import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedSurface } from './ThemedSurface'

interface CardProps extends ComponentProps<typeof ThemedSurface> {
  /** A sheet has the colour that cards have on a screen. */
  onSheet?: boolean
}

/** What belongs together on a screen or a sheet. */
export function Card({ onSheet = false, style, ...rest }: CardProps) {
  const { surface, surfaceAlt } = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <ThemedSurface
      {...rest}
      style={[styles.card, { backgroundColor: onSheet ? surfaceAlt : surface }, cardStyle, style]}
    />
  )
}

const styles = StyleSheet.create({ card: { padding: 16, borderRadius: 16 } })
