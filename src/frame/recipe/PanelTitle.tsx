import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { SectionHeading } from '../controls/SectionHeading'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'

interface PanelTitleProps {
  icon: ComponentProps<typeof MaterialIcons>['name']
  children: string
}

/** Heads the ingredients or the steps of a recipe. */
export function PanelTitle({ icon, children }: PanelTitleProps) {
  const { primary } = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.row}>
      {!illustrated && <MaterialIcons name={icon} size={20} color={primary} />}
      <SectionHeading>{children}</SectionHeading>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
})
