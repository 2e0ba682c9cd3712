import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface ReviewCardProps {
  title?: string
  children: ReactNode
}

export function ReviewCard({ title, children }: ReviewCardProps) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <ThemedSurface style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      {title && (
        <ThemeHeading section role="heading" style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemeHeading>
      )}
      {children}
    </ThemedSurface>
  )
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 12, borderRadius: 16 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
})
