/*
 * Translates the app's own words in an invite, such as meals, categories, durations and
 * difficulties, into the language of the given translate function. The invite is copied, and each
 * of its dishes goes through dishInLanguage; titles and other fields stay as they were. Meal names
 * are replaced one by one between their commas, so the separators survive.
 */
import { durationText } from '../frame/recipe/durationText'
import { type Translate, translators } from '../frame/texts'
import { recipeLabel } from '../frame/texts/recipeLabel'
import { translateDifficulty } from '../frame/texts/translateDifficulty'
import type { InvitedRecipe } from './dishInvite'

interface GuestDish {
  category: string
  recipe_snapshot: InvitedRecipe
}

/**
 * Only what gets translated is asked for here; the generic types let callers keep the other fields
 * of their own invites and dishes.
 */
interface GuestInvite<Dish> {
  meal_label: string
  categories: string[]
  candidates: Dish[]
  confirmed_items: Dish[]
}

/** The invite as guests read it: what the app has named, such as meals and categories, is called in their language. */
export const inviteInLanguage = <Dish extends GuestDish, Invite extends GuestInvite<Dish>>(
  t: Translate,
  invite: Invite,
): Invite => ({
  ...invite,
  meal_label: invite.meal_label.replace(/[^、,，]+/g, label => mealInLanguage(t, label)),
  categories: invite.categories.map(name => recipeLabel(t, name)),
  candidates: invite.candidates.map(dish => dishInLanguage(t, dish)),
  confirmed_items: invite.confirmed_items.map(dish => dishInLanguage(t, dish)),
})

export const dishInLanguage = <Dish extends GuestDish>(t: Translate, dish: Dish): Dish => ({
  ...dish,
  category: recipeLabel(t, dish.category),
  recipe_snapshot: {
    ...dish.recipe_snapshot,
    duration: durationText(t, dish.recipe_snapshot.duration),
    difficulty: translateDifficulty(t, dish.recipe_snapshot.difficulty),
  },
})

/** The cook's app may have named it in another language. */
export function mealInLanguage(t: Translate, label: string): string {
  const keys = ['plan.breakfast', 'plan.lunch', 'plan.dinner'] as const
  // Looks for the label among the words of every language, since nothing tells which one it was
  // written in: "Dinner" leads to plan.dinner, and from there to the word in the wanted language.
  const key = keys.find(key => Object.values(translators).some(known => known(key) === label.trim()))
  // A name that no language knows, such as a meal the cook has added, stays as it is.
  return key ? t(key) : label
}
