import { LinearGradient } from 'expo-linear-gradient'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

interface PhotoShadeProps {
  /** Where the letters begin, as a part of its height. */
  from: number
  /** Colours of the card's own need less of it. */
  hasPhoto: boolean
  style?: StyleProp<ViewStyle>
}

/** Darkens a photo, which may be light, below the letters on it. */
export function PhotoShade({ from, hasPhoto, style }: PhotoShadeProps) {
  const start = Math.max(0, from - 0.4)
  return (
    <LinearGradient
      colors={['rgba(22,14,8,0)', 'rgba(22,14,8,0.16)', 'rgba(22,14,8,0.55)', 'rgba(22,14,8,0.62)']}
      locations={[start, (start + from) / 2, from, 1]}
      style={[StyleSheet.absoluteFill, { opacity: hasPhoto ? 1 : 0.6 }, style]}
    />
  )
}
