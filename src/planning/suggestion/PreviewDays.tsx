/*
 * Shows a suggested plan as a title with a button to generate it anew, followed by one card for
 * each listed day. The preview is combined with the recipes of the database by listPreviewDays,
 * and PreviewDay then draws the meals of a day that have any recipe. Nothing here alters the
 * preview. The button calls generateAiPlanPreview, and the progress of that call comes back
 * through planning.activity.
 */
import { StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { MealIcon } from '../../frame/controls/MealIcon'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SoftButton } from '../../frame/controls/SoftButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { monthDayLabel, weekdayName } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecipeLine } from '../RecipeLine'
import { Divider, PlanningCard } from './PlanningCard'
import { type AiPlanPreview, type AiPreviewDay, listPreviewDays } from './planPreview'
import type { MealPlanning } from './useMealPlanning'

/** The suggested dishes, day by day. */
export function PreviewDays({ preview, planning }: { preview: AiPlanPreview; planning: MealPlanning }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The preview is joined with these on every render, so a change to the recipes reaches the cards
  // without a new suggestion.
  const { recipes } = useDatabase()
  return (
    <>
      <View style={styles.header}>
        <View style={styles.titles}>
          <SectionHeading>{t('plan.aiPreviewTitle')}</SectionHeading>
          <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>
            {t('plan.aiPreviewHint')}
          </ThemedText>
        </View>
        <RegenerateButton {...planning} />
      </View>
      {listPreviewDays(preview, recipes).map(day => (
        <PreviewDay key={day.date} day={day} isToday={day.date === planning.today} />
      ))}
    </>
  )
}

/**
 * Follows activity: 'generating' changes the label and marks the button as busy, 'applying'
 * disables it, and otherwise it is ready to be pressed. The busy state is told to SoftButton
 * through isBusy alone, as disabled stays false then.
 */
function RegenerateButton({ activity, generateAiPlanPreview }: MealPlanning) {
  const { t } = useLanguage()
  const isGenerating = activity === 'generating'
  return (
    <SoftButton
      icon="refresh"
      label={t(isGenerating ? 'plan.aiGenerating' : 'plan.aiRegenerate')}
      isBusy={isGenerating}
      disabled={activity === 'applying'}
      onPress={generateAiPlanPreview}
    />
  )
}

function PreviewDay({ day: { date, meals }, isToday }: { day: AiPreviewDay; isToday: boolean }) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { mealSettings } = useDatabase()
  // Empty meals go before anything is drawn, so index 0 below is the first meal that is visible
  // and gets no divider. If breakfast is empty while lunch and dinner have dishes, the only line
  // stands above dinner.
  const filledMeals = meals.filter(({ recipes }) => recipes.length > 0)
  // A day whose meals are all empty keeps its card, with the date and a hint instead of dishes.
  // For today, the word for it replaces the weekday. The recipes are keyed by their place, so a
  // dish that occurs twice in a meal causes no clash of keys.
  return (
    <PlanningCard>
      <View style={styles.day}>
        <ThemedText role="heading" style={[styles.date, { color: colors.text }]}>
          {monthDayLabel(date, resolvedLanguage)}
        </ThemedText>
        <ThemedText style={[styles.weekday, { color: isToday ? colors.primary : colors.textMuted }]}>
          {isToday ? t('plan.today') : weekdayName(date, t)}
        </ThemedText>
      </View>
      {filledMeals.length === 0 && (
        <ThemedText style={[styles.hint, { color: colors.textMuted }]}>{t('plan.aiPreviewEmpty')}</ThemedText>
      )}
      {filledMeals.map(({ id, recipes }, index) => (
        <View key={id} style={styles.meal}>
          {index > 0 && <Divider />}
          <View style={styles.mealTitle}>
            <View style={[styles.mealIcon, { backgroundColor: colors.primarySoft }]}>
              <MealIcon mealId={id} size={22} />
            </View>
            <ThemedText numberOfLines={1} style={[styles.mealName, { color: colors.primary }]}>
              {getMealDisplayName(id, mealSettings, t)}
            </ThemedText>
          </View>
          {recipes.map((recipe, place) => (
            <RecipeLine key={place} recipe={recipe} pictureSize={52} />
          ))}
        </View>
      ))}
    </PlanningCard>
  )
}

/**
 * The radius of mealIcon is half its side, 16 of 32, which makes it a circle. Change both
 * together.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 8 },
  titles: { flex: 1, minWidth: 0, gap: 2 },
  hint: { fontSize: 13, lineHeight: 19 },
  day: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  date: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
  weekday: { fontSize: 13, lineHeight: 18 },
  meal: { gap: 10 },
  mealTitle: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mealIcon: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  mealName: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
})
