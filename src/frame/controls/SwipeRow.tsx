import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { type ComponentProps, type ReactNode, useRef, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { ignoreClickOfDrag } from '../../platform/dragClick'
import { useThemeColors } from '../theme/useThemeColors'
import type { OpenRow } from './openRow'

/** Never reached: a drag to the right on a closed row is none of the row's business. */
const TOO_FAR = 10_000

export interface SwipeAction {
  icon: ComponentProps<typeof MaterialIcons>['name']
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
  testID?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A row that a swipe to the left moves aside. What lies under it closes it again when it is pressed. */
export function SwipeRow({ actions, openRow, enabled, testID, style, children }: SwipeRowProps) {
  const colors = useThemeColors()
  const swipeable = useRef<SwipeableMethods>(null)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Swipeable
      ref={swipeable}
      testID={testID}
      enabled={enabled}
      friction={2}
      rightThreshold={44}
      overshootRight={false}
      dragOffsetFromLeftEdge={isOpen ? undefined : TOO_FAR}
      onSwipeableWillOpen={() => {
        ignoreClickOfDrag()
        setIsOpen(true)
        openRow.opens(swipeable.current)
      }}
      onSwipeableWillClose={() => {
        ignoreClickOfDrag()
        setIsOpen(false)
        openRow.closes(swipeable.current)
      }}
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
              disabled={!enabled}
              onPress={() => {
                openRow.close()
                onPress()
              }}
              style={({ pressed }) => [styles.action, pressed && styles.pressed]}
            >
              <MaterialIcons name={icon} size={22} color={color} />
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
