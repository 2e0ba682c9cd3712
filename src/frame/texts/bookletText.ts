import type { Translate } from '.'

/** A booklet's title, group or introduction in the shown language. What a later catalog brings stays as it is. */
export function bookletText(t: Translate, text: string): string {
  const key = `booklets.${text}` as const
  const translated = t(key)
  return translated === key ? text : translated
}
