import { StyleSheet, View } from 'react-native'
import Svg, { Defs, Line, Pattern, Rect } from 'react-native-svg'
import { getMealEmoji } from '../../../domain/meals'
import { useLanguage } from '../../../frame/LanguageProvider'
import { CardText } from '../../cards/CardText'
import { textWidth } from '../../cards/fitText'
import { MealBadge } from '../../cards/MealBadge'
import { HandText } from '../HandText'
import { MAX_WEEKLY_RECIPES_PER_MEAL } from '../planCardConstants'
import type { PlanShareDay, PlanShareMeal, PlanShareWeekPayload } from '../planSharePayload'

/** The days lie between the counts and the dark band at the bottom. */
const DAYS_TOP = 99
/** Of the paper. Each day fills three: with two meals, its letters stand on the paper's lines. */
const SQUARE = 22
const DAY_HEIGHT = 3 * SQUARE
const AROUND_DAY = 6
/** Of a day with three meals. */
const USUAL_LINES = 4
const ROOM_FOR_MEAL = 320
const [SMALLEST_LETTERS, LARGEST_LETTERS] = [10, 15.5]

/** The week on graph paper: a row for each day, a line for each meal. */
export function PlanShareWeeklyClassic({ weekPlan }: { weekPlan: PlanShareWeekPayload }) {
  const { t } = useLanguage()
  const { days, dateRange, stats } = weekPlan
  const rows = layOutDays(days)
  return (
    <View style={styles.card}>
      <ClassicGridPattern />
      <View style={styles.content}>
        <View style={styles.header}>
          <View style={styles.titles}>
            <CardText numberOfLines={1} style={styles.dates}>
              {dateRange.toUpperCase()}
            </CardText>
            <CardText numberOfLines={1} style={styles.title}>
              {t('planCard.weekMenu')}
            </CardText>
          </View>
          <View style={styles.stamp}>
            <HandText style={styles.stampText}>{t('planCard.stamp')}</HandText>
          </View>
        </View>
        <View style={styles.stats}>
          <ClassicStat count={stats.dayCount} label={t('planCard.days', stats.dayCount)} />
          <View style={styles.statRule} />
          <ClassicStat count={stats.mealCount} label={t('planCard.meals', stats.mealCount)} />
          <View style={styles.statRule} />
          <ClassicStat count={stats.recipeCount} label={t('planCard.dishes', stats.recipeCount)} />
        </View>
        <View style={styles.days}>
          {days.map((day, position) => (
            <ClassicDayRow
              key={position}
              day={day}
              height={rows.heights[position] ?? DAY_HEIGHT}
              text={rows.text}
            />
          ))}
        </View>
      </View>
      <View style={styles.footer}>
        <CardText style={styles.footerTitle}>HOME TABLE</CardText>
        <View style={styles.dot} />
        <CardText style={styles.brand}>Quorvel</CardText>
      </View>
    </View>
  )
}

/** Every day has to show, in letters as large as the fullest day and the widest line allow. */
function layOutDays(days: PlanShareDay[]) {
  const lines = days.map(({ meals }) => 1 + Math.max(1, meals.length))
  // Only a day with more than three meals is higher than the others.
  const shares = lines.map(count => Math.max(USUAL_LINES, count))
  const room = (7 * DAY_HEIGHT) / shares.reduce((sum, share) => sum + share, 0)
  const heights = shares.map(share => share * Math.min(DAY_HEIGHT / USUAL_LINES, room))
  // A single meal leaves its third square free for a note.
  const lineHeight = Math.min(
    ...heights.map((height, day) => (height - AROUND_DAY) / Math.max(3, lines[day] ?? 0)),
  )
  const widths = days.flatMap(({ meals }) => meals.map(meal => textWidth(describeMeal(meal), 0.5)))
  // What is cut even in small letters needs no others.
  const fitting = widths.map(width => ROOM_FOR_MEAL / width).filter(size => size >= SMALLEST_LETTERS)
  const fontSize = Math.min(LARGEST_LETTERS, 0.8 * lineHeight, ...fitting)
  return { heights, text: { fontSize, lineHeight } }
}

function ClassicGridPattern() {
  const line = { stroke: 'rgba(32,26,20,0.14)', strokeWidth: 1 }
  return (
    <View style={styles.grid}>
      <Svg width="100%" height="100%">
        <Defs>
          <Pattern
            id="plan-weekly-classic-grid"
            y={DAYS_TOP % SQUARE}
            width={SQUARE}
            height={SQUARE}
            patternUnits="userSpaceOnUse"
          >
            <Line x1={21.5} y1={0} x2={21.5} y2={22} {...line} />
            <Line x1={0} y1={21.5} x2={22} y2={21.5} {...line} />
          </Pattern>
        </Defs>
        <Rect width="100%" height="100%" fill="url(#plan-weekly-classic-grid)" />
      </Svg>
    </View>
  )
}

function ClassicStat({ count, label }: { count: number; label: string }) {
  return (
    <View style={styles.stat}>
      <CardText style={styles.count}>{count}</CardText>
      <CardText style={styles.countLabel}>{label}</CardText>
    </View>
  )
}

interface ClassicDayRowProps {
  day: PlanShareDay
  height: number
  text: { fontSize: number; lineHeight: number }
}

function ClassicDayRow({ day, height, text }: ClassicDayRowProps) {
  const small = { ...text, fontSize: 0.85 * text.fontSize }
  // The widest meal goes on in the squares that the day has left.
  const widths = day.meals.map(meal => textWidth(describeMeal(meal), 0.5))
  const widest = widths.indexOf(Math.max(...widths))
  const linesLeft = Math.floor((height - AROUND_DAY) / text.lineHeight + 0.01) - 1 - day.meals.length
  return (
    <View style={[styles.day, { height }]}>
      <View style={styles.dayHeading}>
        <CardText numberOfLines={1} style={[styles.weekday, text]}>
          {day.weekday}
        </CardText>
        <CardText numberOfLines={1} style={[styles.muted, small]}>
          {day.date}
        </CardText>
      </View>
      {day.meals.map((meal, place) => (
        <View key={meal.mealId} style={styles.meal}>
          <MealBadge emoji={getMealEmoji(meal.mealId)} size={1.15 * text.fontSize} />
          <CardText
            numberOfLines={place === widest ? 1 + Math.max(0, linesLeft) : 1}
            style={[styles.mealText, text]}
          >
            <CardText style={styles.mealName}>{meal.mealName}</CardText>
            {` ${nameDishes(meal)}`}
          </CardText>
        </View>
      ))}
      {day.meals.length === 0 && <CardText style={[styles.muted, text]}>—</CardText>}
    </View>
  )
}

const describeMeal = (meal: PlanShareMeal) => `${meal.mealName} ${nameDishes(meal)}`

function nameDishes({ recipes }: PlanShareMeal): string {
  const names = recipes.slice(0, MAX_WEEKLY_RECIPES_PER_MEAL).map(({ name }) => name)
  const left = recipes.length - names.length
  // No line begins with the dot or the count.
  return names.join('\u00A0· ') + (left > 0 ? `\u00A0+${left}` : '')
}

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: '#F8F1E5' },
  grid: { ...StyleSheet.absoluteFill, opacity: 0.3, pointerEvents: 'none' },
  content: { paddingHorizontal: 16, paddingTop: 10 },
  header: { height: 46, flexDirection: 'row', alignItems: 'center', gap: 12 },
  titles: { flex: 1 },
  dates: { fontSize: 11, lineHeight: 15, fontWeight: '900', letterSpacing: 0.8, color: '#8F3826' },
  title: { fontSize: 22, lineHeight: 29, fontWeight: '900', color: '#241B15' },
  stamp: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: '#D65F3D',
    backgroundColor: '#F2C7A6',
    alignItems: 'center',
    justifyContent: 'center',
    transform: [{ rotate: '5deg' }],
  },
  stampText: { fontSize: 13, lineHeight: 15, textAlign: 'center', color: '#8F3826' },
  stats: {
    height: 30,
    marginTop: 7,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: '#D9C4A8',
    backgroundColor: '#FFFAF1',
  },
  stat: { flex: 1, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 4 },
  statRule: { width: 1, height: 16, backgroundColor: '#D9C4A8' },
  count: { fontSize: 15, lineHeight: 20, fontWeight: '900', color: '#241B15' },
  countLabel: { fontSize: 10, lineHeight: 14, color: '#7B6A58' },
  days: { position: 'absolute', top: DAYS_TOP, left: 16, right: 16 },
  day: { paddingTop: 1, borderBottomWidth: 1, borderColor: '#D9C4A8' },
  dayHeading: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  weekday: { flexShrink: 1, fontWeight: '900', color: '#8F3826' },
  muted: { color: '#75654F' },
  meal: { flexDirection: 'row', alignItems: 'flex-start', gap: 5 },
  mealText: { flexShrink: 1, color: '#2E231A' },
  mealName: { fontWeight: '800' },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: '#241B15',
  },
  footerTitle: { fontSize: 10, lineHeight: 14, fontWeight: '900', letterSpacing: 1.6, color: '#FFF4E6' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: '#FFF4E6' },
  brand: { fontSize: 10, lineHeight: 14, color: '#FFF4E6' },
})
