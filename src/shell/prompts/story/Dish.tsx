import type { StyleProp, ViewStyle } from 'react-native'
import { View } from 'react-native'
import { SvgXml } from 'react-native-svg'
import { useTheme } from '../../../frame/theme/ThemeProvider'
import { type DishName, renderDishSvg } from './dishDrawings'

interface DishProps {
  name: DishName
  size: number
  /** Without the plate's rim, for a small picture. */
  close?: boolean
  style?: StyleProp<ViewStyle>
}

/** A drawn dish, seen from above. */
export function Dish({ name, size, close = false, style }: DishProps) {
  const { colorScheme } = useTheme()
  return (
    <View style={[{ width: size, height: size, borderRadius: size / 2, overflow: 'hidden' }, style]}>
      <SvgXml xml={renderDishSvg(name, colorScheme === 'dark', close)} width={size} height={size} />
    </View>
  )
}
