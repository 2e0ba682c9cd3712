import type { DishInvite, DishInviteCandidate } from '../dishInvite'
import { candidateMatchesMeal, candidateMealTypes, invitedMeals } from '../inviteMeals'

/** As many dishes as a confirmed menu has for one meal. */
const MOST_DISHES = 10

export interface RankedMeal {
  id: string
  label: string
  /** Those that somebody wants, the most wanted first. */
  dishes: DishInviteCandidate[]
}

/** The back end has put the dishes in order already. */
export function rankDishes(invite: DishInvite): RankedMeal[] {
  const voted = invite.candidates.filter(({ vote_count = 0 }) => vote_count > 0)
  return invitedMeals(invite).map(meal => ({
    ...meal,
    dishes: voted.filter(dish => candidateMatchesMeal(dish, meal.id, invite)),
  }))
}

/**
 * The menu that shows with newly loaded votes: what the most guests want, until the cook has a choice of their own.
 * Where a menu is confirmed, it is that one, on whichever phone that happened.
 */
export function followVotes(invite: DishInvite, selection: string[], isOwnChoice: boolean): string[] {
  if (invite.status === 'confirmed') return invite.confirmed_items.map(({ id }) => id)
  if (isOwnChoice) return selection
  const wanted = rankDishes(invite).flatMap(({ dishes }) => dishes.slice(0, MOST_DISHES))
  return wanted.length > 0 ? [...new Set(wanted.map(({ id }) => id))] : selection
}

const chosenDishes = (invite: DishInvite, selection: string[]) =>
  invite.candidates.filter(({ id }) => selection.includes(id))

/** Whether each meal that the dish is offered for takes one more. */
export function hasRoomFor(dishId: string, invite: DishInvite, selection: string[]): boolean {
  const dish = invite.candidates.find(({ id }) => id === dishId)
  const chosen = chosenDishes(invite, selection)
  return candidateMealTypes(dish, invite).every(
    mealId => chosen.filter(dish => candidateMatchesMeal(dish, mealId, invite)).length < MOST_DISHES,
  )
}

/** The names of the meals for which nothing is chosen. */
export function mealsWithoutDish(invite: DishInvite, selection: string[]): string[] {
  const chosen = chosenDishes(invite, selection)
  const isServed = (mealId: string) => chosen.some(dish => candidateMatchesMeal(dish, mealId, invite))
  return invitedMeals(invite)
    .filter(({ id }) => !isServed(id))
    .map(({ label }) => label)
}
