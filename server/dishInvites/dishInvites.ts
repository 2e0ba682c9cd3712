import type { IncomingMessage } from 'node:http'
import { type DishInvite, type DishInviteCandidate, STANDALONE_PLAN } from '../../src/invites/dishInvite'
import { ApiError, type Call, type Routes, readJson, serverAddress } from '../http'
import type { SendPush } from '../pushes'
import { createGuestAnswers } from './guestAnswers'
import { createGuestCalls } from './guestCalls'
import {
  createInvitePictures,
  dishPictureAddress,
  type InvitePicturesOptions,
  kitchenPictureAddress,
} from './invitePictures'
import { type InviteDetails, readNewInvite } from './inviteRequest'
import { createInviteStore, type DishRow, type InviteRow } from './inviteStore'

const MEGABYTE = 1024 ** 2

interface DishInvitesOptions extends InvitePicturesOptions {
  /** Where guests reach this server, which needn't be the address that the cook's app uses. */
  linkAddress: (request: IncomingMessage) => string
  sendPush: SendPush
  now: () => number
}

/** What the cook's app asks for. The guests have calls and a page of their own. */
export function createDishInvites(options: DishInvitesOptions): Routes {
  const { store, accounts, blobs, linkAddress, sendPush, now } = options
  const invites = createInviteStore(store, now)
  const answers = createGuestAnswers(store)
  const pictures = createInvitePictures(invites, options)

  const findOwn = (request: IncomingMessage, inviteId: string) =>
    invites.find(accounts.signedInAccount(request), inviteId)

  async function create({ request }: Call) {
    const accountId = accounts.signedInAccount(request)
    // A large library that is offered whole brings all its recipes along.
    const invite = readNewInvite(await readJson(request, 64 * MEGABYTE))
    // When a connection breaks, browsers send the call once more by themselves: that is still one invite.
    const isOnce = invite.localPlanId.startsWith(STANDALONE_PLAN)
    const [known] = isOnce ? invites.list(accountId, invite.localPlanId) : []
    const created =
      known ?? invites.find(accountId, invites.add(accountId, invite, pictures.findInBackup(accountId)))
    return {
      invite: describeWhole(request, created),
      share_url: `${linkAddress(request)}/invite/${created.token}`,
    }
  }

  async function confirm({ request }: Call, inviteId: string) {
    const invite = findOwn(request, inviteId)
    const { candidate_ids } = await readJson(request)
    const chosen = [...new Set(Array.isArray(candidate_ids) ? candidate_ids : [])]
    const known = new Set<unknown>(invites.dishes(inviteId).map(({ id }) => id))
    if (chosen.length === 0 || !chosen.every(id => known.has(id))) {
      throw new ApiError(400, 'The menu needs dishes of this invite')
    }
    // Guests may have read it already. The same menu again is a call whose answer was lost.
    if (invite.status === 'confirmed') {
      const menu = invites.menu(inviteId).map(({ id }) => id)
      if (menu.join() !== chosen.join()) throw new ApiError(409, '菜单已经确认过了')
    }
    invites.confirm(inviteId, chosen)
    return { invite: describeResults(request, findOwn(request, inviteId)) }
  }

  function revoke({ request }: Call, inviteId: string) {
    const { id, status } = findOwn(request, inviteId)
    if (status === 'collecting') invites.revoke(id)
    return { invite: describeResults(request, findOwn(request, inviteId)) }
  }

  async function remove({ request }: Call, inviteId: string) {
    const invite = findOwn(request, inviteId)
    invites.remove(invite)
    await blobs.removeUnused(invite.account_id)
  }

  async function setPhone({ request }: Call, inviteId: string) {
    const { id } = findOwn(request, inviteId)
    const { expo_push_token, notification_language } = await readJson(request)
    invites.setPhone(id, String(expo_push_token), String(notification_language))
  }

  function describe(request: IncomingMessage, invite: InviteRow): Omit<DishInvite, 'candidates'> {
    const { id, local_plan_id, status, response_count } = invite
    const { categories: _, ...details }: InviteDetails = JSON.parse(invite.details)
    const server = serverAddress(request)
    return {
      id,
      local_plan_id,
      status,
      response_count,
      ...details,
      kitchen_avatar_url: kitchenPictureAddress(server, invite.token, details.kitchen_avatar_url),
      confirmed_items: invites.menu(id).map(dish => describeDish(server, invite, dish)),
    }
  }

  /** With its dishes in the order in which the cook sent them. */
  function describeWhole(request: IncomingMessage, invite: InviteRow): DishInvite {
    const guests = answers.guestsByDish(invite.id)
    const server = serverAddress(request)
    const candidates = invites.dishes(invite.id).map(dish => {
      const names = guests.get(dish.id) ?? []
      return { ...describeDish(server, invite, dish), vote_count: names.length, guest_names: names }
    })
    return { ...describe(request, invite), candidates, responses: answers.list(invite.id) }
  }

  /** With the most wanted dishes first; among equals the cook's order holds. */
  function describeResults(request: IncomingMessage, invite: InviteRow): DishInvite {
    const whole = describeWhole(request, invite)
    whole.candidates.sort((a, b) => (b.vote_count ?? 0) - (a.vote_count ?? 0))
    return whole
  }

  return {
    'POST /api/dish-invites': create,
    'GET /api/dish-invites': ({ request, query }) => ({
      items: invites
        .list(accounts.signedInAccount(request), query.get('local_plan_id') ?? '')
        .map(invite => ({
          ...describe(request, invite),
          candidates: [],
          candidate_count: invites.countDishes(invite.id),
        })),
    }),
    'GET /api/dish-invites/:id/results': ({ request }, inviteId) => ({
      invite: describeResults(request, findOwn(request, inviteId)),
    }),
    'POST /api/dish-invites/:id/confirm': confirm,
    'POST /api/dish-invites/:id/revoke': revoke,
    'DELETE /api/dish-invites/:id': remove,
    'POST /api/dish-invites/:id/notification-token': setPhone,
    ...pictures.routes,
    ...createGuestCalls({ invites, answers, pictures, store, linkAddress, sendPush }),
  }
}

function describeDish(server: string, invite: InviteRow, dish: DishRow): DishInviteCandidate {
  return {
    id: dish.id,
    source_recipe_id: dish.source_recipe_id,
    name: dish.name,
    category: dish.category,
    meal_type: dish.meal_type,
    image_url: dishPictureAddress(server, invite.token, dish),
    has_recipe_detail: dish.has_recipe_detail === 1,
    recipe_backup_unavailable: dish.recipe_backup_unavailable === 1,
  }
}
