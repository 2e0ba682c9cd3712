import { isRecord, parseJson } from '../domain/json'
import type { PageMessage } from './page/messages'

const PAGE_KINDS = ['cover', 'overview', 'contents', 'recipe', 'end'] as const

/** What the book's page says; nothing when it makes no sense. */
export function readPageMessage(text: string): PageMessage | undefined {
  const message = parseJson(text, undefined)
  if (!isRecord(message)) return
  if (message.type === 'error') return { type: 'error' }
  if (message.type === 'images' && Array.isArray(message.keys)) {
    return { type: 'images', keys: message.keys.filter(key => typeof key === 'string') }
  }
  if (message.type !== 'page') return
  const kind = PAGE_KINDS.find(kind => kind === message.kind)
  const [current, total, number, count] = [message.current, message.total, message.number, message.count].map(
    value => (Number.isInteger(value) ? Number(value) : -1),
  ) as [number, number, number, number]
  if (!kind || current < 1 || current > total || number < 0 || number > count) return
  return { type: 'page', current, total, kind, number, count, turned: message.turned === true }
}
