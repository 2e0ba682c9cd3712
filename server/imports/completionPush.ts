import { isRecord } from '../../src/domain/json'
import { parseRecipesFromAIResponse } from '../../src/import/extraction/replies'
import type { ImportCompletionNotificationRequest } from '../../src/import/importInput'
import { notificationCopy } from '../../src/import/importNotificationCopy'
import type { TaskKind } from '../remoteTasks'

export interface Push {
  to: string
  title: string
  body: string
  sound: 'default'
  channelId: string
  data: Record<string, unknown>
}

/** Hands a notification to the service that brings it to a phone. */
export type SendPush = (push: Push) => Promise<void>

const PUSH_SERVICE = 'https://exp.host/--/api/v2/push/send'

export const sendByPushService: SendPush = async push => {
  const response = await fetch(PUSH_SERVICE, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(push),
    signal: AbortSignal.timeout(30_000),
  })
  const { data, errors } = await response.json()
  const problem = errors?.[0] ?? (data?.status === 'error' ? data : null)
  // The service names the phone's address in its words, and whoever reads that in a log can write to the phone.
  if (problem) throw new Error(String(problem.message).replaceAll(push.to, 'the phone'))
}

/** Lets a kind of task tell the phone that asked for it when there are recipes. */
export function tellPhoneWhenDone(kind: TaskKind, sendPush: SendPush): TaskKind {
  return {
    ...kind,
    readRequest: (body, request) => ({
      ...(kind.readRequest(body, request) as object),
      notification: readNotification(body.completion_notification),
    }),
    async run(request, signal, report) {
      const result = await kind.run(request, signal, report)
      const { notification } = request as { notification?: ImportCompletionNotificationRequest }
      const recipes = notification ? readRecipes(result) : []
      if (notification && recipes.length > 0) {
        sendPush(writePush(notification, recipes)).catch(error => console.error('[push]', error))
      }
      return result
    },
  }
}

function readNotification(value: unknown): ImportCompletionNotificationRequest | undefined {
  if (!isRecord(value) || typeof value.expo_push_token !== 'string') return undefined
  const { expo_push_token, language, batch_id, url } = value
  return { expo_push_token, language: String(language), batch_id: String(batch_id), url: String(url) }
}

/** What the app will make of the result. */
function readRecipes(result: unknown): { name: string }[] {
  const { recipe_content, choices } = result as {
    recipe_content?: string
    choices?: { message: { content: string } }[]
  }
  try {
    return parseRecipesFromAIResponse(recipe_content ?? choices?.[0]?.message.content ?? '', [])
  } catch {
    return []
  }
}

function writePush(notification: ImportCompletionNotificationRequest, recipes: { name: string }[]): Push {
  const { expo_push_token, language, batch_id, url } = notification
  const known = (['en', 'zh-Hant'] as const).find(known => known === language) ?? 'zh'
  return {
    ...notificationCopy(recipes, known),
    to: expo_push_token,
    sound: 'default',
    channelId: 'recipe-imports',
    data: { kind: 'recipe_import_completed', url, batchId: batch_id, recipeCount: recipes.length },
  }
}
