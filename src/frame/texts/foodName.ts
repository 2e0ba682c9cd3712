import { findFood } from '../../domain/foods'
import type { Translate } from '.'

/** What the reader may call a food that the app knows; the first is the one to show. */
export function foodNames(t: Translate, name: string): string[] {
  const food = findFood(name)
  if (!food?.names.includes(name)) return [name]
  const names = t(`food.${food.name}`).split('/')
  // 白砂糖 is "Sugar" in English, but in Simplified Chinese it stays 白砂糖.
  return name === food.name || names[0] !== food.name ? names : [name]
}

/** A food in the reader's language. Names of the user's own stay as they are. */
export const foodName = (t: Translate, name: string): string => foodNames(t, name)[0] ?? name
