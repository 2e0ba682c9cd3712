/*
 * Draws a month as rows of seven cells, where a day shows a photo or its number. The days come
 * from buildCalendarWeeks as YYYY-MM-DD strings, and this string is also the key for a day's
 * records and the argument of both callbacks. A tap and a long press only report the day; what
 * follows is up to the owner.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import type { CookRecord } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { ThemedText } from '../../frame/controls/ThemedText'
import { monthDayLabel, weekdayHeader } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecordImage } from '../RecordImage'
import { CUTOUT_THUMB_STROKE_WIDTH } from '../recordPhotos'
import { buildCalendarWeeks } from './calendarWeeks'

interface MonthCalendarProps {
  month: Date
  /**
   * In the same YYYY-MM-DD form as the calendar's days, as the two are compared as text.
   */
  today: string
  /**
   * A day may be absent, which counts as having no records.
   */
  recordsByDay: ReadonlyMap<string, CookRecord[]>
  onOpenDay: (day: string) => void
  /** A long press. */
  onRecordDay: (day: string) => void
}

/** A month at a glance: the days on which something was cooked, with a photo where there is one. */
export function MonthCalendar({ month, today, recordsByDay, onOpenDay, onRecordDay }: MonthCalendarProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // A null day still takes up its cell, which keeps the others under their weekday: August 2026
  // begins on a Saturday, so six empty cells come before the 1st. The weeks begin on Sunday, so
  // weekday 0 of the header has to be Sunday too. Keys are positions, so turning the month reuses
  // the cells.
  return (
    <Card style={styles.card}>
      <View aria-hidden style={styles.week}>
        {[0, 1, 2, 3, 4, 5, 6].map(weekday => (
          <ThemedText
            key={weekday}
            numberOfLines={1}
            style={[styles.cell, styles.weekday, { color: colors.textMuted }]}
          >
            {weekdayHeader(weekday, t)}
          </ThemedText>
        ))}
      </View>
      {buildCalendarWeeks(month).map((week, index) => (
        <View key={index} style={styles.week}>
          {week.map((day, weekday) => (
            <View key={weekday} style={styles.cell}>
              {day && (
                <CalendarDay
                  day={day}
                  isToday={day === today}
                  records={recordsByDay.get(day) ?? []}
                  onPress={() => onOpenDay(day)}
                  onLongPress={() => onRecordDay(day)}
                />
              )}
            </View>
          ))}
        </View>
      ))}
    </Card>
  )
}

interface CalendarDayProps {
  day: string
  isToday: boolean
  /** The latest first. */
  records: CookRecord[]
  onPress: () => void
  onLongPress: () => void
}

/**
 * Three records of which only the second has a photo give that photo, a dot and "+2". Three
 * without a photo give the day's number and a dot, with no badge.
 */
function CalendarDay({ day, isToday, records, onPress, onLongPress }: CalendarDayProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  // The latest record that has a photo, which need not be the latest of the day. It is passed on
  // whole because the photo is looked up in its imageSources.
  const pictured = records.find(record => record.image)
  // The spoken label adds the number of records, which the dot and the badge tell only to the eye.
  const label = monthDayLabel(day, resolvedLanguage)
  return (
    <Pressable
      role="button"
      accessibilityLabel={
        records.length > 0 ? `${label}, ${t('record.statRecords')} ${records.length}` : label
      }
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [
        styles.day,
        { borderColor: isToday ? colors.primary : 'transparent' },
        pressed && { backgroundColor: colors.surfaceMuted },
      ]}
    >
      <RecordImage
        uri={pictured?.image}
        record={pictured}
        strokeOffset={CUTOUT_THUMB_STROKE_WIDTH}
        style={StyleSheet.absoluteFill}
        placeholder={
          <ThemedText style={[styles.number, { color: isToday ? colors.primary : colors.textSecondary }]}>
            {Number(day.slice(-2))}
          </ThemedText>
        }
      />
      {records.length > 0 && (
        <View
          style={[
            styles.dot,
            pictured && styles.besideBadge,
            { backgroundColor: colors.primary, borderColor: colors.surface },
          ]}
        />
      )}
      {pictured && records.length > 1 && (
        <View style={styles.badge}>
          <ThemedText
            allowFontScaling={false}
            style={styles.badgeText}
          >{`+${records.length - 1}`}</ThemedText>
        </View>
      )}
    </Pressable>
  )
}

/**
 * Seven cells of 100 / 7 percent, about 14.29 each, fill a row. The border of a day is 2 wide even
 * when transparent, so marking today does not shift what is inside. The dot has no left edge of
 * its own and is centred by the day's alignment, until besideBadge moves it to the left corner.
 */
const styles = StyleSheet.create({
  // On a tablet the records below stay in sight.
  card: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 10 },
  week: { flexDirection: 'row' },
  cell: { width: `${100 / 7}%`, padding: 2 },
  weekday: { fontSize: 12, lineHeight: 20, textAlign: 'center' },
  day: {
    aspectRatio: 1,
    borderWidth: 2,
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  dot: { position: 'absolute', bottom: 2, width: 8, height: 8, borderRadius: 4, borderWidth: 1 },
  besideBadge: { left: 3, bottom: 3 },
  // Dark enough for its white digits on a white plate.
  badge: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    paddingHorizontal: 2,
    borderRadius: 7,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  badgeText: { color: '#fff', fontSize: 9, lineHeight: 13, fontWeight: '700' },
})
