import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ThemeColors } from '../../frame/theme/colors'
import { AnchoredDateField, type AnchoredDateFieldProps } from '../../frame/wheels/AnchoredDateField'
import { AnchoredWheelField, popoverWheelStyle } from '../../frame/wheels/AnchoredWheelField'
import {
  DateTimeWheel,
  DateTimeWheelColumn,
  DateTimeWheelSeparator,
  HOUR_OPTIONS,
  MINUTE_OPTIONS,
} from '../../frame/wheels/DateTimeWheel'

interface RecordDateTimeFieldsProps {
  /** YYYY-MM-DD */
  date: string
  /** HH:MM */
  time: string
  /** The day as people read it. */
  dateLabel: string
  weekdayLabel: (day: string) => string
  colors: ThemeColors
  labels: AnchoredDateFieldProps['pickerLabels'] & Record<'date' | 'time' | 'hour' | 'minute', string>
  disabled: boolean
  onChange: (chosen: { date: string; time: string }) => void
}

/** When a meal was cooked: its day and its time, each in a capsule of its own. */
export function RecordDateTimeFields({
  date,
  time,
  dateLabel,
  weekdayLabel,
  colors,
  labels,
  disabled,
  onChange,
}: RecordDateTimeFieldsProps) {
  const [pending, setPending] = useState(time)
  const [hour = '', minute = ''] = pending.split(':')
  const column = { textColor: colors.text, mutedColor: colors.textMuted, disabled }
  return (
    <View style={styles.row}>
      <AnchoredDateField
        date={date}
        dateLabel={dateLabel}
        label={labels.date}
        hideLabel
        colors={colors}
        disabled={disabled}
        pickerLabels={labels}
        weekdayLabel={weekdayLabel}
        onChange={chosen => onChange({ date: chosen, time })}
      />
      <AnchoredWheelField
        value={time}
        label={labels.time}
        hideLabel
        colors={colors}
        disabled={disabled}
        labels={labels}
        preferredWidth={188}
        onOpen={() => setPending(time)}
        onConfirm={() => onChange({ date, time: pending })}
      >
        <DateTimeWheel colors={colors} style={popoverWheelStyle}>
          <DateTimeWheelColumn
            {...column}
            values={HOUR_OPTIONS}
            selectedValue={hour}
            accessibilityLabel={labels.hour}
            onValueChange={value => setPending(`${value}:${minute}`)}
          />
          <DateTimeWheelSeparator color={colors.textMuted}>:</DateTimeWheelSeparator>
          <DateTimeWheelColumn
            {...column}
            values={MINUTE_OPTIONS}
            selectedValue={minute}
            accessibilityLabel={labels.minute}
            onValueChange={value => setPending(`${hour}:${value}`)}
          />
        </DateTimeWheel>
      </AnchoredWheelField>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 10 },
})
