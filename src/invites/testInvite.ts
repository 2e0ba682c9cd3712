import { getAllRecipes } from '../data/recipeRows'
import { passTime } from '../platform/clock.node'
import type { InviteDetails } from './create/sendInvite'
import type { DishInviteCreateRequest, SentDish } from './dishInvite'
import { createDishInvite, createStandaloneDishInvitePlanId } from './dishInviteApi'

export const INVITED_DAY = '2026-07-10'

/** For tests: a dinner for which every dish of the library is offered. */
export const planTestInvite = async (): Promise<InviteDetails> => ({
  planId: '',
  title: '吃什么？',
  invite_note: '',
  meal_date: INVITED_DAY,
  meal_type: 'dinner',
  meal_label: '晚餐',
  max_picks: 1,
  max_responses: 3,
  categories: ['家常菜'],
  recipes: await getAllRecipes(),
})

/** For tests: guests of the signed-in cook can choose 汤, 鱼 and 面 for dinner. */
export async function sendTestInvite(
  local_plan_id = createStandaloneDishInvitePlanId(INVITED_DAY, 'dinner'),
) {
  const dish = (name: string, at: number): SentDish => ({
    source_recipe_id: at + 1,
    name,
    category: '',
    meal_type: 'dinner',
    description: '',
    image_url: '',
    recipe_snapshot: { name, steps: [] } as unknown as SentDish['recipe_snapshot'],
  })
  const request: DishInviteCreateRequest<SentDish> = {
    local_plan_id,
    title: '晚餐？',
    invite_note: '',
    kitchen_name: '',
    kitchen_avatar_url: '',
    meal_date: INVITED_DAY,
    meal_type: 'dinner',
    meal_label: '晚餐',
    max_picks: 2,
    max_responses: 3,
    allow_custom_dish: false,
    expires_in_days: 3,
    categories: [],
    candidates: ['汤', '鱼', '面'].map(dish),
  }
  const { invite, shareUrl } = await createDishInvite(request)
  passTime(1) // The next one has an id of its own.
  const ids = new Map(invite.candidates.map(({ name, id }) => [name, id]))
  const vote = (nickname: string, ...names: string[]) => {
    const answer = new URLSearchParams({ nickname, guest: nickname.padEnd(22, '-') })
    for (const name of names) answer.append('dish', ids.get(name) ?? '')
    return fetch(`${shareUrl}/answers`, { method: 'POST', body: answer })
  }
  return { inviteId: invite.id, shareUrl, ids, vote }
}
