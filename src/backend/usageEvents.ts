import { isRecord, parseJson } from '../domain/json'
import { formatLocalPlanDate } from '../domain/planDates'
import { deviceInfo } from '../platform/device'
import { storage } from '../platform/storage'
import { takeTurns } from '../platform/takeTurns'
import { requestBackEnd } from './request'
import { ensureSupportIdentity } from './supportIdentity'

export type UserBehaviorEventName = 'screen_view' | 'action_click' | 'data_mutation'

export interface UserBehaviorPayload {
  /** The screen on which it happened. */
  route?: string
  action?: string
  /** What the action acts on, for example "recipe". */
  target?: string
  /** Where the action was started, for example "first_plan". */
  source?: string
  /** Further texts, numbers, booleans and nulls; anything else is left out. */
  params?: Record<string, unknown>
}

export interface UserBehaviorEvent {
  eventId: string
  name: UserBehaviorEventName
  timestamp: string
  /** The local day, "YYYY-MM-DD". */
  dayKey: string
  userId: string
  platform: 'android'
  deviceModel: string
  payload?: UserBehaviorPayload
}

const LOG = { key: 'user_behavior_events_v1', limit: 3000 }
const UPLOAD_QUEUE = { key: 'user_behavior_pending_upload_v1', limit: 2000 }
const BATCH_SIZE = 50

// Storage calls are asynchronous: each change of a list reads and writes it in one turn.
const inTurn = takeTurns()
let upload: Promise<void> | null = null

// None of the recorders needs to be waited for.

export async function trackScreenView(route: string): Promise<void> {
  const name = shorten(route, 128)
  if (name) await trackUserBehaviorEvent('screen_view', { route: name })
}

export async function trackActionClickEvent(action: string, payload?: UserBehaviorPayload): Promise<void> {
  const name = shorten(action, 128)
  if (name) await trackUserBehaviorEvent('action_click', { ...payload, action: name })
}

/** The same for all who don't want to hear when it fails: nothing but the event is lost. */
export function reportAction(action: string, payload?: UserBehaviorPayload): void {
  trackActionClickEvent(action, payload).catch(() => {})
}

export async function trackDataMutationEvent(action: string, payload?: UserBehaviorPayload): Promise<void> {
  const name = shorten(action, 128)
  if (name) await trackUserBehaviorEvent('data_mutation', { ...payload, action: name })
}

export async function trackUserBehaviorEvent(
  name: UserBehaviorEventName,
  payload?: UserBehaviorPayload,
): Promise<void> {
  const userId = await ensureSupportIdentity()
  const event = describeEvent(name, userId, payload)
  await inTurn(async () => {
    await append(LOG, event)
    await append(UPLOAD_QUEUE, event)
  })
  void flushUserBehaviorEvents()
}

/** Uploads the waiting events, or joins the upload under way. Never rejects: what fails waits for the next time. */
export function flushUserBehaviorEvents(): Promise<void> {
  upload ??= uploadQueue()
    .catch(() => {})
    .finally(() => {
      upload = null
    })
  return upload
}

async function uploadQueue(): Promise<void> {
  while (true) {
    const texts = (await readEvents(UPLOAD_QUEUE.key)).slice(0, BATCH_SIZE)
    const batch: UserBehaviorEvent[] = texts.map(text => JSON.parse(text))
    const [first] = batch
    if (!first) return
    const device = deviceInfo()
    const reply = await requestBackEnd('/api/analytics/user-behavior/events', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      feature: 'user_behavior',
      userId: first.userId,
      body: JSON.stringify({
        app_version: device.appVersion || null,
        platform: 'android',
        device_model: device.model || device.name || null,
        events: batch,
      }),
    })
    if (!reply.ok) return
    const sent = new Set(texts)
    await inTurn(async () => {
      // Events may have come in during the request.
      const waiting = await readEvents(UPLOAD_QUEUE.key)
      await writeEvents(
        UPLOAD_QUEUE,
        waiting.filter(event => !sent.has(event)),
      )
    })
  }
}

async function append(list: typeof LOG, event: UserBehaviorEvent): Promise<void> {
  await writeEvents(list, [...(await readEvents(list.key)), JSON.stringify(event)])
}

// Events are recorded at every step through the app, and each time a phone would need a tenth of a second to
// parse thousands of them: they are kept as texts, and parsed only when the storage holds another list.
const lastWritten = new Map<string, { text: string; events: string[] }>()

async function writeEvents({ key, limit }: typeof LOG, events: string[]): Promise<void> {
  const kept = events.slice(-limit)
  const text = `[${kept.join(',')}]`
  await storage.setItem(key, text)
  lastWritten.set(key, { text, events: kept })
}

/** Each event as JSON text. */
async function readEvents(key: string): Promise<string[]> {
  const text = await storage.getItem(key).catch(() => null)
  const last = lastWritten.get(key)
  if (last && last.text === text) return last.events
  const list = parseJson(text, [])
  return Array.isArray(list) ? list.filter(isEvent).map(event => JSON.stringify(event)) : []
}

function isEvent(value: unknown): value is UserBehaviorEvent {
  const texts = ['eventId', 'name', 'timestamp', 'dayKey', 'userId']
  return isRecord(value) && texts.every(field => typeof value[field] === 'string')
}

function describeEvent(
  name: UserBehaviorEventName,
  userId: string,
  payload?: UserBehaviorPayload,
): UserBehaviorEvent {
  const now = new Date()
  const device = deviceInfo()
  return {
    eventId: `${now.getTime().toString(36)}-${Math.random().toString(36).slice(2, 10)}`,
    name,
    timestamp: now.toISOString(),
    dayKey: formatLocalPlanDate(now),
    userId,
    platform: 'android',
    deviceModel: device.model || device.name || '',
    payload: payload && normalizePayload(payload),
  }
}

function normalizePayload({
  route,
  action,
  target,
  source,
  params,
}: UserBehaviorPayload): UserBehaviorPayload {
  return {
    route: shorten(route, 128),
    action: shorten(action, 128),
    target: shorten(target, 128),
    source: shorten(source, 128),
    params: normalizeParams(params),
  }
}

function normalizeParams(params: Record<string, unknown> = {}): Record<string, unknown> | undefined {
  const kept = Object.entries(params).flatMap(([key, value]): [string, unknown][] => {
    const name = shorten(key, 64)
    if (!name) return []
    if (typeof value === 'string') return [[name, value.slice(0, 256)]]
    return value === null || typeof value === 'number' || typeof value === 'boolean' ? [[name, value]] : []
  })
  return kept.length > 0 ? Object.fromEntries(kept) : undefined
}

/** Nothing when only blanks are left. */
function shorten(text: string | undefined, length: number): string | undefined {
  return text?.trim().slice(0, length) || undefined
}
