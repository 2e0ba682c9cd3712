/*
 * Draws the totals of the food categories twice: as arcs of a ring around their sum, and as rows
 * of bars with numbers. Arcs are measured against the sum, bars against the largest total, so the
 * longest bar is full even where its share is small. Both take their colours from the same
 * function, which ties an arc to its row. Without totals only the grey ring and a 0 remain.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { type CategoryTotal, getCategoryColor } from './monthReview'

const SIZE = 132
/**
 * A stroke lies half on each side of its radius: 51 + 15 is 66, half of SIZE, so the ring just
 * reaches the edge without being clipped. The hole has a radius of 36.
 */
const RING = { cx: SIZE / 2, cy: SIZE / 2, r: 51, strokeWidth: 30, fill: 'none' }
/**
 * The circumference, about 320.4, in which the dashes are measured.
 */
const ROUND = 2 * Math.PI * RING.r

/** What kinds of food the month was cooked from: a ring of shares beside their numbers. */
export function CategoryChart({ totals }: { totals: CategoryTotal[] }) {
  const { t, resolvedLanguage } = useLanguage()
  const { colorScheme } = useTheme()
  const colors = useThemeColors()
  const sum = totals.reduce((all, { total }) => all + total, 0)
  // For an empty list this is -Infinity, which does no harm since there is no row to use it. A bar
  // is at least 8 percent wide: 1 beside a largest of 50 would be 2 percent and hardly visible.
  const largest = Math.max(...totals.map(({ total }) => total))
  // The sum of the totals before this one: 5, 3 and 2 start at 0, 5 and 8.
  const getStart = (index: number) => totals.slice(0, index).reduce((before, { total }) => before + total, 0)
  return (
    <View style={styles.charts}>
      <View style={styles.donut}>
        <Svg width={SIZE} height={SIZE} style={StyleSheet.absoluteFill}>
          <Circle {...RING} stroke={colors.border} />
          {totals.map(({ category, total }, index) => {
            // One dash as long as the share, then a gap for the rest of the round, so that the
            // pattern shows once. A circle's stroke begins at three o'clock, and the -90 moves
            // that to the top. Of 5, 3 and 2 the second gets a dash of about 96 and is turned by
            // -90 + 180 = 90 degrees.
            const length = (ROUND * total) / sum
            return (
              <Circle
                key={category}
                {...RING}
                stroke={getCategoryColor(category, colorScheme)}
                strokeDasharray={[length, ROUND - length]}
                strokeLinecap="butt"
                transform={`rotate(${-90 + (360 * getStart(index)) / sum} ${RING.cx} ${RING.cy})`}
              />
            )
          })}
        </Svg>
        <ThemedText allowFontScaling={false} style={[styles.sum, { color: colors.text }]}>
          {sum}
        </ThemedText>
        <ThemedText allowFontScaling={false} style={[styles.sumLabel, { color: colors.textMuted }]}>
          {t('record.statsTotal')}
        </ThemedText>
      </View>
      <View style={styles.rows}>
        {totals.map(({ category, total }) => (
          <View key={category} style={styles.row}>
            <ThemedText
              numberOfLines={1}
              style={[
                styles.label,
                resolvedLanguage === 'en' && styles.englishLabel,
                { color: colors.textSecondary },
              ]}
            >
              {ingredientCategoryLabel(t, category)}
            </ThemedText>
            <View style={[styles.track, { backgroundColor: colors.border }]}>
              <View
                style={[
                  styles.fill,
                  {
                    width: `${Math.max(8, (total / largest) * 100)}%`,
                    backgroundColor: getCategoryColor(category, colorScheme),
                  },
                ]}
              />
            </View>
            <ThemedText style={[styles.total, { color: colors.text }]}>{total}</ThemedText>
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * Labels and numbers have fixed widths so that the bars of all rows start and end in line; English
 * labels get more room.
 */
const styles = StyleSheet.create({
  charts: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  donut: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  sum: { fontSize: 22, lineHeight: 26, fontWeight: '700' },
  sumLabel: { fontSize: 12, lineHeight: 16 },
  rows: { flex: 1, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { width: 46, fontSize: 12, lineHeight: 18 },
  englishLabel: { width: 70 },
  track: { flex: 1, height: 8, borderRadius: 4, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 4 },
  total: { width: 30, fontSize: 12, lineHeight: 18, fontWeight: '600', textAlign: 'right' },
})
