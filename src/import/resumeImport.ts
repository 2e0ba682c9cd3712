import { getBackendRequestHeaders } from '../backend/address'
import { observeRemoteTask, RemoteTaskError, type RemoteTaskIdentity } from '../backend/remoteTasks'
import { ensureSupportIdentity } from '../backend/supportIdentity'
import type { ExtractedRecipe, RecipeImportResumeInfo } from './extraction/extractedRecipe'
import { bindRecipesToOwnImages } from './extraction/pictureBinding'
import { parseRecipesFromAIResponse } from './extraction/replies'
import { countAllImages } from './extraction/requests'
import { refuseDescriptions } from './readPage'
import { mergePageSteps } from './sites/xiachufangRecipe'

/** What a task of any kind answers: a model's reply, or what was read from a video. */
interface TaskAnswer {
  choices?: { message?: { content?: string } }[]
  recipe_content?: string
  mode?: string
  imageUrls?: string[]
  expectedNames?: string[]
  coverUrl?: string
}

/** Waits for a task that an earlier run of the app has started, and makes its recipes. */
export async function resumeRecipeImport(
  identity: RemoteTaskIdentity,
  signal?: AbortSignal,
): Promise<ExtractedRecipe[]> {
  if (!identity.resume) {
    throw new RemoteTaskError('request', '识别任务缺少结果恢复信息', { key: 'importFailures.interrupted' })
  }
  const kept = identity.resume as Partial<RecipeImportResumeInfo>
  const { kind = '', categories = [], htmlSteps = [], includeCalories } = kept
  const answer = await observeRemoteTask<TaskAnswer | null>({
    endpoint: identity.endpoint,
    identity,
    stage: identity.stage || kind,
    headers: getBackendRequestHeaders({
      feature: `recipe_import_${kind}`,
      userId: await ensureSupportIdentity(),
    }),
    signal,
  })
  const reply = answer?.recipe_content || answer?.choices?.[0]?.message?.content
  if (!reply) throw new RemoteTaskError('failed', 'AI 未返回有效内容', { key: 'importFailures.noRecipe' })

  const images = (kind === 'video' ? answer.imageUrls : kept.imageUrls) ?? []
  const covers = [kept.coverUrl, answer.coverUrl]
  const [cover] = (answer.mode === 'bilibili' ? covers.reverse() : covers).filter(Boolean)
  const parsed = parseRecipesFromAIResponse(reply, categories, includeCalories)
  const isOfPage = kind !== 'video' || answer.mode === 'page_video'
  const found = isOfPage ? refuseDescriptions(parsed) : parsed
  const recipes = bindRecipesToOwnImages(
    kind === 'vision' ? countAllImages(found, images.length) : found,
    images,
    answer.expectedNames ?? kept.expectedNames,
    cover,
  )
  return recipes.length === 1 ? recipes.map(recipe => mergePageSteps(recipe, htmlSteps)) : recipes
}
