import { ApiError, type Call, formText, type Routes, readForm } from '../http'
import type { SendPush } from '../pushes'
import type { Store } from '../store'
import { writeAllAnsweredPush } from './allAnsweredPush'
import { dishPictureAddress, type InvitePictures, sendEmbedded } from './invitePictures'
import type { InviteDetails } from './inviteRequest'
import type { DishRow, InviteRow, InviteStore, PageStretch } from './inviteStore'

const MOST_NAME_LETTERS = 30
const MOST_NOTE_LETTERS = 240
const MORE_DISHES = 30

export interface GuestCallsOptions {
  store: Store
  sendPush: SendPush
}

/**
 * What the guests' page asks for. The link is all that it takes, and no guest ever gets another one's name or choice.
 */
export function createGuestCalls(
  invites: InviteStore,
  pictures: InvitePictures,
  { store, sendPush }: GuestCallsOptions,
): Routes {
  /** A dish with its recipe, as the page shows it. */
  function describeDish({ token }: InviteRow, dish: DishRow & { recipe: string }) {
    const { id, name, category, has_recipe_detail } = dish
    const images = has_recipe_detail ? invites.pictures(id).filter(({ image_id }) => image_id !== 'dish') : []
    return {
      id,
      name,
      category,
      image_url: dishPictureAddress('', token, dish),
      recipe_snapshot: JSON.parse(dish.recipe),
      recipe_images: images.map(({ image_id }) => ({
        image_id,
        url: `/invite/${token}/pictures/${id}/${encodeURIComponent(image_id)}`,
      })),
    }
  }

  /** One dish more than wanted tells whether there are more. */
  function listDishes(invite: InviteRow, { most, ...stretch }: PageStretch) {
    const dishes = invites.dishesForGuests(invite.id, { ...stretch, most: most + 1 })
    return {
      candidates: dishes.slice(0, most).map(dish => describeDish(invite, dish)),
      has_more: dishes.length > most,
    }
  }

  async function receiveAnswer({ request }: Call, token: string) {
    const form = await readForm(request)
    const guest = formText(form, 'guest')
    const nickname = formText(form, 'nickname')
    const note = formText(form, 'note')
    const chosen = [...new Set(form.getAll('dish').map(String))]
    const isTooLong = nickname.length > MOST_NAME_LETTERS || note.length > MOST_NOTE_LETTERS
    if (!/^[\w-]{16,64}$/.test(guest) || !nickname || isTooLong) {
      throw new ApiError(400, 'A guest needs a name, and neither it nor the note may be long')
    }
    const push = store.transaction(() => {
      const invite = invites.findForGuests(token)
      // Sent again after a lost answer: the first one stands.
      if (invites.findAnswer(invite.id, guest)) return null
      if (statusForGuests(invite) !== 'collecting') throw new ApiError(409, 'No more answers are taken')
      const { max_picks, max_responses }: InviteDetails = JSON.parse(invite.details)
      if (chosen.length === 0 || chosen.length > max_picks || !invites.hasDishes(invite.id, chosen)) {
        throw new ApiError(400, `Choose 1 to ${max_picks} dishes of this invite`)
      }
      invites.addAnswer(invite.id, { guest, nickname, note }, chosen)
      return invite.response_count + 1 === max_responses ? writeAllAnsweredPush(invite) : null
    })
    if (push) sendPush(push).catch(error => console.error('[push]', error))
  }

  return {
    'GET /invite/:token/dishes': ({ query }, token) =>
      listDishes(invites.findForGuests(token), {
        category: query.get('category'),
        from: Number(query.get('from')) || 0,
        most: MORE_DISHES,
      }),
    'POST /invite/:token/answers': receiveAnswer,
    'GET /invite/:token/kitchen'({ response }, token) {
      const { kitchen_avatar_url }: InviteDetails = JSON.parse(invites.findForGuests(token).details)
      sendEmbedded(response, kitchen_avatar_url)
    },
    'GET /invite/:token/pictures/:dish/:image': ({ response }, token, dish, image) =>
      pictures.send(response, token, dish, image),
  }
}

/** Guests also need to know when all places are taken. */
function statusForGuests({ status, response_count, details }: InviteRow) {
  const { max_responses }: InviteDetails = JSON.parse(details)
  return status === 'collecting' && response_count >= max_responses ? 'full' : status
}
