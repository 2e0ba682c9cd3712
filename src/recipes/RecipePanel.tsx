import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThemedSurface } from '../frame/controls/ThemedSurface'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** One of the panels that a recipe is shown and edited on. */
export function RecipePanel({ style, ...rest }: ComponentProps<typeof ThemedSurface>) {
  const { surface } = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return <ThemedSurface {...rest} style={[styles.card, { backgroundColor: surface }, cardStyle, style]} />
}

interface PanelTitleProps {
  icon: ComponentProps<typeof MaterialIcons>['name']
  children: string
}

export function PanelTitle({ icon, children }: PanelTitleProps) {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.titleRow}>
      {!illustrated && <MaterialIcons name={icon} size={20} color={colors.primary} />}
      <ThemeHeading section role="heading" style={[styles.title, { color: colors.text }]}>
        {children}
      </ThemeHeading>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, padding: 16 },
  titleRow: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
})
