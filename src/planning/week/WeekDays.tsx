import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { MainButton } from '../../frame/controls/MainButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { PlanWeek } from '../planWeeks'
import { DayPlanCard } from './DayPlanCard'

interface WeekDaysProps {
  week: PlanWeek
  today: Date
  onOpenDay: (planId: string) => void
  onSyncShopping: () => void
}

/** The planned days of a week and what can be done with all of them together. */
export function WeekDays({ week, today, onOpenDay, onSyncShopping }: WeekDaysProps) {
  const insets = useSafeAreaInsets()
  const { recipes, mealSettings } = useDatabase()
  const recipeNames = new Map(recipes.map(({ id, name }) => [id, name]))
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      // The last button can be scrolled clear of the add button.
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 120 }]}
    >
      {week.plans.map(plan => (
        <DayPlanCard key={plan.id} {...{ plan, today, mealSettings, recipeNames }} onPress={onOpenDay} />
      ))}
      <WeekActions onSyncShopping={onSyncShopping} />
    </ScrollView>
  )
}

function WeekActions({ onSyncShopping }: { onSyncShopping: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={[styles.actions, { borderColor: colors.border }]}>
      <MainButton icon="playlist-add-check" label={t('plan.generateShoppingList')} onPress={onSyncShopping} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 14 },
  actions: { marginTop: 4, paddingTop: 16, borderTopWidth: StyleSheet.hairlineWidth },
})
