import { INGREDIENT_TRANSLATIONS } from '../../domain/ingredientTranslations'
import type { Texts } from './text'

/** All names of a food, from "food.土豆". */
export const foodTexts: Texts = Object.fromEntries(
  INGREDIENT_TRANSLATIONS.map(({ zh, hant, en }) => [
    `food.${zh}`,
    { zh, hant: hant.join('/'), en: en.join('/') },
  ]),
)
