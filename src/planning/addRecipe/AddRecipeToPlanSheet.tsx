import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { getMealEmoji } from '../../domain/meals'
import type { PlanRecipeRef } from '../../domain/records'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { FormField } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { Sheet, type SheetProps } from '../../frame/controls/Sheet'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PlanDayGrid } from './PlanDayGrid'
import { type AddRecipeToPlanOptions, useAddRecipeToPlan } from './useAddRecipeToPlan'

interface AddRecipeToPlanSheetProps extends AddRecipeToPlanOptions {
  /** Shown under the recipe's name. */
  notes?: string[]
  stackBehavior?: SheetProps['stackBehavior']
}

type Choice = ReturnType<typeof useAddRecipeToPlan>

/** Puts one recipe into a meal of a day. */
export function AddRecipeToPlanSheet({
  notes = [],
  stackBehavior = 'replace',
  ...options
}: AddRecipeToPlanSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const choice = useAddRecipeToPlan(options)
  return (
    <Sheet
      visible={choice.isOpen}
      label={options.recipe?.name}
      onClose={choice.close}
      onDismissed={choice.finishClosing}
      busy={choice.status === 'saving'}
      height="72%"
      handle={false}
      stackBehavior={stackBehavior}
    >
      <TitleBar title={options.recipe?.name} />
      <SoftEdge onSheet />
      <SheetScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {notes.map(note => (
          <ThemedText key={note} style={[styles.note, { color: colors.textSecondary }]}>
            {note}
          </ThemedText>
        ))}
        <FormField title={t('recipePlan.selectDate')}>
          <PlanDayGrid
            today={choice.today}
            date={choice.date}
            disabled={choice.status !== 'idle'}
            onChoose={choice.chooseDate}
          />
        </FormField>
        <FormField title={t('recipePlan.dayPlan')}>
          <DayPlanCard {...choice} />
        </FormField>
        <FormField title={t('recipePlan.selectMeal')}>
          <MealChips {...choice} />
          {choice.isAlreadyInMeal && (
            <ThemedText style={[styles.note, { color: colors.textMuted }]}>
              {t('recipePlan.alreadyInMeal')}
            </ThemedText>
          )}
        </FormField>
      </SheetScrollView>
      {choice.failure && (
        <ThemedText role="alert" style={[styles.failure, { color: colors.danger }]}>
          {t(choice.failure)}
        </ThemedText>
      )}
      <Footer {...choice} />
    </Sheet>
  )
}

function useMealName({ mealSettings }: Pick<Choice, 'mealSettings'>) {
  const { t } = useLanguage()
  return (id: string) => getMealDisplayName(id, mealSettings, t)
}

/** What the chosen day holds already; leads there. */
function DayPlanCard({ plannedMeals, mealSettings, openDayPlan }: Choice) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const mealName = useMealName({ mealSettings })
  const { recipes: library } = useDatabase()
  const nameNow = ({ id, name }: PlanRecipeRef) => library.find(recipe => recipe.id === id)?.name ?? name
  const meals = plannedMeals.map(({ id, recipes }) => ({
    id,
    name: mealName(id),
    dishes: recipes.map(nameNow).join(t('common.listComma')),
  }))
  return (
    <Pressable
      role="button"
      // What the day holds is read out, too.
      accessibilityLabel={
        meals.length > 0
          ? [t('recipePlan.openDayPlan'), ...meals.map(({ name, dishes }) => `${name} ${dishes}`)].join('\n')
          : undefined
      }
      disabled={meals.length === 0}
      onPress={openDayPlan}
      style={({ pressed }) => [
        styles.dayPlan,
        { backgroundColor: colors.surfaceAlt },
        cardStyle,
        pressed && styles.pressed,
      ]}
    >
      {meals.length === 0 && (
        <ThemedText style={[styles.meal, { color: colors.textMuted }]}>{t('recipePlan.emptyDay')}</ThemedText>
      )}
      {meals.map(({ id, name, dishes }, index) => (
        <View
          key={id}
          style={[styles.mealRow, index > 0 && [styles.divider, { borderColor: colors.border }]]}
        >
          <ThemedText numberOfLines={1} style={[styles.mealName, { color: colors.textSecondary }]}>
            {name}
          </ThemedText>
          <ThemedText numberOfLines={1} style={[styles.dishes, { color: colors.text }]}>
            {dishes}
          </ThemedText>
        </View>
      ))}
    </Pressable>
  )
}

function MealChips({ offeredMeals, mealSettings, mealId, status, chooseMeal }: Choice) {
  const mealName = useMealName({ mealSettings })
  return (
    <View role="radiogroup" style={styles.chips}>
      {offeredMeals.map(({ id }) => (
        <ChoiceChip
          key={id}
          role="radio"
          label={mealName(id)}
          isChosen={id === mealId}
          disabled={status !== 'idle'}
          onPress={() => chooseMeal(id)}
        >
          <ThemedText aria-hidden style={styles.mealIcon}>
            {getMealEmoji(id)}
          </ThemedText>
        </ChoiceChip>
      ))}
    </View>
  )
}

function addLabel({ status, isAlreadyInMeal, mealId }: Choice) {
  if (status === 'saved') return 'recipePlan.added'
  if (isAlreadyInMeal) return 'recipePlan.alreadyAdded'
  return mealId ? 'recipePlan.add' : 'recipePlan.chooseMealFirst'
}

function Footer(choice: Choice) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const { status, isAlreadyInMeal, canAdd, add, close } = choice
  const isMuted = status === 'idle' && !canAdd
  const color = isMuted ? colors.textMuted : colors.onPrimary
  const label = t(addLabel(choice))
  return (
    <View style={[styles.footer, { borderColor: colors.border }]}>
      <Pressable
        role="button"
        disabled={status === 'saving'}
        onPress={close}
        style={[styles.button, { backgroundColor: colors.surfaceAlt }, buttonStyle]}
      >
        <ThemedText style={[styles.buttonText, { color: colors.text }]}>{t('common.cancel')}</ThemedText>
      </Pressable>
      <Pressable
        role="button"
        accessibilityLabel={label}
        aria-busy={status === 'saving'}
        disabled={!canAdd}
        onPress={add}
        style={[
          styles.button,
          styles.addButton,
          { backgroundColor: isMuted ? colors.surfaceMuted : colors.primaryFill },
          buttonStyle,
        ]}
      >
        {status === 'saving' ? (
          <ActivityIndicator size="small" color={color} />
        ) : (
          <Icon
            name={status === 'saved' || isAlreadyInMeal ? 'check' : 'event-available'}
            size={20}
            color={color}
          />
        )}
        <ThemedText aria-live="polite" style={[styles.buttonText, { color }]}>
          {label}
        </ThemedText>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 18, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 16 },
  note: { fontSize: 13, lineHeight: 19 },
  dayPlan: {
    borderRadius: 14,
    paddingHorizontal: 14,
    paddingVertical: 4,
    minHeight: 44,
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
  mealRow: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 9 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  meal: { fontSize: 14, lineHeight: 20 },
  mealName: { maxWidth: '40%', fontSize: 13, lineHeight: 20 },
  dishes: { flex: 1, fontSize: 14, lineHeight: 20 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  mealIcon: { fontSize: 16, lineHeight: 22 },
  failure: { paddingHorizontal: 16, paddingBottom: 8, fontSize: 13, lineHeight: 19, textAlign: 'center' },
  footer: {
    flexDirection: 'row',
    gap: 10,
    padding: 16,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  button: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    gap: 8,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  addButton: { flex: 2 },
  buttonText: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
})
