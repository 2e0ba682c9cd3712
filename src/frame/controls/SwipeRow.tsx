import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon, type IconName } from './Icon'
import type { OpenRow } from './openRow'
import { useSwipedRow } from './useSwipedRow'

export interface SwipeAction {
  icon: IconName
  label: string
  color: string
  onPress: () => void
}

interface SwipeRowProps {
  /** What can be done with the row, from the left. */
  actions: SwipeAction[]
  /** Of the list: it lets one row at a time stay open. */
  openRow: OpenRow
  enabled: boolean
  /** How much further the finger goes than the row. */
  friction?: number
  testID?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A row that a swipe to the left moves aside. What lies under it closes it again when it is pressed. */
export function SwipeRow({
  actions,
  openRow,
  enabled,
  friction = 2,
  testID,
  style,
  children,
}: SwipeRowProps) {
  const colors = useThemeColors()
  const { isOpen, swiping } = useSwipedRow(openRow)
  return (
    <Swipeable
      {...swiping}
      testID={testID}
      enabled={enabled}
      friction={friction}
      rightThreshold={44}
      containerStyle={style}
      renderRightActions={() => (
        <View
          aria-hidden={!isOpen}
          importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
          style={[styles.panel, { backgroundColor: colors.surfaceAlt }]}
        >
          {actions.map(({ icon, label, color, onPress }) => (
            <Pressable
              key={icon}
              role="button"
              accessibilityLabel={label}
              tabIndex={isOpen ? 0 : -1}
              disabled={!enabled}
              onPress={() => {
                openRow.close()
                onPress()
              }}
              style={({ pressed }) => [styles.action, pressed && styles.pressed]}
            >
              <Icon name={icon} size={22} color={color} />
            </Pressable>
          ))}
        </View>
      )}
    >
      {children}
    </Swipeable>
  )
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row' },
  action: { width: 58, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
})
