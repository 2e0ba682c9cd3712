import { Failure } from '../domain/failure'
import { getBackendBaseUrl } from '../platform/backEndAddress'
import { getBackendRequestHeaders } from './address'
import { observeRemoteTask, type RemoteTaskReply, type RemoteTaskSession } from './remoteTasks'
import { type BackEndRequest, readRefusal, requestBackEnd } from './request'
import { settings } from './settings'
import { ensureSupportIdentity } from './supportIdentity'

export type ChatPart = { type: 'text'; text: string } | { type: 'image_url'; image_url: { url: string } }

export interface ChatMessage {
  role: string
  content: string | ChatPart[]
}

export interface ChatOptions {
  maxTokens?: number
  /** There are pictures among the parts. */
  useVision?: boolean
  feature?: string
  /** The installation's own id when left out. */
  userId?: string
  signal?: AbortSignal
  includeCalories?: boolean
  /** Asks the back end to notify the phone when the answer is there; passed on unread. */
  completionNotification?: object | null
  taskSession?: RemoteTaskSession
  resume?: Record<string, unknown>
}

interface ChatAnswer {
  error?: { message?: string }
  choices?: { message?: { content?: string } }[]
}

const POLL_INTERVAL_MS = 700

/** Asks the language model behind the back end and gives its answer's text. */
export async function fetchChatCompletions(
  messages: ChatMessage[],
  options: ChatOptions = {},
): Promise<string> {
  const baseUrl = getBackendBaseUrl()
  if (!baseUrl) throw new Error('未配置 EXPO_PUBLIC_BACKEND_URL（AI 代理与视频服务同源）')
  const { maxTokens = 4096, useVision = false, feature, signal, completionNotification } = options
  const body = {
    messages,
    max_tokens: maxTokens,
    use_vision: useVision,
    include_calories: options.includeCalories ? true : undefined,
    completion_notification: completionNotification,
  }
  const completionsUrl = `${baseUrl}/api/ai/chat/completions`
  if (settings.logAiRequests) logRequest(completionsUrl, maxTokens, messages)
  const headers = {
    'Content-Type': 'application/json',
    ...getBackendRequestHeaders({ feature, userId: options.userId || (await ensureSupportIdentity()) }),
  }
  const answer = await observeRemoteTask<ChatAnswer | null>({
    endpoint: `${baseUrl}/api/ai/chat/tasks`,
    headers,
    body,
    stage: useVision ? 'vision' : 'text',
    session: options.taskSession,
    signal,
    resume: options.resume,
    notificationRequested: !!completionNotification,
    pollIntervalMs: POLL_INTERVAL_MS,
    onCreateError(reply) {
      if (reply.status === 404 || reply.status === 405) throw new NoTasksError()
      const retryAfterMs = Number(reply.retryAfter) * 1000
      throw Object.assign(refusal(reply), retryAfterMs > 0 && { retryAfterMs })
    },
  }).catch(error => {
    if (!(error instanceof NoTasksError)) throw error
    return completeDirectly(completionsUrl, { method: 'POST', headers, body: JSON.stringify(body), signal })
  })
  if (answer?.error?.message) throw new Error(answer.error.message)
  const text = answer?.choices?.[0]?.message?.content
  if (!text) throw new Failure('importFailures.noRecipe', 'AI 未返回有效内容')
  return text
}

/** This back end answers completions only directly. */
class NoTasksError extends Error {}

async function completeDirectly(url: string, request: BackEndRequest): Promise<ChatAnswer> {
  // The model thinks as long as it needs, and whoever waits can cancel.
  const response = await requestBackEnd(url, { ...request, timeLimitMs: null })
  if (response.ok) return response.json()
  throw refusal(await readRefusal(response))
}

const refusal = ({ status, statusText, body }: Omit<RemoteTaskReply, 'retryAfter'>) =>
  new Error(`${status}: ${body || statusText}`)

function logRequest(endpoint: string, maxTokens: number, messages: ChatMessage[]): void {
  const request = {
    endpoint,
    model: '(proxy)',
    max_tokens: maxTokens,
    messages: messages.map(({ role, content }) => ({
      role,
      content: typeof content === 'string' ? cut(content, 12_000) : content.map(loggedPart),
    })),
  }
  console.log('[aiClient] AI 请求 (后端代理)', JSON.stringify(request, null, 2))
}

function loggedPart(part: ChatPart): ChatPart {
  return part.type === 'image_url'
    ? { type: 'image_url', image_url: { url: cut(part.image_url.url, 120) } }
    : { type: 'text', text: cut(part.text, 12_000) }
}

const cut = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length)}…(共${text.length}字)` : text
