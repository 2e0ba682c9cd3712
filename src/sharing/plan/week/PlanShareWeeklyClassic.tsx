import { StyleSheet, View } from 'react-native'
import Svg, { Defs, Line, Pattern, Rect } from 'react-native-svg'
import { getMealEmoji } from '../../../domain/meals'
import { useLanguage } from '../../../frame/LanguageProvider'
import { CardText } from '../../cards/CardText'
import { useHandFont } from '../handFont'
import { MAX_WEEKLY_RECIPES_PER_MEAL } from '../planCardConstants'
import type { PlanShareDay, PlanShareMeal, PlanShareWeekPayload } from '../planSharePayload'

/** The days lie between the counts and the dark band at the bottom. */
const ROOM_FOR_DAYS = 464
const DAY_LINE = 15
const MEAL_LINE = 13.5
const AROUND_DAY = 7

/** The week on graph paper: a row for each day, a line for each meal. */
export function PlanShareWeeklyClassic({ weekPlan }: { weekPlan: PlanShareWeekPayload }) {
  const { t } = useLanguage()
  const fontFamily = useHandFont()
  const { days, dateRange, stats } = weekPlan
  // Every day has to show, however many meals there are: then all rows are drawn smaller.
  const scale = Math.min(1, ROOM_FOR_DAYS / days.reduce((height, day) => height + dayHeight(day), 0))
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
            <CardText style={[styles.stampText, { fontFamily }]}>{t('planCard.stamp')}</CardText>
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
            <ClassicDayRow key={position} day={day} scale={scale} />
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

const dayHeight = ({ meals }: PlanShareDay) => AROUND_DAY + DAY_LINE + Math.max(1, meals.length) * MEAL_LINE

function ClassicGridPattern() {
  const line = { stroke: 'rgba(32,26,20,0.14)', strokeWidth: 1 }
  return (
    <View style={styles.grid}>
      <Svg width="100%" height="100%">
        <Defs>
          <Pattern id="plan-weekly-classic-grid" width={22} height={22} patternUnits="userSpaceOnUse">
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

function ClassicDayRow({ day, scale }: { day: PlanShareDay; scale: number }) {
  const text = (size: number, lineHeight: number) => ({
    fontSize: size * scale,
    lineHeight: lineHeight * scale,
  })
  return (
    <View style={styles.day}>
      <View style={styles.dayHeading}>
        <CardText numberOfLines={1} style={[styles.weekday, text(12, DAY_LINE)]}>
          {day.weekday}
        </CardText>
        <CardText numberOfLines={1} style={[styles.muted, text(10, DAY_LINE)]}>
          {day.date}
        </CardText>
      </View>
      {day.meals.map(meal => (
        <CardText key={meal.mealId} numberOfLines={1} style={[styles.meal, text(10, MEAL_LINE)]}>
          {`${getMealEmoji(meal.mealId)} `}
          <CardText style={styles.mealName}>{meal.mealName}</CardText>
          {` ${nameDishes(meal)}`}
        </CardText>
      ))}
      {day.meals.length === 0 && <CardText style={[styles.muted, text(11, MEAL_LINE)]}>—</CardText>}
    </View>
  )
}

function nameDishes({ recipes }: PlanShareMeal): string {
  const names = recipes.slice(0, MAX_WEEKLY_RECIPES_PER_MEAL).map(({ name }) => name)
  const left = recipes.length - names.length
  return names.join(' · ') + (left > 0 ? ` +${left}` : '')
}

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: '#F8F1E5' },
  grid: { ...StyleSheet.absoluteFill, opacity: 0.55, pointerEvents: 'none' },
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
    marginTop: 8,
    marginBottom: 4,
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
  days: { height: ROOM_FOR_DAYS },
  day: { flexGrow: 1, justifyContent: 'center', borderBottomWidth: 1, borderColor: '#E3D3BC' },
  dayHeading: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  weekday: { flexShrink: 1, fontWeight: '900', color: '#B5492F' },
  muted: { color: '#94836F' },
  meal: { color: '#3B2E24' },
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
