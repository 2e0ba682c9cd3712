/*
 * Takes a link from what was shared with it to finished recipes. One LinkImport, made at the
 * start, goes through the steps, so they share the same categories, options and progress callback.
 * A back-end task reads the video or note, its answer is parsed into recipes, and the finish fills
 * in missing pictures. Progress climbs from 38 or 45 while the task runs to 70 for parsing and 100
 * at the end, so a step added between them needs a percent between theirs.
 */
import type { RemoteTaskSession } from '../backend/remoteTasks'
import type { ImportStep } from '../frame/texts/importSteps'
import { resolveRecipeCategoriesForAI } from './extraction/categories'
import type { ExtractedRecipe } from './extraction/extractedRecipe'
import { buildTextExtractPrompt } from './extraction/prompts'
import { parseRecipesFromAIResponse } from './extraction/replies'
import type { ImportCompletionNotificationRequest } from './importInput'
import {
  extractRecipeVideoTask,
  type RecipeVideoTaskOptions,
  type RecipeVideoTaskResult,
  type RecipeVideoTaskStatus,
} from './server/videoTask'

export interface LinkImportOptions {
  onProgress?(label: ImportStep, percent: number): void
  taskSession?: RemoteTaskSession
  signal?: AbortSignal
  /** The user's own. */
  recipeCategories?: string[]
  includeCalories?: boolean
  completionNotification?: ImportCompletionNotificationRequest | null
  /** What watching the page has found before. */
  videoUrl?: string
  coverUrl?: string
  /** The whole text that was pasted with the link. */
  sourceText?: string
}

/** A link on its way to recipes. */
export interface LinkImport {
  url: string
  /** What was shared with the link, for the model. */
  sourceBlock: string
  categories: string[]
  options: LinkImportOptions
  report(label: ImportStep, percent: number): void
}

export function beginLinkImport(url: string, sourceBlock: string, options: LinkImportOptions): LinkImport {
  return {
    url,
    sourceBlock,
    categories: resolveRecipeCategoriesForAI(options.recipeCategories),
    options,
    // Without onProgress a report does nothing, so the steps call it unchecked.
    report: (label, percent) => options.onProgress?.(label, percent),
  }
}

export function finishLinkImport(
  { options, report }: LinkImport,
  recipes: ExtractedRecipe[],
): ExtractedRecipe[] {
  report('完成', 100)
  // A cover of blanks trims to an empty text, which withCover turns into undefined. A recipe's own
  // picture wins over the cover.
  return withCover(recipes, options.coverUrl?.trim())
}

/** Gives the cover to recipes that have no picture. */
export const withCover = (recipes: ExtractedRecipe[], cover: string | undefined): ExtractedRecipe[] =>
  recipes.map(recipe => ({ ...recipe, image: recipe.image || cover || undefined }))

/** Has the back end read a video or a note. */
export function runRecipeTask(
  { categories, options, report }: LinkImport,
  address: string,
  material: Pick<RecipeVideoTaskOptions, 'mode'> & Partial<RecipeVideoTaskOptions>,
): Promise<RecipeVideoTaskResult> {
  // The false set here reaches both the prompt and the task, so the two agree on calories. The
  // caller's material is spread last below and replaces whatever it names, even the prompt or the
  // signal.
  const { includeCalories = false, completionNotification, taskSession, signal } = options
  return extractRecipeVideoTask(address, {
    categories,
    textPrompt: buildTextExtractPrompt(categories, undefined, includeCalories),
    includeCalories,
    completionNotification,
    taskSession,
    signal,
    onTaskStatus: taskProgressReporter(report),
    ...material,
  })
}

export function readTaskRecipes(
  { categories, options, report }: LinkImport,
  { recipeContent }: RecipeVideoTaskResult,
): ExtractedRecipe[] {
  report('AI 正在提取菜谱…', 70)
  // A task without content is parsed as an empty text, not as the word "undefined".
  return parseRecipesFromAIResponse(String(recipeContent ?? ''), categories, options.includeCalories)
}

export const taskProgressReporter =
  (report: LinkImport['report']) =>
  ({ stage, reused }: RecipeVideoTaskStatus): void => {
    // Tested before the stage: a task that was joined keeps saying so at 38, even while it
    // extracts media. Stages not named here report nothing.
    if (reused) report('这个链接正在识别中，已继续等待原任务…', 38)
    else if (stage === 'queued') report('任务已提交，正在准备识别…', 38)
    else if (stage === 'extracting_media') report('正在提取视频内容…', 45)
  }
