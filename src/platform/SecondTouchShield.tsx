import { StyleSheet, View } from 'react-native'

export interface SecondTouchShieldProps {
  active: boolean
}

/**
 * Takes the second touch of a double one, which isn't meant for what lies below by now. It stays in place: a swipe that
 * began on it would end with it.
 */
export function SecondTouchShield({ active }: SecondTouchShieldProps) {
  return <View style={[StyleSheet.absoluteFill, { pointerEvents: active ? 'auto' : 'none' }]} />
}
