import { RemoteTaskError } from '../../backend/remoteTasks'
import { CONNECTION_FAILURE } from '../../domain/connectionFailure'
import { Failure, type FailureKey } from '../../domain/failure'
import { findRefusalText } from '../../frame/texts/refusals'
import { NoRecipeError } from '../extraction/replies'
import type { RecipeImportInput } from '../importInput'
import { isImportServiceLimitError } from '../server/serviceLimit'

/** What comes of pages that were suspended with the app while they loaded. */
const EMPTY_RESULTS: (FailureKey | undefined)[] = [
  'backEnd.videoWithoutText',
  'importFailures.noRecipe',
  'importFailures.pageWithoutRecipe',
]

export type ReasonToTryAgain = 'connection' | 'emptyResult'

/** What another try may mend. Tasks of the back end see to that themselves. */
export function reasonToTryAgain(error: unknown, hasLeftApp: boolean): ReasonToTryAgain | undefined {
  if (error instanceof RemoteTaskError || error instanceof NoRecipeError) return undefined
  if (!(error instanceof Failure)) return isNotReached(error) ? 'connection' : undefined
  return hasLeftApp && EMPTY_RESULTS.includes(error.key) ? 'emptyResult' : undefined
}

/** The browser app hears from the back end that a site doesn't answer, a phone notices by itself. */
const isNotReached = (error: unknown): boolean =>
  findRefusalText(error)?.[0] === 'backEnd.siteNotReached' ||
  (error instanceof Error && CONNECTION_FAILURE.test(error.message))

/** A text in which there was no recipe holds none at the next try either. */
export const isTextWithoutRecipe = (input: RecipeImportInput, error: unknown): boolean =>
  input.kind === 'manual' && input.images.length === 0 && error instanceof NoRecipeError

/** How many milliseconds the user has to wait before the next try. */
export function waitAfter(error: unknown): number {
  const wait = isImportServiceLimitError(error)
    ? error.retryAfterSeconds * 1000
    : (error as { retryAfterMs?: unknown } | null)?.retryAfterMs
  return typeof wait === 'number' ? Math.max(1000, wait) : 0
}
