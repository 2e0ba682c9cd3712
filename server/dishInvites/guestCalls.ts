import { randomBytes } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import { translators } from '../../src/frame/texts'
import { dishInLanguage, inviteInLanguage } from '../../src/invites/inviteInLanguage'
import { type PageLanguage, readerLanguage } from '../html'
import { ApiError, type Call, formText, type Handler, type Routes, readForm, sendJson } from '../http'
import type { SendPush } from '../pushes'
import type { Store } from '../store'
import { writeAllAnsweredPush } from './allAnsweredPush'
import type { GuestAnswers } from './guestAnswers'
import { LIMITS, type PageData, sendGuestPage, sendNoInvite } from './guestPage/guestPage'
import {
  dishPictureAddress,
  type InvitePictures,
  kitchenPictureAddress,
  sendEmbedded,
} from './invitePictures'
import type { InviteDetails } from './inviteRequest'
import type { DishRow, InviteRow, InviteStore } from './inviteStore'

/** Many times what the page sends. Anybody with the link may send more, and reading it would hold up all others. */
const MOST_ANSWER_BYTES = 16 * 1024
const COOKIE_SECONDS = 90 * 24 * 3600

interface GuestCallsOptions {
  invites: InviteStore
  answers: GuestAnswers
  pictures: InvitePictures
  store: Store
  linkAddress: (request: IncomingMessage) => string
  sendPush: SendPush
}

/**
 * The guests' page and what it asks for. The link is all that it takes, and no guest ever gets another one's name or
 * choice.
 */
export function createGuestCalls(options: GuestCallsOptions): Routes {
  const { invites, answers, pictures, store, linkAddress, sendPush } = options

  function describeDish(token: string, dish: DishRow) {
    const { id, name, category, has_recipe_detail } = dish
    const recipe = invites.recipe(id)
    const images = has_recipe_detail ? pictures.picturesOf(id, recipe) : []
    return {
      id,
      name,
      category,
      image_url: dishPictureAddress('', token, dish),
      recipe_snapshot: recipe,
      recipe_images: images.map(({ image_id }) => ({
        image_id,
        url: `/invite/${token}/pictures/${id}/${encodeURIComponent(image_id)}`,
      })),
    }
  }

  /** A stretch of the dishes in the page's order: of one category, or of all. */
  function listDishes({ id, token }: InviteRow, category: string | null, from: number) {
    const most = from > 0 || category !== null ? LIMITS.moreDishes : LIMITS.firstDishes
    const dishes = invites.selectDishes(
      'WHERE invite_id = ? AND category = ifnull(?, category) ORDER BY page_place LIMIT ? OFFSET ?',
      id,
      category,
      // One more than wanted tells whether there are others.
      most + 1,
      from,
    )
    return {
      candidates: dishes.slice(0, most).map(dish => describeDish(token, dish)),
      has_more: dishes.length > most,
    }
  }

  /** What a guest may know of the invite. */
  function describe(invite: InviteRow) {
    const { max_responses: _, ...details }: InviteDetails = JSON.parse(invite.details)
    return {
      ...details,
      kitchen_avatar_url: kitchenPictureAddress('', invite.token, details.kitchen_avatar_url),
      status: statusForGuests(invite),
      ...listDishes(invite, null, 0),
      confirmed_items: invites.menu(invite.id).map(dish => describeDish(invite.token, dish)),
    }
  }

  /** What the page shows this guest: the invite as it is now, and the answer that has arrived. */
  function readPage(invite: InviteRow, guest: string, language: PageLanguage): PageData {
    const answer = answers.find(invite.id, guest)
    const chosen = invites.selectDishes(
      'JOIN dish_invite_picks ON dish_id = id WHERE answer_id = ? ORDER BY page_place',
      answer?.id ?? '',
    )
    const t = translators[language]
    return {
      invite: inviteInLanguage(t, describe(invite)),
      guest,
      answer: answer && {
        nickname: answer.nickname,
        dishes: chosen.map(dish => dishInLanguage(t, describeDish(invite.token, dish))),
      },
    }
  }

  function showPage(call: Call, token: string) {
    const { request, response, query } = call
    const invite = invites.findForGuests(token)
    // A guest whose page is loaded again sees what they have sent.
    const [, known] = /(?:^|; )guest=([\w-]{22})(?:;|$)/.exec(request.headers.cookie ?? '') ?? []
    const guest = known ?? randomBytes(16).toString('base64url')
    const cookie = `guest=${guest}; Path=/invite/${token}; Max-Age=${COOKIE_SECONDS}; HttpOnly; SameSite=Lax`
    response.setHeader('Set-Cookie', cookie)
    const language = readerLanguage(request, query.get('language'))
    sendGuestPage(call, readPage(invite, guest, language), linkAddress(request))
  }

  const showDishes: Handler = ({ request, query }, token) => {
    const invite = invites.findForGuests(token)
    const { categories }: InviteDetails = JSON.parse(invite.details)
    // By its place in the list: the page knows it by another name.
    const category = query.get('category')
    const from = Number(query.get('from'))
    const dishes = listDishes(
      invite,
      category ? (categories[Number(category)] ?? '') : null,
      Number.isSafeInteger(from) ? from : 0,
    )
    const t = translators[readerLanguage(request, query.get('language'))]
    return { ...dishes, candidates: dishes.candidates.map(dish => dishInLanguage(t, dish)) }
  }

  async function receiveAnswer({ request, response, query }: Call, token: string) {
    const form = await readForm(request, MOST_ANSWER_BYTES)
    const guest = formText(form, 'guest')
    const nickname = formText(form, 'nickname')
    const note = formText(form, 'note')
    const chosen = [...new Set(form.getAll('dish').map(String))]
    const isTooLong = nickname.length > LIMITS.nameLetters || note.length > LIMITS.noteLetters
    if (!/^[\w-]{22}$/.test(guest) || !nickname || isTooLong) {
      throw new ApiError(400, 'A guest needs a name, and neither it nor the note may be long')
    }
    const { isTooLate, push } = store.transaction(() => {
      const invite = invites.findForGuests(token)
      // The answer to the first one was lost, and the guest may have chosen anew: the last one counts.
      const isSentAgain = !!answers.find(invite.id, guest)
      const status = isSentAgain ? invite.status : statusForGuests(invite)
      if (status !== 'collecting') return { isTooLate: true }
      const { max_picks, max_responses }: InviteDetails = JSON.parse(invite.details)
      const known = invites.selectDishes(
        'WHERE invite_id = ? AND id IN (SELECT value FROM json_each(?))',
        invite.id,
        JSON.stringify(chosen),
      )
      if (chosen.length === 0 || chosen.length > max_picks || known.length < chosen.length) {
        throw new ApiError(400, `Choose 1 to ${max_picks} dishes of this invite`)
      }
      answers.put(invite.id, { guest, nickname, note }, chosen)
      const isLast = !isSentAgain && invite.response_count + 1 === max_responses
      return { push: isLast ? writeAllAnsweredPush(invite) : null }
    })
    if (push) sendPush(push).catch(error => console.error('[push]', error))
    const language = readerLanguage(request, query.get('language'))
    sendJson(response, isTooLate ? 409 : 200, readPage(invites.findForGuests(token), guest, language))
  }

  /** In its sandbox the page counts as another site, which may ask: nobody is signed in here. */
  const forPage =
    (handler: Handler): Handler =>
    (call, ...pathValues) => {
      call.response.setHeader('Access-Control-Allow-Origin', '*')
      return handler(call, ...pathValues)
    }

  return {
    'GET /invite/:token'(call, token) {
      try {
        showPage(call, token)
      } catch (error) {
        if (!(error instanceof ApiError)) throw error
        sendNoInvite(call, error.status)
      }
    },
    'GET /order-preview': forPage(call => sendGuestPage(call)),
    'GET /invite/:token/dishes': forPage(showDishes),
    'POST /invite/:token/answers': forPage(receiveAnswer),
    'GET /invite/:token/kitchen'({ response }, token) {
      const { kitchen_avatar_url }: InviteDetails = JSON.parse(invites.findForGuests(token).details)
      return sendEmbedded(response, kitchen_avatar_url)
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
