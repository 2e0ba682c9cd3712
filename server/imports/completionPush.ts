import { isRecord } from '../../src/domain/json'
import { parseRecipesFromAIResponse } from '../../src/import/extraction/replies'
import type { ImportCompletionNotificationRequest } from '../../src/import/importInput'
import { notificationCopy } from '../../src/import/importNotificationCopy'
import { languageOfPush, type Push, type SendPush } from '../pushes'
import type { TaskKind } from '../remoteTasks'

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
  return {
    ...notificationCopy(recipes, languageOfPush(language)),
    to: expo_push_token,
    sound: 'default',
    channelId: 'recipe-imports',
    data: { kind: 'recipe_import_completed', url, batchId: batch_id, recipeCount: recipes.length },
  }
}
