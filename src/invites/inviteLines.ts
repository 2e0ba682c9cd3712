/*
 * Makes the short texts that describe an invite: its meals, its day and its state. Meal names go
 * through mealInLanguage first, as the invite may hold them in another language than the shown
 * one.
 */
import { parseLocalPlanDate } from '../domain/planDates'
import type { Translate } from '../frame/texts'
import type { DishInvite } from './dishInvite'
import { mealInLanguage } from './inviteInLanguage'
import { invitedMeals } from './inviteMeals'

/** Its meals in the shown language. */
export const mealLine = (t: Translate, invite: DishInvite): string =>
  invitedMeals(invite)
    .map(({ label }) => mealInLanguage(t, label))
    .join(t('common.listComma'))

/** "2026-07-10 · Fri · Dinner" */
export function dayLine(t: Translate, invite: DishInvite): string {
  const weekday = parseLocalPlanDate(invite.meal_date).getDay()
  // An invalid date has NaN for its weekday, which fails the comparison, and the line goes on
  // without it. Sunday is 0 and passes. Empty parts are dropped too, so no separator stands alone.
  const parts = [invite.meal_date, weekday >= 0 && t(`plan.weekday${weekday}`), mealLine(t, invite)]
  return parts.filter(Boolean).join(' · ')
}

/** Guests can still choose, but all who were to have done so. */
export const isComplete = ({ response_count, max_responses }: DishInvite): boolean =>
  response_count >= max_responses

/**
 * The caller picks the words for a confirmed invite, as the history and the results put it
 * differently.
 */
export function statusLabel(
  t: Translate,
  invite: DishInvite,
  confirmed: 'invite.historyConfirmed' | 'invite.resultsConfirmed',
): string {
  switch (invite.status) {
    case 'collecting':
      // With 5 answers of 5 the invite is still collecting, but is called complete.
      return t(isComplete(invite) ? 'invite.allIn' : 'invite.collecting')
    case 'confirmed':
      return t(confirmed)
    case 'expired':
      return t('invite.expired')
    case 'revoked':
      return t('invite.stopped')
  }
}
