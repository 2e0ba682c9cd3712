/*
 * Lists the recipes that match the food at home and lets the user put one into the meal plan.
 * useRecipeMatches supplies the rows, the ingredient selection and the AI request, while this
 * component holds only what is open: the unfolded row, the recipe being looked at and the match
 * about to be added. Tapping add turns a match into a pending meal, which opens AddMatchSheet and
 * locks the selection and further adding until that sheet closes. Saving goes from there through
 * buildMealRequest to commitPantryMeal.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Recipe } from '../../domain/records'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SheetHeader } from '../../frame/controls/SheetHeader'
import { SheetFlatList } from '../../frame/controls/SheetParts'
import { SoftButton } from '../../frame/controls/SoftButton'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { RecipeSheet } from '../../frame/recipe/RecipeSheet'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { AddRecipeToPlanSheet } from '../../planning/addRecipe/AddRecipeToPlanSheet'
import { randomUUID } from '../../platform/random'
import { MatchedRecipe } from './MatchedRecipe'
import { listMatchNotes } from './matchTexts'
import { buildMealRequest, type PendingMeal } from './mealRequest'
import type { RecipeMatch } from './recipeMatches'
import { SelectedIngredients } from './SelectedIngredients'
import { useRecipeMatches } from './useRecipeMatches'

/** What can be cooked from the food at home, for a sheet. */
export function PantryRecipeMatches({ onClose }: { onClose: () => void }) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  const { mealSettings } = useDatabase()
  // The single source for the list and its header. Toggling an ingredient or asking the AI goes
  // back into this hook, and the changed rows come out of it again.
  const found = useRecipeMatches()
  // Holds one id rather than a set, so unfolding a row folds the one before it.
  const [unfoldedId, setUnfoldedId] = useState<number>()
  const [shownRecipe, setShownRecipe] = useState<Recipe>()
  // Doubles as the lock: while it is set, no row offers adding, the ingredient chips are disabled
  // and the header is busy. The match being confirmed therefore can't be changed from this list.
  const [pending, setPending] = useState<PendingMeal>()
  // False also when there are no meal settings at all. Then no row can be added, and once there
  // are local matches the header says why.
  const hasMeals = mealSettings.some(({ enabled }) => enabled)
  // The id is made at the tap and not at the save, so it stays the same for as long as this add
  // sheet is open. Closing the sheet and tapping again makes a new id, which counts as a separate
  // confirmation.
  const add = (entry: RecipeMatch) => setPending({ ...entry, confirmationId: randomUUID() })

  return (
    <>
      <SheetHeader title={t('pantryMeal.pantryPlanTitle')} isBusy={!!pending} onClose={onClose} />
      <SoftEdge onSheet />
      <SheetFlatList
        data={found.rows}
        keyExtractor={({ recipe }: RecipeMatch) => String(recipe.id)}
        renderItem={({ item }: { item: RecipeMatch }) => (
          <MatchedRecipe
            entry={item}
            isUnfolded={item.recipe.id === unfoldedId}
            canAdd={hasMeals && !pending}
            onUnfold={setUnfoldedId}
            onShowRecipe={setShownRecipe}
            onAdd={add}
          />
        )}
        initialNumToRender={6}
        maxToRenderPerBatch={6}
        windowSize={5}
        ListHeaderComponent={
          <View style={styles.head}>
            <SelectedIngredients
              items={found.pantryItems}
              isSelected={found.isSelected}
              disabled={!!pending}
              onToggle={found.toggle}
              onToggleAll={found.toggleAll}
            />
            <View style={styles.heading}>
              <SectionHeading>{t('pantryMeal.matchedRecipes')}</SectionHeading>
              {found.canAskAi && (
                <SoftButton
                  icon="auto-awesome"
                  label={t(found.isAskingAi ? 'pantryMeal.aiMatching' : 'pantryMeal.aiMatch')}
                  isBusy={found.isAskingAi}
                  onPress={found.askAi}
                />
              )}
            </View>
            {found.problem && <Note text={found.problem} />}
            {found.aiSuggestions.length > 0 && (
              <Note
                text={t(
                  'common.labelled',
                  t('pantryMeal.aiSuggestion'),
                  found.aiSuggestions.join(t('common.listComma')),
                )}
              />
            )}
            {found.hasLocalMatches && !hasMeals && <Note text={t('pantryMeal.noMeals')} />}
          </View>
        }
        contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 16 }]}
      />
      <RecipeSheet recipe={shownRecipe} onClose={() => setShownRecipe(undefined)} />
      <AddMatchSheet
        pending={pending}
        onClose={openedDayPlan => {
          // Clearing the pending meal hides the add sheet and unlocks the list, whether the user
          // saved or gave up. The whole pantry sheet closes only when the day plan was opened;
          // otherwise the user is back among the matches with the selection as it was.
          setPending(undefined)
          if (openedDayPlan) onClose()
        }}
      />
    </>
  )
}

/**
 * The polite live region lets a screen reader announce a text that changes, such as a problem,
 * without interrupting what it is reading. Text beyond two lines is cut off, which a long list of
 * AI suggestions can reach.
 */
function Note({ text }: { text: string }) {
  const colors = useThemeColors()
  return (
    <ThemedText aria-live="polite" numberOfLines={2} style={[styles.note, { color: colors.textSecondary }]}>
      {text}
    </ThemedText>
  )
}

interface AddMatchSheetProps {
  /**
   * Undefined keeps the sheet hidden but mounted.
   */
  pending: PendingMeal | undefined
  /**
   * Called without an argument, it counts as not having opened the day plan.
   */
  onClose: (openedDayPlan?: boolean) => void
}

/** Stays open when saving fails: the next try is the same confirmation and can't add the meal twice. */
function AddMatchSheet({ pending, onClose }: AddMatchSheetProps) {
  const { t } = useLanguage()
  const { commitPantryMeal } = useDatabase()
  // Date and meal come from the sheet, the match and its confirmation id from the pending meal. A
  // failed commit isn't caught here: the rejection reaches the sheet through onSave, and the
  // pending meal stays set.
  async function save(date: string, mealId: string) {
    // The sheet is visible only with a pending meal, so this guards against a call out of turn and
    // narrows the type for the request below.
    if (!pending) throw new Error('No recipe was chosen')
    const { isFirstPlan } = await commitPantryMeal(buildMealRequest(pending, date, mealId))
    // Tells the sheet whether this was the first plan, as the commit reports it.
    return isFirstPlan
  }
  // The notes name what is still to check, prepare or buy. They must stay complete, because
  // buildMealRequest marks missing food as confirmed on the strength of the user having seen them
  // here.
  return (
    <AddRecipeToPlanSheet
      visible={!!pending}
      recipe={pending?.recipe ?? null}
      notes={pending && listMatchNotes(t, pending.match)}
      stackBehavior="push"
      onSave={save}
      onClose={onClose}
    />
  )
}

/**
 * The header sits inside the list and scrolls with it, so the room for the soft edge is its top
 * padding and not that of the list.
 */
const styles = StyleSheet.create({
  content: { gap: 10, paddingHorizontal: 16 },
  head: { gap: 12, paddingTop: SOFT_EDGE, paddingBottom: 2 },
  heading: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 4,
  },
  note: { fontSize: 14, lineHeight: 21 },
})
