import { type ReactNode, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { splitRecipeDescription } from '../../domain/curatedDescriptions'
import type { NewRecipe } from '../../domain/records'
import { Card } from '../controls/Card'
import { Icon } from '../controls/Icon'
import { IllustratedIcon } from '../controls/IllustratedIcon'
import { Picture } from '../controls/Picture'
import { Sheet } from '../controls/Sheet'
import { SheetHeader } from '../controls/SheetHeader'
import { SheetScrollView } from '../controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../controls/SoftEdge'
import { ThemedText } from '../controls/ThemedText'
import { ThemeHeading } from '../controls/ThemeHeading'
import { useLanguage } from '../LanguageProvider'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { useRecipeCaloriesEnabled } from './displayPreferences'
import { ImagePreview } from './ImagePreview'
import { IngredientCategoryList } from './IngredientCategoryList'
import { NutritionStrip } from './NutritionStrip'
import { PanelTitle } from './PanelTitle'
import { RecipeProvenance } from './RecipeProvenance'
import { RecipeSteps } from './RecipeSteps'
import { recipeFacts } from './recipeFacts'

interface RecipeSheetProps {
  /** Shown for as long as there is one. */
  recipe: NewRecipe | undefined
  onClose: () => void
  /** Fills the frame of the cover, in place of the recipe's own picture. */
  cover?: ReactNode
  /** Stays below the recipe while it scrolls. */
  footer?: ReactNode
}

/** A look into a recipe without leaving the list that offers it. */
export function RecipeSheet({ recipe, onClose, cover, footer }: RecipeSheetProps) {
  const insets = useSafeAreaInsets()
  return (
    <Sheet visible={!!recipe} label={recipe?.name} onClose={onClose} height="100%" bottomSafeArea={false}>
      {recipe && (
        <>
          <SheetHeader title={recipe.name} onClose={onClose} />
          <SoftEdge onSheet />
          <RecipeContent
            recipe={recipe}
            cover={cover ?? <Picture uri={recipe.image} {...coverLayer} placeholder={<NoCover />} />}
            paddingBottom={footer ? SOFT_EDGE : insets.bottom + 24}
          />
          {footer && (
            <>
              <SoftEdge onSheet atEnd />
              <View style={[styles.footer, { paddingBottom: insets.bottom + 12 }]}>{footer}</View>
            </>
          )}
        </>
      )}
    </Sheet>
  )
}

interface RecipeContentProps {
  recipe: NewRecipe
  cover: ReactNode
  paddingBottom: number
}

function RecipeContent({ recipe, cover, paddingBottom }: RecipeContentProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const showsNutrition = useRecipeCaloriesEnabled()
  const window = useWindowDimensions()
  const [previewedUri, setPreviewedUri] = useState<string | null>(null)
  const { name, ingredients, ingredientCategories, steps, description = '' } = recipe
  const { introduction } = splitRecipeDescription(description)
  return (
    <SheetScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
      <View
        style={[
          styles.cover,
          { backgroundColor: colors.surfaceMuted },
          // On a tablet's side it leaves room for the name.
          { width: Math.min(window.width - 32, window.height * 0.55) },
        ]}
      >
        {cover}
      </View>
      <View style={styles.texts}>
        <ThemeHeading role="heading" style={[styles.name, { color: colors.text }]}>
          {name}
        </ThemeHeading>
        <ThemedText style={[styles.facts, { color: colors.textMuted }]}>
          {recipeFacts(t, recipe).join(' · ')}
        </ThemedText>
        {!!introduction && (
          <ThemedText style={[styles.introduction, { color: colors.textSecondary }]}>
            {introduction}
          </ThemedText>
        )}
      </View>
      {showsNutrition && <NutritionStrip nutrition={recipe} />}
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
      <RecipeProvenance
        description={description}
        textColor={colors.textSecondary}
        linkColor={colors.primary}
      />
      <ImagePreview uri={previewedUri} onClose={() => setPreviewedUri(null)} />
    </SheetScrollView>
  )
}

/** In the frame of a cover that there isn't. */
export function NoCover() {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return illustrated ? (
    <IllustratedIcon name="bowl" size={72} />
  ) : (
    <Icon name="restaurant" size={56} color={colors.icon} />
  )
}

/** How a picture lies in the frame. */
export const coverLayer = { style: StyleSheet.absoluteFill, resizeMode: 'cover', fadeDuration: 0 } as const

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  cover: {
    alignSelf: 'center',
    aspectRatio: 1.1,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { gap: 4 },
  name: { fontSize: 24, lineHeight: 30, fontWeight: '700' },
  facts: { fontSize: 13, lineHeight: 18 },
  introduction: { paddingTop: 4, fontSize: 14, lineHeight: 21 },
  section: { gap: 16 },
  footer: { paddingHorizontal: 16 },
})
