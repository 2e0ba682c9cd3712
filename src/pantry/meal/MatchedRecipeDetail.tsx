/*
 * Shows one matched recipe as a full-height sheet: cover picture, name, a line of facts,
 * introduction, ingredients and steps. The recipe passed in is the open state as well as the
 * content, so the owner opens the sheet by setting it and closes it by clearing it in onClose.
 * RecipeContent lays out the scrolling part and holds the only local state, the step image being
 * previewed. RecipeSteps sets that state and ImagePreview clears it. Cover draws the picture, with
 * a placeholder that follows the theme.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Recipe } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { Picture } from '../../frame/controls/Picture'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetHeader } from '../../frame/controls/SheetHeader'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { durationText } from '../../frame/recipe/durationText'
import { ImagePreview } from '../../frame/recipe/ImagePreview'
import { IngredientCategoryList } from '../../frame/recipe/IngredientCategoryList'
import { splitRecipeDescription } from '../../frame/recipe/ingredientList'
import { PanelTitle } from '../../frame/recipe/PanelTitle'
import { RecipeSteps } from '../../frame/recipe/RecipeSteps'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface MatchedRecipeDetailProps {
  /** Shown for as long as there is one. */
  recipe: Recipe | undefined
  onClose: () => void
}

/** A look into a recipe without leaving the matches. */
export function MatchedRecipeDetail({ recipe, onClose }: MatchedRecipeDetailProps) {
  // The content is mounted only while there is a recipe, so hooks in RecipeContent can rely on
  // one, and a preview left open is forgotten once the sheet closes. The sheet leaves out its own
  // bottom safe area because the scroll content adds that inset itself.
  return (
    <Sheet visible={!!recipe} onClose={onClose} height="100%" bottomSafeArea={false}>
      {recipe && (
        <>
          <SheetHeader title={recipe.name} onClose={onClose} />
          <RecipeContent recipe={recipe} />
        </>
      )}
    </Sheet>
  )
}

/**
 * Expects a recipe that is present; the caller checks for undefined. Everything shown is derived
 * from the recipe on each render, so a changed recipe needs no syncing here.
 */
function RecipeContent({ recipe }: { recipe: Recipe }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  // Null means that no step image is open. RecipeSteps gets the setter itself, so whatever URI it
  // reports becomes the preview.
  const [previewedUri, setPreviewedUri] = useState<string | null>(null)
  const { name, category, servings, duration, difficulty, ingredients, ingredientCategories, steps } = recipe
  // Each entry is either a finished text or the falsy value that stopped its &&, such as
  // undefined, an empty string or 0. The filter before the join drops these, so a recipe with only
  // servings and difficulty reads as two texts with one dot between them, and 0 servings shows
  // nothing.
  const facts = [
    category && recipeLabel(t, category),
    servings && `${servings} ${t('recipes.servingsUnit', servings)}`,
    duration && durationText(t, duration),
    difficulty && translateDifficulty(t, difficulty),
  ]
  // Only the introduction is taken from the description here; the ingredient card reads the
  // structured ingredients instead.
  const { introduction } = splitRecipeDescription(recipe.description)
  // Conditions on text and lists are turned into real booleans first, with !! and > 0, because
  // React Native fails on a bare empty string or 0 rendered outside a text element. The bottom
  // padding adds the device inset to a fixed 24: an inset of 34 gives 58, so the last card can
  // scroll clear of the screen edge. An amountScale of 1 leaves the ingredient amounts unscaled.
  return (
    <>
      <SoftEdge onSheet />
      <SheetScrollView contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 24 }]}>
        <Cover uri={recipe.image} />
        <View style={styles.texts}>
          <ThemeHeading role="heading" style={[styles.name, { color: colors.text }]}>
            {name}
          </ThemeHeading>
          <ThemedText style={[styles.facts, { color: colors.textMuted }]}>
            {facts.filter(Boolean).join(' · ')}
          </ThemedText>
          {!!introduction && (
            <ThemedText style={[styles.introduction, { color: colors.textSecondary }]}>
              {introduction}
            </ThemedText>
          )}
        </View>
        <Card onSheet style={styles.section}>
          <PanelTitle icon="format-list-bulleted">{t('recipes.ingredientsList')}</PanelTitle>
          <IngredientCategoryList {...{ ingredients, ingredientCategories }} amountScale={1} />
        </Card>
        {steps.length > 0 && (
          <Card onSheet style={styles.section}>
            <PanelTitle icon="format-list-numbered">{t('recipes.stepsTitle')}</PanelTitle>
            <RecipeSteps {...{ steps, ingredients }} onPreview={setPreviewedUri} />
          </Card>
        )}
        <ImagePreview uri={previewedUri} onClose={() => setPreviewedUri(null)} />
      </SheetScrollView>
    </>
  )
}

/**
 * The picture fills its parent absolutely and so adds no height of its own; the fixed height in
 * the cover style is what keeps this area open, with or without a URI. The muted background shows
 * wherever the picture doesn't cover it.
 */
function Cover({ uri }: { uri: string | undefined }) {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={[styles.cover, { backgroundColor: colors.surfaceMuted }]}>
      <Picture
        uri={uri}
        style={StyleSheet.absoluteFill}
        resizeMode="cover"
        placeholder={
          illustrated ? (
            <IllustratedIcon name="bowl" size={72} />
          ) : (
            <MaterialIcons name="restaurant" size={56} color={colors.icon} />
          )
        }
      />
    </View>
  )
}

/**
 * The top padding of the content equals SOFT_EDGE, so the cover starts below the edge drawn over
 * the top of the scroll view. Change the two together. The cover needs overflow hidden, or the
 * absolutely placed picture would stick out of the rounded corners.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  cover: {
    height: 220,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { gap: 4 },
  name: { fontSize: 21, lineHeight: 29, fontWeight: '700' },
  facts: { fontSize: 13, lineHeight: 19 },
  introduction: { paddingTop: 4, fontSize: 14, lineHeight: 22 },
  section: { gap: 16 },
})
