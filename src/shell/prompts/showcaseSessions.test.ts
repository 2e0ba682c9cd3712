import { beforeEach, expect, test } from 'vitest'
import { storage } from '../../platform/storage'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import {
  FEATURE_SHOWCASE_STATE_KEY,
  getFeatureShowcaseSession,
  markFeatureShowcaseSeen,
} from './showcaseSessions'

const CORE = [
  'core_ai_import_batch',
  'core_meal_plan_shopping',
  'core_record_meal',
  'core_share_card',
] as const
const NEWS = ['v200_record_loop', 'v200_batch_import', 'v200_share_card'] as const

beforeEach(takeNewPhone)

async function tell(version: string) {
  const session = await getFeatureShowcaseSession(version)
  return session && [session.mode, ...session.items.map(({ id }) => id)]
}

test.each([
  ['a new kitchen', '2.1.9', undefined, ['core', ...CORE]],
  ['a version before the first story', '1.9.9', undefined, null],
  ['a version with a "v" and two parts', 'v2.0', undefined, ['core', ...CORE]],
  ['a preview of a version', '2.0.0-beta', undefined, ['core', ...CORE]],
  ['an unknown version', '', undefined, null],
  ['a damaged record', '2.1.9', '{"coreTourDone":', ['core', ...CORE]],
  ['a record of another shape', '2.1.9', '{"coreTourDone":"true","seenFeatureIds":7}', ['core', ...CORE]],
  ['a finished tour', '2.1.9', '{"coreTourDone":true,"seenFeatureIds":[null]}', ['whats_new', ...NEWS]],
])('what is told to %s', async (_whom, version, stored, expected) => {
  if (stored) await storage.setItem(FEATURE_SHOWCASE_STATE_KEY, stored)
  expect(await tell(version)).toEqual(expected)
})

test('somebody new who leaves the tour on its first page has heard everything', async () => {
  const session = await getFeatureShowcaseSession('2.1.9')
  if (!session) throw new Error('no tour')
  await markFeatureShowcaseSeen(session, [CORE[0]], '2.1.9')
  expect(JSON.parse(phone.values.get(FEATURE_SHOWCASE_STATE_KEY) ?? '')).toEqual({
    coreTourDone: true,
    seenFeatureIds: [...CORE, ...NEWS],
    lastSeenVersion: '2.1.9',
  })
  expect(await tell('2.1.9')).toBe(null)
})

test('to somebody known the tour leaves the news, and of those what was not looked at', async () => {
  await storage.setItem(FEATURE_SHOWCASE_STATE_KEY, '{"coreTourDone":false}')
  for (const viewed of [[], [NEWS[0]]] as string[][]) {
    const session = await getFeatureShowcaseSession('2.1.9')
    if (!session) throw new Error('nothing to tell')
    await markFeatureShowcaseSeen(session, viewed, '2.1.9')
  }
  expect(await tell('2.1.9')).toEqual(['whats_new', NEWS[1], NEWS[2]])
})
