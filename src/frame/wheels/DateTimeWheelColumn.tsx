import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { ThemedText } from '../controls/ThemedText'
import { haptics } from '../haptics'
import { useTheme } from '../theme/ThemeProvider'
import { useMadeOnce } from '../useMadeOnce'
import { createWheelColumnTurns, WHEEL_COLUMN_HEIGHT, WHEEL_ROW_HEIGHT } from './wheelRows'
import { createWheelScrolling } from './wheelScrolling'

export interface DateTimeWheelColumnProps {
  values: readonly string[]
  selectedValue: string
  textColor: string
  mutedColor: string
  accessibilityLabel: string
  onValueChange: (value: string) => void
  width?: number
  disabled?: boolean
}

/**
 * A column of values that snaps to its rows. It scrolls to the selected value only when it is created: give it
 * a new key together with a new list.
 */
export function DateTimeWheelColumn({
  values,
  selectedValue,
  textColor,
  mutedColor,
  accessibilityLabel,
  onValueChange,
  width = 58,
  disabled = false,
}: DateTimeWheelColumnProps) {
  const { themeStyle } = useTheme()
  const scroller = useRef<ScrollView>(null)
  const latest = useRef({ values, selectedValue, disabled, onValueChange })
  const turns = useMadeOnce(() =>
    createWheelColumnTurns(
      () => latest.current,
      row => scroller.current?.scrollTo({ y: row * WHEEL_ROW_HEIGHT, animated: true }),
      haptics.selection,
    ),
  )
  const [scrolling] = useState(() => createWheelScrolling(turns))
  const selectedRow = Math.max(0, values.indexOf(selectedValue))
  const [firstOffset] = useState(selectedRow * WHEEL_ROW_HEIGHT)

  useLayoutEffect(() => {
    latest.current = { values, selectedValue, disabled, onValueChange }
  })
  // The browser's toolkit ignores contentOffset.
  useLayoutEffect(() => {
    scroller.current?.scrollTo({ y: firstOffset, animated: false })
  }, [firstOffset])
  useEffect(() => turns.showed(selectedValue), [turns, selectedValue])

  const [near, far] = themeStyle === 'classic' ? [0.5, 0.2] : [0.8, 0.4]
  return (
    <View
      accessible
      role="slider"
      aria-label={accessibilityLabel}
      aria-valuetext={selectedValue}
      aria-disabled={disabled}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={event => turns.step(event.nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={[styles.column, { width }]}
      {...scrolling.column}
    >
      <ScrollView
        ref={scroller}
        scrollEnabled={!disabled}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        contentOffset={{ x: 0, y: firstOffset }}
        contentContainerStyle={styles.rows}
        {...scrolling.rows}
      >
        {values.map((value, row) => {
          const distance = Math.abs(row - selectedRow)
          return (
            <Pressable
              key={value}
              accessible={false}
              tabIndex={-1}
              disabled={disabled}
              onPress={() => turns.goToRow(row)}
              style={[styles.row, scrolling.row]}
            >
              <ThemedText
                style={[
                  styles.value,
                  distance === 0
                    ? { color: textColor }
                    : { color: mutedColor, opacity: distance === 1 ? near : far },
                ]}
              >
                {value}
              </ThemedText>
            </Pressable>
          )
        })}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { height: WHEEL_COLUMN_HEIGHT },
  // Room for the first and the last value to stand in the middle row.
  rows: { paddingVertical: WHEEL_ROW_HEIGHT },
  row: { height: WHEEL_ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  value: { fontSize: 21, lineHeight: 28, fontVariant: ['tabular-nums'] },
})
