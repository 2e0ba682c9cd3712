import { FOODS } from '../../domain/foods'
import type { Texts } from './text'

/** All names of a food, from "food.土豆". */
export const foodTexts: Texts = Object.fromEntries(
  FOODS.map(({ name, hant, en }) => [`food.${name}`, { zh: name, hant: hant.join('/'), en: en.join('/') }]),
)
