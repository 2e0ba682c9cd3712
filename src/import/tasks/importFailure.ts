import { RemoteTaskError } from '../../backend/remoteTasks'
import { CONNECTION_FAILURE } from '../../domain/connectionFailure'
import type { RecipeImportInput } from '../importInput'
import { isImportServiceLimitError } from '../server/serviceLimit'

/** What comes of pages that were suspended with the app while they loaded. */
const EMPTY_RESULT = /无法获取有效内容|AI 未返回有效内容|未能提取到视频文案|无法获取视频文案/i

/** What another try may mend. Tasks of the back end see to that themselves. */
export function reasonToTryAgain(error: unknown): 'connection' | 'emptyResult' | undefined {
  if (!(error instanceof Error) || error instanceof RemoteTaskError) return undefined
  if (CONNECTION_FAILURE.test(error.message)) return 'connection'
  return EMPTY_RESULT.test(error.message) ? 'emptyResult' : undefined
}

/** A text in which there was no recipe holds none at the next try either. */
export const isTextWithoutRecipe = (input: RecipeImportInput, error: unknown): boolean =>
  input.kind === 'manual' &&
  input.images.length === 0 &&
  error instanceof Error &&
  error.message.includes('未识别到有效食谱')

/** How many milliseconds the user has to wait before the next try. */
export function waitAfter(error: unknown): number {
  const wait = isImportServiceLimitError(error)
    ? error.retryAfterSeconds * 1000
    : (error as { retryAfterMs?: unknown } | null)?.retryAfterMs
  return typeof wait === 'number' ? Math.max(1000, wait) : 0
}
