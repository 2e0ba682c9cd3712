import type { RemoteTaskReply } from '../../backend/remoteTasks'
import { trimmed } from '../../domain/json'
import { readRefusalDetail } from '../../domain/refusalDetail'

/** The back end is busy, or has done enough for this user for now. */
export class ImportServiceLimitError extends Error {
  override name = 'ImportServiceLimitError'
  readonly retryAfterSeconds: number
  readonly code: string

  constructor(message: string, retryAfterSeconds: number, code: string) {
    super(message)
    this.retryAfterSeconds = retryAfterSeconds
    this.code = code
  }
}

export const isImportServiceLimitError = (error: unknown): error is ImportServiceLimitError =>
  error instanceof ImportServiceLimitError

/** Fails with what the back end says of a task that it didn't take. */
export function failCreation(reply: RemoteTaskReply): never {
  const { status, statusText } = reply
  const { message, code, retryAfterSeconds } = parseServiceFailure(reply)
  if (status === 429 || (status === 503 && code === 'global_queue_full')) {
    throw new ImportServiceLimitError(
      message || '当前使用人数较多，请稍后重试',
      retryAfterSeconds ?? readRetryAfter(reply.retryAfter),
      code || 'rate_limited',
    )
  }
  throw new Error(`视频识别任务创建失败: ${status} - ${message || statusText}`)
}

function parseServiceFailure({ body, statusText }: RemoteTaskReply) {
  const { message, code, retry_after_seconds: wait } = readRefusalDetail(body)
  return {
    message: trimmed(message) || body || statusText,
    code: trimmed(code),
    retryAfterSeconds: typeof wait === 'number' ? Math.max(1, Math.ceil(wait)) : undefined,
  }
}

/** Whole seconds; a quarter of a minute when the answer names none. */
function readRetryAfter(header: string | null): number {
  const seconds = Number(header?.trim())
  return seconds > 0 && Number.isFinite(seconds) ? Math.ceil(seconds) : 15
}
