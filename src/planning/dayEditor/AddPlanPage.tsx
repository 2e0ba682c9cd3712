import { useRouter } from 'expo-router'
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { formatLocalPlanDate, parseLocalPlanDate } from '../../domain/planDates'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useToday } from '../../frame/useToday'
import { getMealDisplayName } from '../meals'
import { getWeekDates, listWeekOptions } from '../planWeeks'
import { DayStrip } from './DayStrip'
import { listShownMeals } from './dayEditing'
import { EditorHeader } from './EditorHeader'
import { IngredientPanel } from './IngredientPanel'
import { MealSection } from './MealSection'
import { RecipeSelectModal } from './RecipeSelectModal'
import { useDayEditor } from './useDayEditor'
import { useRecipeChoice } from './useRecipeChoice'
import { WeekPanel } from './WeekPanel'
import { getShownWeek } from './weekTurning'

/** Plans the meals of one day: of any date, or those of the plan with the given id. */
export function AddPlanPage({ editId }: { editId: string | undefined }) {
  const router = useRouter()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { recipes, mealSettings } = useDatabase()
  const { date, mealPlans, phase, chooseDate, fillMeal, retry, save } = useDayEditor(editId)
  const recipeChoice = useRecipeChoice({ mealPlans, recipes, fillMeal })
  const [openPanel, setOpenPanel] = useState<'weeks' | 'ingredients'>()
  const closePanel = () => setOpenPanel(undefined)

  const today = parseLocalPlanDate(useToday())
  const week = getShownWeek(date, today)
  const weekOptions = listWeekOptions(today, t)
  function turnToWeek(chosen: number) {
    const [monday] = getWeekDates(chosen, today)
    if (monday) chooseDate(formatLocalPlanDate(monday))
  }

  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const hasDishes = Object.values(mealPlans).some(meal => meal.recipes.length > 0)
  if (openPanel === 'ingredients' && !hasDishes) closePanel()

  return (
    <View style={[styles.fill, { backgroundColor: colors.background, paddingTop: insets.top }]}>
      <EditorHeader
        title={weekOptions.find(({ offset }) => offset === week)?.label ?? ''}
        phase={phase}
        onPressTitle={() => setOpenPanel('weeks')}
        onSave={save}
      />
      <DayStrip today={today} week={week} date={date} onChooseDate={chooseDate} onTurnWeek={turnToWeek} />
      {phase === 'failed' ? (
        <ListUnreadable onRetry={retry} />
      ) : (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={[styles.fill, phase !== 'ready' && styles.untouchable]}
          contentContainerStyle={[styles.meals, { paddingBottom: insets.bottom + 88 }]}
        >
          {listShownMeals(mealPlans, mealSettings).map(mealId => {
            const dishes = mealPlans[mealId]?.recipes ?? []
            return (
              <MealSection
                key={mealId}
                name={getMealDisplayName(mealId, mealSettings, t)}
                dishes={dishes.map(dish => library.get(dish.id) ?? dish)}
                onAdd={() => recipeChoice.open(mealId)}
                onRemove={id =>
                  fillMeal(
                    mealId,
                    dishes.filter(dish => dish.id !== id),
                  )
                }
              />
            )
          })}
        </ScrollView>
      )}
      {hasDishes && phase !== 'failed' && (
        <IngredientsButton bottom={insets.bottom + 20} onPress={() => setOpenPanel('ingredients')} />
      )}
      <WeekPanel
        visible={openPanel === 'weeks'}
        options={weekOptions}
        chosen={week}
        onChoose={chosen => {
          closePanel()
          turnToWeek(chosen)
        }}
        onClose={closePanel}
      />
      <IngredientPanel
        visible={openPanel === 'ingredients'}
        onClose={closePanel}
        mealPlans={mealPlans}
        recipes={recipes}
        onOpenRecipe={id => router.push(`/(modals)/RecipeDetail?id=${id}`)}
      />
      <RecipeSelectModal {...recipeChoice.sheet} />
    </View>
  )
}

function IngredientsButton({ bottom, onPress }: { bottom: number; onPress: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { floatingButtonStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.ingredients,
        { bottom, backgroundColor: colors.primary },
        floatingButtonStyle,
        pressed && styles.pressed,
      ]}
    >
      <ThemedText style={[styles.ingredientsText, { color: colors.onPrimary }]}>
        {t('plan.ingredientList')}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  meals: { gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  ingredients: {
    position: 'absolute',
    right: 16,
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 24,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.18)',
  },
  ingredientsText: { fontSize: 15, lineHeight: 21, fontWeight: '700' },
  pressed: { opacity: 0.8 },
})
