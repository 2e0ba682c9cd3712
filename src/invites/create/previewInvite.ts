import { requestBackEnd } from '../../backend/request'
import { readKitchenProfile } from '../../data/kitchenProfile'
import { distinctTexts } from '../../domain/distinctTexts'
import { jsonInScript } from '../../domain/html'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import type { DishInvite } from '../dishInvite'
import { prepareDishInviteAvatarDataUrl } from '../inviteImages'
import { inviteInLanguage } from '../inviteInLanguage'
import { buildPreviewSelection, type PreviewCandidate } from './previewCandidates'
import type { InviteDetails } from './sendInvite'

/** The invite as the guests' page gets it from the back end, before there is one. */
export interface DishInvitePreviewInvite
  extends Omit<DishInvite, 'local_plan_id' | 'candidates' | 'confirmed_items'> {
  show_images: boolean
  /** Those that the dishes have, in the order of the cook's library. */
  categories: string[]
  candidates: PreviewCandidate[]
  confirmed_items: PreviewCandidate[]
  candidate_count: number
  offset: number
  limit: number
  has_more: boolean
}

const FIRST_DISHES = 10

export function buildPreviewInvite(
  { planId: _, recipes: __, categories, ...details }: InviteDetails,
  candidates: PreviewCandidate[],
  kitchen: Pick<DishInvite, 'kitchen_name' | 'kitchen_avatar_url'>,
): DishInvitePreviewInvite {
  const used = distinctTexts(candidates.map(({ category }) => category))
  return {
    id: 'preview',
    ...details,
    ...kitchen,
    response_count: 0,
    status: 'collecting',
    show_images: true,
    categories: distinctTexts([...categories.filter(name => used.includes(name.trim())), ...used]),
    candidates,
    candidate_count: candidates.length,
    offset: 0,
    limit: FIRST_DISHES,
    has_more: candidates.length > FIRST_DISHES,
    confirmed_items: [],
  }
}

/** Hands the invite to the page. */
export const previewScript = (invite: DishInvitePreviewInvite): string =>
  `window.__DISH_INVITE_PREVIEW__ = ${jsonInScript(invite)}`

/** The guests' page and what it shows. Fails when the back end doesn't give the page. */
export async function preparePreview(
  details: InviteDetails,
  language: ResolvedLanguage,
  signal: AbortSignal,
): Promise<{ html: string; script: string }> {
  const page = await requestBackEnd(`/order-preview?language=${language}`, { signal })
  if (!page.ok) throw new Error(`The guests' page answers ${page.status}`)
  const html = await page.text()
  const kitchen = await readKitchenProfile()
  const invite = buildPreviewInvite(
    details,
    await buildPreviewSelection(details.recipes, [details.meal_type], true, signal),
    {
      kitchen_name: kitchen.name,
      kitchen_avatar_url: await prepareDishInviteAvatarDataUrl(kitchen.avatarUri).catch(() => ''),
    },
  )
  return { html, script: previewScript(inviteInLanguage(translators[language], invite)) }
}
