import type { ViewStyle } from 'react-native'

/** After the theme's outline: a panel that rises from the phone's bottom edge wears it on its top edge alone. */
export const fromBottomEdge: ViewStyle = {
  borderLeftWidth: 0,
  borderRightWidth: 0,
  borderBottomWidth: 0,
  borderBottomLeftRadius: 0,
  borderBottomRightRadius: 0,
}
