import { type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native'
import { formatLocalPlanDate } from '../../domain/planDates'
import type { MealSetting, Plan } from '../../domain/records'
import { ThemedText } from '../../frame/controls/ThemedText'
import { weekdayName } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { getVisibleMealTypes } from '../visibleMeals'

interface DayPlanCardProps {
  plan: Plan
  today: Date
  mealSettings: MealSetting[]
  /** What the library calls its recipes now; a deleted one keeps the name that the plan has. */
  recipeNames: ReadonlyMap<number, string>
  onPress: (planId: string) => void
  onLayout?: (event: LayoutChangeEvent) => void
}

/** One day of the week: its date beside what is cooked. */
export function DayPlanCard({ plan, today, mealSettings, recipeNames, onPress, onLayout }: DayPlanCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const isToday = plan.date === formatLocalPlanDate(today)
  return (
    <Pressable
      role="button"
      onPress={() => onPress(plan.id)}
      onLayout={onLayout}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.surface },
        cardStyle,
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.day}>
        <ThemedText numberOfLines={1} style={[styles.date, { color: colors.text }]}>
          {plan.date}
        </ThemedText>
        <ThemedText
          numberOfLines={1}
          style={[
            styles.weekday,
            isToday ? [styles.today, { color: colors.primary }] : { color: colors.textMuted },
          ]}
        >
          {isToday ? t('plan.today') : weekdayName(plan.date, t)}
        </ThemedText>
      </View>
      <View style={styles.meals}>
        {getVisibleMealTypes(plan.mealPlans, mealSettings).map(mealId => (
          <View key={mealId} style={styles.meal}>
            <View style={[styles.marker, { backgroundColor: colors.primary }]} />
            <View style={styles.mealTexts}>
              <ThemedText numberOfLines={1} style={[styles.mealName, { color: colors.primary }]}>
                {getMealDisplayName(mealId, mealSettings, t)}
              </ThemedText>
              <ThemedText style={[styles.dishes, { color: colors.text }]}>
                {plan.mealPlans[mealId]?.recipes
                  .map(({ id, name }) => recipeNames.get(id) ?? name)
                  .join(' · ')}
              </ThemedText>
            </View>
          </View>
        ))}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, padding: 16, borderRadius: 16 },
  pressed: { opacity: 0.8 },
  day: { minWidth: 88, flexShrink: 0, gap: 2 },
  date: { fontSize: 14, lineHeight: 20, fontWeight: '700', fontVariant: ['tabular-nums'] },
  weekday: { fontSize: 13, lineHeight: 18 },
  today: { fontWeight: '700' },
  meals: { flex: 1, minWidth: 0, gap: 10 },
  meal: { flexDirection: 'row', gap: 10 },
  marker: { width: 3, borderRadius: 2, opacity: 0.5 },
  mealTexts: { flex: 1, minWidth: 0 },
  mealName: { fontSize: 12, lineHeight: 17, fontWeight: '600' },
  dishes: { fontSize: 14, lineHeight: 20 },
})
