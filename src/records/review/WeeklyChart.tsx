/*
 * Draws one column per count, with the number above a bar that is scaled to the month's highest
 * week.
 */
import { StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** How much was recorded in each week of the month, the first week first. */
export function WeeklyChart({ counts }: { counts: number[] }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // At least 1, so a month without records doesn't divide by zero.
  const highest = Math.max(1, ...counts)
  // A bar starts at 34 so that even a small count stays visible: 3 of at most 4 gives 34 + 0.75 *
  // 92 = 103. Weeks without records get a grey stub and no number.
  return (
    <View style={styles.weeks}>
      {counts.map((count, week) => (
        <View key={week} style={styles.week}>
          <View style={styles.chart}>
            <ThemedText allowFontScaling={false} style={[styles.count, { color: colors.text }]}>
              {count || ''}
            </ThemedText>
            <View
              style={[
                styles.bar,
                count > 0
                  ? { height: 34 + (count / highest) * 92, backgroundColor: colors.primary }
                  : { height: 6, backgroundColor: colors.border },
              ]}
            />
          </View>
          <ThemedText numberOfLines={1} style={[styles.label, { color: colors.textMuted }]}>
            {t('record.statsWeek', week + 1)}
          </ThemedText>
        </View>
      ))}
    </View>
  )
}

/**
 * The highest bar is 126; with the gap of 4 and the number's line of 20 that makes 150, which fits
 * the chart's 154.
 */
const styles = StyleSheet.create({
  weeks: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  week: { flex: 1, maxWidth: 76, gap: 6 },
  chart: { height: 154, justifyContent: 'flex-end', gap: 4 },
  count: { fontSize: 14, lineHeight: 20, fontWeight: '700', textAlign: 'center' },
  bar: { borderRadius: 8 },
  label: { fontSize: 12, lineHeight: 16, textAlign: 'center' },
})
