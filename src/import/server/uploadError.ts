import { clock } from '../../platform/clock'

export type RecipeImportUploadCode =
  | 'RECIPE_IMPORT_IMAGE_COUNT_INVALID'
  | 'RECIPE_IMPORT_IMAGE_ID_INVALID'
  | 'RECIPE_IMPORT_IMAGE_PREPARE_FAILED'
  | 'RECIPE_IMPORT_IMAGE_TOO_LARGE'
  | 'RECIPE_IMPORT_IMAGE_UNSUPPORTED'
  | 'RECIPE_IMPORT_UPLOAD_INCOMPLETE'
  | 'RECIPE_IMPORT_UPLOAD_RATE_LIMITED'
  | 'RECIPE_IMPORT_UPLOAD_UNAVAILABLE'
  | 'RECIPE_IMPORT_UPLOAD_FAILED'

interface Answer {
  status: number
  /** What the back end says of it, for people. */
  message?: string
  /** As the answer's header has it: seconds, or a date. */
  retryAfter?: string | null
}

const CODES = new Map<number, RecipeImportUploadCode>([
  [409, 'RECIPE_IMPORT_UPLOAD_INCOMPLETE'],
  [413, 'RECIPE_IMPORT_IMAGE_TOO_LARGE'],
  [415, 'RECIPE_IMPORT_IMAGE_UNSUPPORTED'],
  [429, 'RECIPE_IMPORT_UPLOAD_RATE_LIMITED'],
  [503, 'RECIPE_IMPORT_UPLOAD_UNAVAILABLE'],
])

export const errorCodeForStatus = (status: number): RecipeImportUploadCode =>
  CODES.get(status) ?? 'RECIPE_IMPORT_UPLOAD_FAILED'

/** Photos that could not be sent to be read. */
export class RecipeImportUploadError extends Error {
  override name = 'RecipeImportUploadError'
  readonly code: RecipeImportUploadCode
  readonly status?: number
  readonly retryAfter?: string
  /** How long to wait before the next try, when the back end says so. */
  readonly retryAfterMs?: number

  constructor(code: RecipeImportUploadCode, { status, message, retryAfter }: Partial<Answer> = {}) {
    super(message || code)
    this.code = code
    this.status = status
    this.retryAfter = retryAfter || undefined
    this.retryAfterMs = retryAfter ? readWait(retryAfter) : undefined
  }
}

export const refusal = (answer: Answer): RecipeImportUploadError =>
  new RecipeImportUploadError(errorCodeForStatus(answer.status), answer)

function readWait(retryAfter: string): number | undefined {
  const seconds = Number(retryAfter)
  const wait = Number.isNaN(seconds) ? Date.parse(retryAfter) - clock.now() : seconds * 1000
  return Number.isNaN(wait) ? undefined : Math.max(0, wait)
}

export function stopWhenCancelled(signal: Pick<AbortSignal, 'aborted'> | undefined): void {
  if (signal?.aborted) throw new DOMException('Recipe import upload cancelled', 'AbortError')
}
