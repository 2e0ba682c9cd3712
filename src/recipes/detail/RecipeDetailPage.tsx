import { Stack } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { showAlert } from '../../frame/alerts'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TagLabel } from '../../frame/controls/TagLabel'
import { FORM_GESTURE_RESPONSE_DISTANCE } from '../../frame/formGesture'
import { useLanguage } from '../../frame/LanguageProvider'
import { ImagePreview } from '../../frame/recipe/ImagePreview'
import { PreviewablePicture } from '../../frame/recipe/PreviewablePicture'
import { storingFailure } from '../../frame/texts/failureText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { AddRecipeToPlanSheet } from '../../planning/addRecipe/AddRecipeToPlanSheet'
import { FormScrollView } from '../../platform/keyboard'
import { RecipeCookingRecords } from '../../records/RecipeCookingRecords'
import { type RecordEditorHandle, RecordEditorSheet } from '../../records/RecordEditorSheet'
import { formatCookRecordDate } from '../../records/recordTimes'
import { normalizeServings } from '../servings'
import { DetailHeader } from './DetailHeader'
import { IngredientsAndSteps } from './IngredientsAndSteps'
import { NoRecipe } from './NoRecipe'
import { type PageTab, PageTabs } from './PageTabs'
import { RecipeInfoCard } from './RecipeInfoCard'
import { RecipeShareButton } from './RecipeShareButton'
import { ServingsRow } from './ServingsRow'
import { useDetailActions } from './useDetailActions'
import { useDetailLayout } from './useDetailLayout'
import { useShownRecipe } from './useShownRecipe'

interface RecipeDetailPageProps {
  id: string | undefined
  /** The plan whose screen led here. */
  fromPlanId: string | undefined
}

/** One recipe of the user's own. */
export function RecipeDetailPage({ id, fromPlanId }: RecipeDetailPageProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const { recipe, hasFailed, readAgain, servings, amountScale, stepServings, saveServings } =
    useShownRecipe(id)
  const actions = useDetailActions(recipe, fromPlanId)
  const [layout, chooseLayout] = useDetailLayout()
  const recordEditor = useRef<RecordEditorHandle>(null)
  const [pageTab, setPageTab] = useState<PageTab>('recipe')
  const [detailPage, setDetailPage] = useState(0)
  const [previewUri, setPreviewUri] = useState<string | null>(null)
  const [servingsDraft, setServingsDraft] = useState<string | null>(null)
  const [isPlanning, setIsPlanning] = useState(false)

  const screen = [styles.screen, { backgroundColor: colors.background, paddingTop: insets.top }]
  if (!recipe) {
    return (
      <View style={screen}>
        <DetailHeader onBack={actions.leave} />
        <NoRecipe isGone={recipe === null} hasFailed={hasFailed} onRetry={readAgain} />
      </View>
    )
  }

  async function submitServings(recipeId: number) {
    const entered = normalizeServings(servingsDraft?.trim())
    if (!entered) return showAlert(t('common.notice'), t('recipes.servingsInvalid'))
    try {
      await saveServings(recipeId, entered)
      setServingsDraft(null)
    } catch (error) {
      showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
    }
  }

  return (
    <View style={screen}>
      <Stack.Screen
        options={{
          // While typing, only a swipe from the very edge goes back.
          gestureResponseDistance: servingsDraft === null ? undefined : FORM_GESTURE_RESPONSE_DISTANCE,
        }}
      />
      <DetailHeader
        onBack={actions.leave}
        recipeActions={{
          addToPlan: () => setIsPlanning(true),
          shareButton: <RecipeShareButton recipe={recipe} />,
          edit: actions.edit,
          remove: actions.remove,
        }}
      />
      <SoftEdge />
      <FormScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(insets.bottom, 12) + 24 }]}
      >
        <Card style={styles.cover}>
          <PreviewablePicture
            uri={recipe.image}
            accessibilityLabel={t('recipeDetail.previewImage')}
            onPreview={setPreviewUri}
            style={styles.coverPicture}
            placeholder={
              illustrated ? (
                <IllustratedIcon name="bowl" size={54} />
              ) : (
                <Icon name="restaurant" size={60} color={colors.icon} />
              )
            }
          />
        </Card>
        <RecipeInfoCard recipe={recipe} onOpenSource={actions.openSource} />
        <PageTabs tab={pageTab} onChoose={setPageTab} />
        {pageTab === 'records' ? (
          <RecipeCookingRecords
            recipeId={recipe.id}
            onCreate={() => recordEditor.current?.openCreate(formatCookRecordDate(new Date()), recipe)}
            onEdit={record => recordEditor.current?.openEdit(record)}
          />
        ) : (
          <>
            <Card style={styles.servings}>
              <ServingsRow
                servings={servings}
                onStep={stepServings}
                draft={servingsDraft}
                onDraft={setServingsDraft}
                onSave={() => submitServings(recipe.id)}
              />
              {recipe.tags.length > 0 && (
                <View style={styles.tags}>
                  {recipe.tags.map(tag => (
                    <TagLabel key={tag} label={recipeLabel(t, tag)} />
                  ))}
                </View>
              )}
            </Card>
            <IngredientsAndSteps
              recipe={recipe}
              amountScale={amountScale}
              onPreview={setPreviewUri}
              layout={layout}
              onChooseLayout={chooseLayout}
              page={detailPage}
              onTurn={setDetailPage}
            />
          </>
        )}
      </FormScrollView>
      <RecordEditorSheet
        ref={recordEditor}
        address={`/(modals)/RecipeDetail?id=${recipe.id}`}
        // A form that was interrupted comes back over the recipe.
        onSaved={() => setPageTab('records')}
      />
      <ImagePreview uri={previewUri} onClose={() => setPreviewUri(null)} />
      {isPlanning && (
        <AddRecipeToPlanSheet
          visible
          recipe={{ id: recipe.id, name: recipe.name, category: recipe.category }}
          onClose={() => setIsPlanning(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 12, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  cover: { height: 200, padding: 0, overflow: 'hidden' },
  coverPicture: { flex: 1 },
  servings: { gap: 12, paddingVertical: 12 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
