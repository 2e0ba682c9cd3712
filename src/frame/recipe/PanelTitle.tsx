import { StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../controls/Icon'
import { SectionHeading } from '../controls/SectionHeading'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'

interface PanelTitleProps {
  icon: IconName
  children: string
}

/** Heads the ingredients or the steps of a recipe. */
export function PanelTitle({ icon, children }: PanelTitleProps) {
  const { primary } = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.row}>
      {!illustrated && <Icon name={icon} size={20} color={primary} />}
      <SectionHeading>{children}</SectionHeading>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
})
