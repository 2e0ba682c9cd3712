import { useId } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg'

interface HaloProps {
  size: number
  color: string
  style: StyleProp<ViewStyle>
}

/** A soft light behind what matters. */
export function Halo({ size, color, style }: HaloProps) {
  const id = useId()
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100" style={[{ position: 'absolute' }, style]}>
      <Defs>
        <RadialGradient id={id} cx="50" cy="50" r="50" gradientUnits="userSpaceOnUse">
          <Stop offset="0.35" stopColor={color} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Circle cx="50" cy="50" r="50" fill={`url(#${id})`} />
    </Svg>
  )
}
