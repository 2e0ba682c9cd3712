import { type ChatMessage, type ChatOptions, fetchChatCompletions } from '../../backend/chatCompletions'
import type { RemoteTaskSession } from '../../backend/remoteTasks'
import type { ImportCompletionNotificationRequest } from '../importInput'
import { resolveRecipeCategoriesForAI } from './categories'
import type { ExtractedRecipe, RecipeImportResumeInfo } from './extractedRecipe'
import { bindRecipesToOwnImages } from './pictureBinding'
import {
  BEFORE_SOURCE_TEXT,
  buildTextExtractPrompt,
  buildVisionExtractPrompt,
  layOutVisionRequest,
} from './prompts'
import { parseRecipesFromAIResponse } from './replies'

export interface ExtractionOptions {
  /** The user's own. */
  recipeCategories?: string[]
  /** The dishes that a collection announces. */
  expectedRecipeNames?: string[]
  includeCalories?: boolean
  completionNotification?: ImportCompletionNotificationRequest | null
  taskSession?: RemoteTaskSession
  signal?: AbortSignal
  /** What else is needed to finish the recipes if the app is closed meanwhile. */
  resultMapping?: Partial<RecipeImportResumeInfo>
}

/** More pictures than a model takes in one request are sampled evenly. */
const MOST_IMAGES = 18

/** Has a text read. Its pictures, if there are any, are the caller's to bind. */
export async function extractRecipeWithAI(
  text: string,
  options: ExtractionOptions = {},
): Promise<ExtractedRecipe[]> {
  const { recipeCategories, expectedRecipeNames: expectedNames, includeCalories = false } = options
  const categories = resolveRecipeCategoriesForAI(recipeCategories)
  const prompt = buildTextExtractPrompt(categories, expectedNames, includeCalories)
  const reply = await ask(prompt + BEFORE_SOURCE_TEXT + text, options, {
    kind: 'text',
    categories,
    expectedNames,
  })
  return parseRecipesFromAIResponse(reply, categories, includeCalories)
}

/** Has pictures read, with the text that came with them, and gives each recipe its own picture. */
export async function extractRecipeFromImagesWithAI(
  imageUrls: string[],
  pageText?: string,
  options: ExtractionOptions = {},
): Promise<ExtractedRecipe[]> {
  if (imageUrls.length === 0) throw new Error('未提供图片')
  const { recipeCategories, expectedRecipeNames: expectedNames, includeCalories = false } = options
  const categories = resolveRecipeCategoriesForAI(recipeCategories)
  const prompt = buildVisionExtractPrompt(categories, expectedNames, includeCalories)
  const sent = sampleImages(imageUrls.length)
  const images = sent.flatMap(position => imageUrls[position] ?? [])
  const reply = await ask(layOutVisionRequest(prompt, pageText, images), options, {
    kind: 'vision',
    categories,
    imageUrls,
    expectedNames,
  })
  const recipes = parseRecipesFromAIResponse(reply, categories, includeCalories)
  return bindRecipesToOwnImages(
    countAllImages(recipes, imageUrls.length),
    imageUrls,
    expectedNames,
    imageUrls[0],
  )
}

function ask(
  content: ChatMessage['content'],
  options: ExtractionOptions,
  resume: Omit<RecipeImportResumeInfo, 'includeCalories'>,
): Promise<string> {
  const {
    includeCalories = false,
    expectedRecipeNames,
    completionNotification,
    taskSession,
    signal,
  } = options
  const chatOptions: ChatOptions = {
    maxTokens: resolveRecipeExtractMaxTokens(expectedRecipeNames),
    useVision: resume.kind === 'vision',
    feature: `recipe_import_${resume.kind}`,
    includeCalories,
    completionNotification,
    taskSession,
    signal,
    resume: { ...resume, ...options.resultMapping, includeCalories },
  }
  return fetchChatCompletions([{ role: 'user', content }], chatOptions)
}

/** A collection needs a longer reply. */
export function resolveRecipeExtractMaxTokens(expectedNames: string[] = []): number {
  if (expectedNames.length >= 8) return 12_288
  return expectedNames.length >= 2 ? 8192 : 4096
}

/** The positions of the images that are sent: all, or so many from the first to the last. */
function sampleImages(count: number): number[] {
  const length = Math.min(count, MOST_IMAGES)
  return Array.from({ length }, (_, index) => positionOfSent(index, count))
}

const positionOfSent = (index: number, count: number) =>
  count > MOST_IMAGES ? Math.round((index * (count - 1)) / (MOST_IMAGES - 1)) : index

/** The model counts the images that it was sent; from here on all of them count. */
export function countAllImages(recipes: ExtractedRecipe[], count: number): ExtractedRecipe[] {
  return recipes.map(recipe => {
    const chosen = recipe.sourceImageIndex
    if (!chosen || chosen > MOST_IMAGES) return recipe
    return { ...recipe, sourceImageIndex: positionOfSent(chosen - 1, count) + 1 }
  })
}
