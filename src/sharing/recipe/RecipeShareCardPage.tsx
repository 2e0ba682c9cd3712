import { beginWithFood, splitRecipeDescription } from '../../domain/curatedDescriptions'
import { useLanguage } from '../../frame/LanguageProvider'
import { durationText } from '../../frame/recipe/durationText'
import { translators } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { CardShareScreen, CardsLoading, NothingToShare } from '../cards/CardShareScreen'
import { useCardFonts } from '../cards/useCardFonts'
import { RecipeShareCardCinematic } from './RecipeShareCardCinematic'
import { RecipeShareCardJapaneseEditorial } from './RecipeShareCardJapaneseEditorial'
import { RecipeShareCardNoir } from './RecipeShareCardNoir'
import { RECIPE_CARD_HEIGHT, recipeCardLabels } from './recipeCardContent'
import { RECIPE_CARD_FONTS } from './recipeCardTypography'
import { useRecipeSharePayload } from './useRecipeSharePayload'

const MOST_IN_MESSAGE = 8

/** A recipe as a picture, in three designs. */
export function RecipeShareCardPage() {
  const { t, resolvedLanguage } = useLanguage()
  const { recipe, isValid, normalizedIngredientGroups: ingredientGroups } = useRecipeSharePayload()
  const hasFonts = useCardFonts(RECIPE_CARD_FONTS)
  if (!isValid) return <NothingToShare text={t('recipeCard.missing')} />
  if (!hasFonts) return <CardsLoading />

  const shown = {
    ...recipe,
    category: recipeLabel(t, recipe.category.trim()),
    // Cards have room for one line.
    description: beginWithFood(splitRecipeDescription(recipe.description).introduction).replace(/\n.*/s, ''),
    cookingTime: durationText(t, recipe.cookingTime),
    difficulty: translateDifficulty(t, recipe.difficulty.trim()),
  }
  const content = { recipe: shown, ingredientGroups }
  const labels = recipeCardLabels(t)
  const chineseLabels = resolvedLanguage === 'en' ? recipeCardLabels(translators.zh) : labels
  const lines = recipe.ingredients.slice(0, MOST_IN_MESSAGE).join(t('common.listComma'))
  return (
    <CardShareScreen
      route="/(modals)/recipe-share-card"
      events="recipe_share_card"
      title={t('recipeCard.title')}
      message={[recipe.name, lines].filter(Boolean).join('\n')}
      height={RECIPE_CARD_HEIGHT}
      pictureHeight={1350}
      designs={[
        {
          id: 'japaneseEditorial',
          name: t('recipeCard.wabi'),
          corners: 20,
          card: <RecipeShareCardJapaneseEditorial {...content} labels={chineseLabels} />,
        },
        {
          id: 'noir',
          name: t('recipeCard.noir'),
          corners: 6,
          card: <RecipeShareCardNoir {...content} labels={labels} />,
        },
        {
          id: 'cinematic',
          name: t('recipeCard.cinema'),
          corners: 10,
          card: <RecipeShareCardCinematic {...content} labels={labels} />,
        },
      ]}
    />
  )
}
