import { Pressable, StyleSheet, View } from 'react-native'
import { formatLocalPlanDate } from '../../domain/planDates'
import { ThemedText } from '../../frame/controls/ThemedText'
import { weekdayHeader } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { listPlanDays } from './recipeToPlan'

interface PlanDayGridProps {
  today: Date
  /** The chosen day, YYYY-MM-DD. */
  date: string
  disabled: boolean
  onChoose: (date: string) => void
}

/** This week and the next, to choose a day from. */
export function PlanDayGrid({ today, date, disabled, onChoose }: PlanDayGridProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const days = listPlanDays(today)
  return (
    <View role="radiogroup" style={styles.grid}>
      {days.slice(0, 7).map(day => (
        <View key={day.getDay()} style={styles.cell}>
          <ThemedText aria-hidden style={[styles.weekday, { color: colors.textMuted }]}>
            {weekdayHeader(day.getDay(), t)}
          </ThemedText>
        </View>
      ))}
      {days.map(day => {
        const dayDate = formatLocalPlanDate(day)
        const isToday = dayDate === formatLocalPlanDate(today)
        const isChosen = dayDate === date
        return (
          <View key={dayDate} style={styles.cell}>
            <Pressable
              role="radio"
              aria-checked={isChosen}
              accessibilityLabel={day.toLocaleDateString(resolvedLanguage === 'en' ? 'en-US' : 'zh-CN')}
              disabled={disabled}
              onPress={() => onChoose(dayDate)}
              style={[
                styles.day,
                isToday && { borderColor: colors.primary },
                isChosen && { backgroundColor: colors.primaryFill },
              ]}
            >
              <ThemedText
                numberOfLines={1}
                adjustsFontSizeToFit
                style={[
                  styles.dayText,
                  isToday && styles.today,
                  { color: isChosen ? colors.onPrimary : colors.text },
                ]}
              >
                {isToday ? t('recipePlan.today') : day.getDate()}
              </ThemedText>
            </Pressable>
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  cell: { width: `${100 / 7}%`, paddingHorizontal: 2 },
  weekday: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
  day: {
    height: 42,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dayText: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  // "Today" is as wide as a day on a narrow phone.
  today: { fontSize: 12 },
})
