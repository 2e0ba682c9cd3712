/*
 * Lays out the form that adds or edits a recipe, and connects the hooks behind it. The form hook
 * owns the values; the fields receive them and send edits back through change. The import card's
 * state goes into the form hook, and the form's values and change go into the hook for imported
 * recipes, so the hooks have to be called in this order. The page itself keeps only whether the
 * tag sheet is open.
 */
import { useRouter } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type Animated from 'react-native-reanimated'
import { useAnimatedRef } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { PickForPlace } from '../../frame/interruptedForm'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecipeImportInputCard } from '../../import/card/RecipeImportInputCard'
import { useRecipeImportHandOff } from '../../import/tasks/RecipeImportProvider'
import { FormScrollView } from '../../platform/keyboard'
import { Reachable } from '../../platform/Reachable'
import { CategoryField, DifficultyField, DurationField, SummaryField } from './BasicFields'
import { CoverAndName } from './CoverAndName'
import { FormHeader } from './FormHeader'
import { SectionTitle } from './FormParts'
import { IngredientsEditor } from './IngredientsEditor'
import { NutritionCard } from './NutritionCard'
import { ServingsField } from './ServingsField'
import { StepsEditor } from './StepsEditor'
import { TagSheet } from './TagSheet'
import { TagsField } from './TagsField'
import { useImportCard } from './useImportCard'
import { useImportedRecipe } from './useImportedRecipe'
import { useInterruptedRecipe } from './useInterruptedRecipe'
import { useRecipeForm } from './useRecipeForm'

/** Adds a recipe by hand or from an import, or edits the one with the given id. */
export function AddRecipePage({ editId }: { editId: string | undefined }) {
  const router = useRouter()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  // Shared by the scroll view and the steps editor, which thereby works on the very view that
  // scrolls the page.
  const page = useAnimatedRef<Animated.ScrollView>()
  const { setNavigationBarHeight, hasImports } = useRecipeImportHandOff()
  // Without an id the page adds a recipe, and only then is the import card asked for.
  const importCard = useImportCard(editId === undefined)
  const { isShown: canImport, isUnsaved, keepDraft, card } = importCard
  // The form is told of the card's unsaved state and how to keep its draft, as leaving or saving
  // the page concerns both.
  const form = useRecipeForm(editId, isUnsaved, keepDraft)
  const { values, change, withNutrition, isLoading, saveState, handleSave } = form
  const imported = useImportedRecipe(values, change, saveState === 'saved')
  // Takes the form, the import card and the imported recipe together, so it has to come after all
  // three; what it returns is handed to the fields through PickForPlace.
  const pickForPlace = useInterruptedRecipe(editId, form, importCard, imported)
  const [isTagging, setIsTagging] = useState(false)
  // Any state but idle counts, including "saved", so the fields can't be changed between a
  // finished save and the page going away. Only the part below the header is blocked; the back
  // button isn't covered by this.
  const isUntouchable = isLoading || saveState !== 'idle'

  // The header's lower edge is reported as its offset plus its height: the offset already holds
  // the top inset, so 47 and a header of 56 give 103. The bottom padding is at least 36, and an
  // inset of 34 makes it 58. Edits to tags, ingredients and steps are passed as functions of the
  // current values, so they don't rest on a list from an earlier render. The tag sheet stands
  // outside both Reachable blocks, which are switched off while it is open. The empty half beside
  // the servings keeps that field at half width.
  return (
    <View style={[styles.screen, { backgroundColor: colors.background, paddingTop: insets.top }]}>
      <Reachable
        isReachable={!isTagging}
        onLayout={({ nativeEvent: { layout } }) => setNavigationBarHeight(layout.y + layout.height)}
      >
        <FormHeader
          title={t(editId === undefined ? 'recipes.addTitle' : 'recipes.editTitle')}
          saveState={saveState}
          onBack={router.back}
          onSave={handleSave}
        />
      </Reachable>
      <Reachable isReachable={!isTagging} style={[styles.fill, isUntouchable && styles.untouchable]}>
        <SoftEdge />
        <PickForPlace value={pickForPlace}>
          <FormScrollView
            ref={page}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={[
              styles.content,
              hasImports && !canImport && styles.belowCapsule,
              { paddingBottom: Math.max(insets.bottom, 12) + 24 },
            ]}
          >
            {canImport && <RecipeImportInputCard {...card} />}
            <CoverAndName mainImage={values.mainImage} name={values.name} onChange={change} />
            <CategoryField value={values.category} onChange={change} />
            <TagsField
              selectedTags={values.selectedTags}
              onOpen={() => setIsTagging(true)}
              onRemove={tag =>
                change(({ selectedTags }) => ({ selectedTags: selectedTags.filter(other => other !== tag) }))
              }
            />
            <SummaryField value={values.description} onChange={change} />
            <View style={styles.halves}>
              <View style={styles.half}>
                <DifficultyField value={values.difficulty} onChange={change} />
              </View>
              <View style={styles.half}>
                <DurationField value={values.duration} onChange={change} />
              </View>
            </View>
            <View style={styles.halves}>
              <View style={styles.half}>
                <ServingsField servings={values.servings} onChange={change} />
              </View>
              <View style={styles.half} />
            </View>
            {withNutrition && (
              <View style={styles.section}>
                <SectionTitle title={t('recipes.nutritionTitle')} note={t('recipes.nutritionWholeRecipe')} />
                <NutritionCard
                  nutritionValues={values.nutritionValues}
                  nutritionSources={values.nutritionSources}
                  onChange={change}
                />
              </View>
            )}
            <IngredientsEditor
              ingredients={values.ingredients}
              onChange={edit => change(({ ingredients }) => ({ ingredients: edit(ingredients) }))}
            />
            <StepsEditor
              steps={values.steps}
              onChange={edit => change(({ steps }) => ({ steps: edit(steps) }))}
              page={page}
            />
          </FormScrollView>
        </PickForPlace>
      </Reachable>
      <TagSheet
        visible={isTagging}
        selectedTags={values.selectedTags}
        onChange={change}
        onClose={() => setIsTagging(false)}
      />
    </View>
  )
}

/**
 * The zero minimum width lets two halves stay equal even when the content of one would ask for
 * more room.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  content: { gap: 18, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  // The title of the import card leaves it room, the name of a recipe doesn't.
  belowCapsule: { paddingTop: SOFT_EDGE + 44 },
  halves: { flexDirection: 'row', gap: 12 },
  half: { flex: 1, minWidth: 0 },
  section: { gap: 12 },
})
