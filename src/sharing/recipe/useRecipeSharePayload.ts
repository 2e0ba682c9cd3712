import { useLanguage } from '../../frame/LanguageProvider'
import { useAddressTexts } from '../cards/useAddressTexts'
import { type RecipeSharePayload, readRecipeShareParams } from './recipeSharePayload'

/** The recipe in the address of the screen. */
export const useRecipeSharePayload = (): RecipeSharePayload =>
  readRecipeShareParams(useAddressTexts(), useLanguage().resolvedLanguage)
