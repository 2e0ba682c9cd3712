import { useRef } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { clock } from '../../platform/clock'
import { isSecondTouch } from '../../platform/doubleTouch'
import { haptics } from '../haptics'

export interface SlimSwitchProps {
  value?: boolean
  disabled?: boolean
  dimWhenDisabled?: boolean
  onValueChange?: (value: boolean) => void
  trackColor?: { true?: string; false?: string }
  thumbColor?: string
  /** The track while off when `trackColor` names none; called as on the toolkit's own switch. */
  ios_backgroundColor?: string
  style?: StyleProp<ViewStyle>
  /** A press on a disabled switch, so that the screen can say why it is disabled. */
  onDisabledPress?: () => void
  accessibilityLabel?: string
  accessibilityHint?: string
  testID?: string
}

/** A switch that shows `value` and keeps no state of its own. */
export function SlimSwitch({
  value = false,
  disabled = false,
  dimWhenDisabled = true,
  onValueChange,
  trackColor,
  thumbColor = '#FFFFFF',
  ios_backgroundColor,
  style,
  onDisabledPress,
  accessibilityLabel,
  accessibilityHint,
  testID,
}: SlimSwitchProps) {
  const track = (value ? trackColor?.true : (trackColor?.false ?? ios_backgroundColor)) ?? 'transparent'

  const pressedAt = useRef(0)

  function press() {
    const isRepeated = isSecondTouch(pressedAt.current)
    pressedAt.current = clock.now()
    if (disabled) {
      // The first touch of a double one has set off what the switch waits for.
      if (isRepeated) return
      haptics.warning()
      onDisabledPress?.()
    } else {
      haptics.selection()
      onValueChange?.(!value)
    }
  }

  return (
    <Pressable
      // Not `disabled`: a press on a disabled switch still answers.
      onPress={press}
      hitSlop={6}
      role="switch"
      aria-checked={value}
      aria-disabled={disabled}
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      testID={testID}
      style={({ pressed }) => [
        styles.hitArea,
        style,
        disabled ? dimWhenDisabled && styles.dimmed : pressed && styles.pressed,
      ]}
    >
      <View style={[styles.track, { backgroundColor: track }]}>
        <View style={[styles.thumb, { backgroundColor: thumbColor }, value && styles.thumbOn]} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  hitArea: { width: 52, height: 40, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.45 },
  pressed: { opacity: 0.78 },
  track: {
    width: 48,
    height: 24,
    padding: 2,
    borderRadius: 12,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  thumb: { width: 20, height: 20, borderRadius: 10 },
  thumbOn: { transform: [{ translateX: 24 }] },
})
