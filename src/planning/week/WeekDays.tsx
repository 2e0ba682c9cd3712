import { useRef } from 'react'
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { formatLocalPlanDate } from '../../domain/planDates'
import { MainButton } from '../../frame/controls/MainButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { PlanWeek } from '../planWeeks'
import { DayPlanCard } from './DayPlanCard'
import { WeekShareButton } from './WeekShareButton'

interface WeekDaysProps {
  week: PlanWeek
  weekOffset: number
  today: Date
  onOpenDay: (planId: string) => void
  onSyncShopping: () => void
}

/** The planned days of a week and what can be done with all of them together. */
export function WeekDays({ week, weekOffset, today, onOpenDay, onSyncShopping }: WeekDaysProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { recipes, mealSettings } = useDatabase()
  const list = useRef<ScrollView>(null)
  const isPlaced = useRef(false)
  const recipeNames = new Map(recipes.map(({ id, name }) => [id, name]))

  /** A week opens at today, below the end of the day before it. Later on the list stays where the user put it. */
  function showToday({ nativeEvent }: LayoutChangeEvent) {
    if (isPlaced.current) return
    isPlaced.current = true
    list.current?.scrollTo({ y: nativeEvent.layout.y - 40, animated: false })
  }

  return (
    <ScrollView
      ref={list}
      showsVerticalScrollIndicator={false}
      // The last button can be scrolled clear of the add button.
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 120 }]}
    >
      {week.plans.map(plan => (
        <DayPlanCard
          key={plan.id}
          {...{ plan, today, mealSettings, recipeNames }}
          onPress={onOpenDay}
          onLayout={plan.date === formatLocalPlanDate(today) ? showToday : undefined}
        />
      ))}
      <View style={[styles.actions, { borderColor: colors.border }]}>
        <WeekShareButton week={week} weekOffset={weekOffset} today={today} style={styles.action} />
        <MainButton
          icon="playlist-add-check"
          label={t('plan.generateShoppingList')}
          onPress={onSyncShopping}
          style={styles.action}
        />
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 14 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 12,
    marginTop: 4,
    paddingTop: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  // Side by side where their labels fit on one line.
  action: { flexGrow: 1 },
})
