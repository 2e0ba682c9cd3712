import type { ResolvedLanguage } from '../frame/languageChoice'
import { translators } from '../frame/texts'

/** What a notification says of recipes that are ready. One alone is called by its name. */
export function notificationCopy(
  recipes: { name: string }[],
  language: ResolvedLanguage,
): { title: string; body: string } {
  const t = translators[language]
  const name = recipes.length === 1 ? recipes[0]?.name.trim() : ''
  return {
    title: t('notifications.recipeImported'),
    body: name ? t('notifications.recipeReady', name) : t('notifications.recipesReady', recipes.length),
  }
}
