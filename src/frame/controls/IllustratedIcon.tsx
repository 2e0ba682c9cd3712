import { type StyleProp, View, type ViewStyle } from 'react-native'
import { SvgXml } from 'react-native-svg'
import { useTheme } from '../theme/ThemeProvider'
import { type IllustratedIconName, renderIllustratedIconSvg } from './illustratedDrawings'

export type { IllustratedIconName } from './illustratedDrawings'

interface IllustratedIconProps {
  name: IllustratedIconName
  size?: number
  style?: StyleProp<ViewStyle>
}

/** A small drawing of the illustrated style: decoration, so a screen reader passes over it. */
export function IllustratedIcon({ name, size = 24, style }: IllustratedIconProps) {
  const { colorScheme } = useTheme()
  return (
    <View
      accessible={false}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      testID={`illustrated-icon-${name}`}
      style={[{ width: size, height: size }, style]}
    >
      <SvgXml xml={renderIllustratedIconSvg(name, colorScheme === 'dark')} width={size} height={size} />
    </View>
  )
}
