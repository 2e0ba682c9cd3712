import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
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
  const { buttonStyle } = useThemeStyles()
  return (
    <View style={[styles.actions, { borderColor: colors.border }]}>
      <Pressable
        role="button"
        onPress={onSyncShopping}
        style={({ pressed }) => [
          styles.action,
          { backgroundColor: colors.primary },
          buttonStyle,
          pressed && styles.pressed,
        ]}
      >
        <MaterialIcons name="playlist-add-check" size={20} color={colors.onPrimary} />
        <ThemedText numberOfLines={1} style={[styles.actionText, { color: colors.onPrimary }]}>
          {t('plan.generateShoppingList')}
        </ThemedText>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 14 },
  actions: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 4,
    paddingTop: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  action: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.8 },
  actionText: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
