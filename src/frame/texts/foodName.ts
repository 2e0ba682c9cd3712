import type { Translate } from '.'

/** What the reader may call a food that the app has named; the first is the one to show. */
export function foodNames(t: Translate, name: string): string[] {
  const key = `food.${name}` as const
  const names = t(key)
  return names === key ? [name] : names.split('/')
}

/** A food in the reader's language. Names of the user's own stay as they are. */
export const foodName = (t: Translate, name: string): string => foodNames(t, name)[0] ?? name
