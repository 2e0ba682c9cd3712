import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '../platform/storage'
import { phone } from '../platform/testPhone.node'
import { scriptBackEnd } from './scriptedBackEnd'
import {
  flushUserBehaviorEvents,
  trackActionClickEvent,
  trackDataMutationEvent,
  trackScreenView,
  type UserBehaviorEvent,
} from './usageEvents'

const LOG = 'user_behavior_events_v1'
const QUEUE = 'user_behavior_pending_upload_v1'

const stored = (key: string): UserBehaviorEvent[] => JSON.parse(phone.values.get(key) ?? '[]')
const events = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    eventId: `event-${index}`,
    name: 'screen_view',
    timestamp: '2025-01-01T00:00:00.000Z',
    dayKey: '2025-01-01',
    userId: 'visitor',
  }))
const store = (key: string, value: unknown) => phone.values.set(key, JSON.stringify(value))
const offline = () => scriptBackEnd(...Array.from({ length: 9 }, () => new Error('offline')))

beforeEach(async () => {
  await flushUserBehaviorEvents()
  phone.values.clear()
})

test('records what was done, in short, and nothing without a name', async () => {
  offline()
  await trackScreenView('   ')
  await trackScreenView('r'.repeat(200))
  await trackActionClickEvent('settings_change_theme', { action: 'other', route: '/profile-settings' })
  await trackDataMutationEvent('recipe_add', {
    target: 'recipe',
    params: { ' ': 1, list: [1], nested: {}, none: null, first: true, id: 12, note: 'n'.repeat(300) },
  })
  await trackDataMutationEvent('database_clear', { params: { list: [] } })
  expect(stored(LOG).map(({ name, payload }) => [name, payload])).toEqual([
    ['screen_view', { route: 'r'.repeat(128) }],
    ['action_click', { action: 'settings_change_theme', route: '/profile-settings' }],
    [
      'data_mutation',
      {
        action: 'recipe_add',
        target: 'recipe',
        params: { none: null, first: true, id: 12, note: 'n'.repeat(256) },
      },
    ],
    ['data_mutation', { action: 'database_clear' }],
  ])
  expect(stored(QUEUE)).toEqual(stored(LOG))
})

test('both lists keep their newest events, and an unreadable list starts again', async () => {
  offline()
  store(LOG, events(3000))
  store(QUEUE, events(2000))
  await trackScreenView('/newest')
  for (const [key, limit] of [
    [LOG, 3000],
    [QUEUE, 2000],
  ] as const) {
    expect(stored(key)).toHaveLength(limit)
    expect(stored(key)[0]?.eventId).toBe('event-1')
    expect(stored(key).at(-1)?.payload?.route).toBe('/newest')
  }
  phone.values.set(QUEUE, '[{"eventId":')
  await trackScreenView('/again')
  expect(stored(QUEUE).map(event => event.payload?.route)).toEqual(['/again'])
})

test('uploads in batches of 50 and keeps what was not accepted', async () => {
  store(QUEUE, events(120))
  const sent = scriptBackEnd([200], [503])
  await Promise.all([flushUserBehaviorEvents(), flushUserBehaviorEvents()])
  expect(sent).toHaveLength(2)
  expect(sent[0]).toMatchObject({
    method: 'POST',
    headers: { 'X-App-Feature': 'user_behavior', 'X-App-User-Id': 'visitor' },
    body: { app_version: '1.0.0', platform: 'android', device_model: 'Test phone' },
  })
  expect(stored(QUEUE).map(event => event.eventId)).toEqual(
    events(120)
      .slice(50)
      .map(event => event.eventId),
  )
  const rest = scriptBackEnd([200], [200])
  await flushUserBehaviorEvents()
  expect(rest.map(request => (request.body as { events: unknown[] }).events.length)).toEqual([50, 20])
  expect(stored(QUEUE)).toEqual([])
})

test('an event recorded while its batch is uploaded stays for the next one', async () => {
  store(QUEUE, events(1))
  scriptBackEnd(async () => {
    await trackScreenView('/meanwhile')
    return [200]
  }, new Error('offline'))
  await flushUserBehaviorEvents()
  expect(stored(QUEUE).map(event => event.payload?.route)).toEqual(['/meanwhile'])
})

test('a failed write loses only its event', async () => {
  offline()
  vi.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('disk full'))
  const [lost, kept] = await Promise.allSettled([trackScreenView('/lost'), trackScreenView('/kept')])
  expect([lost.status, kept.status]).toEqual(['rejected', 'fulfilled'])
  expect(stored(QUEUE).map(event => event.payload?.route)).toEqual(['/kept'])
})
