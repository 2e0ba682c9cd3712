import { StyleSheet, View } from 'react-native'
import { Icon } from '../frame/controls/Icon'
import { IllustratedIcon } from '../frame/controls/IllustratedIcon'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** In the frame of a card whose recipe has no picture. */
export function NoDishPicture() {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  if (illustrated) return <IllustratedIcon name="bowl" size={36} />
  return (
    <View style={[styles.disc, { backgroundColor: colors.surfaceAlt }]}>
      <Icon name="restaurant" size={18} color={colors.primary} />
    </View>
  )
}

const styles = StyleSheet.create({
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
})
