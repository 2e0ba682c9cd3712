import type { IncomingMessage } from 'node:http'
import { isRecord } from '../../src/domain/json'
import type { Callers } from '../callers'
import { ApiError, type Routes, readJson } from '../http'
import type { TaskKind } from '../remoteTasks'

export interface ChatMessage {
  role: string
  content: string | ({ type: string; text?: string } & Record<string, unknown>)[]
}

export interface ChatRequest {
  /** What the app asks for, for example "plan_ai". */
  feature: string
  messages: ChatMessage[]
  maxTokens: number
  useVision: boolean
}

/** An answer in the common chat-completions form. */
export interface ChatAnswer {
  model: string
  choices: { message: { role: 'assistant'; content: string } }[]
}

/** Answers a chat request, or fails with an error whose message is made for people. */
export type AnswerChat = (request: ChatRequest, signal: AbortSignal) => Promise<ChatAnswer>

export function createChat(
  answer: AnswerChat,
  { callers, questionsAnHour }: { callers: Callers; questionsAnHour: number },
): { tasks: TaskKind; routes: Routes } {
  // Apart: many a page is read by its pictures first, and by its text when that fails.
  const limitTexts = callers.limit(questionsAnHour)
  const limitPictures = callers.limit(questionsAnHour)

  function readRequest(body: Record<string, unknown>, request: IncomingMessage): ChatRequest {
    const chatRequest = readChatRequest(body, request)
    if (chatRequest.useVision) limitPictures(request)
    else limitTexts(request)
    return chatRequest
  }

  return {
    tasks: { path: '/api/ai/chat/tasks', readRequest, run: answer },
    routes: {
      async 'POST /api/ai/chat/completions'({ request, signal }) {
        const chatRequest = readRequest(await readJson(request), request)
        return answer(chatRequest, signal).catch(error => ({ error: { message: error.message } }))
      },
    },
  }
}

function readChatRequest(body: Record<string, unknown>, { headers }: IncomingMessage): ChatRequest {
  const { messages, max_tokens, use_vision } = body
  if (!Array.isArray(messages) || messages.length === 0 || !messages.every(isChatMessage)) {
    throw new ApiError(400, '"messages" must be a list of chat messages')
  }
  return {
    feature: String(headers['x-app-feature'] ?? ''),
    messages,
    maxTokens: Number.isInteger(max_tokens) ? Math.min(Math.max(Number(max_tokens), 1), 32_768) : 4096,
    useVision: use_vision === true,
  }
}

function isChatMessage(value: unknown): value is ChatMessage {
  const { role, content } = (value ?? {}) as Partial<ChatMessage>
  return (
    typeof role === 'string' &&
    (typeof content === 'string' || (Array.isArray(content) && content.every(isTextOrPicture)))
  )
}

/** Models fetch parts of other kinds, such as videos, from wherever these say. */
const isTextOrPicture = (part: unknown) => isRecord(part) && ['text', 'image_url'].includes(String(part.type))

/** All that a request says in words. */
export function readText({ messages }: ChatRequest): string {
  return messages
    .flatMap(({ content }) => (typeof content === 'string' ? content : content.map(part => part.text ?? '')))
    .join('\n')
}
