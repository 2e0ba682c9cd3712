import { Failure, type FailureKey } from '../../domain/failure'
import { parseList } from '../../domain/json'
import { clock } from '../../platform/clock'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'

const MINUTE_MS = 60_000
const HOUR_MS = 60 * MINUTE_MS
const HISTORY_KEY = '@xiachufang_request_history_v1'
const TOO_MANY_REQUESTS = 429

/** A site that didn't give its page, or a request that the app itself held back. */
export class PageFetchHttpError extends Failure {
  override name = 'PageFetchHttpError'
  readonly status: number
  /** How long to wait before the next try. */
  readonly retryAfterMs?: number
  readonly code?: 'client_minute_rate' | 'client_hour_rate'

  constructor(status: number, retryAfterMs?: number, code?: PageFetchHttpError['code']) {
    const wait = retryAfterMs ?? (status === TOO_MANY_REQUESTS ? MINUTE_MS : undefined)
    const when = wait ? `请在 ${Math.ceil(wait / 1000)} 秒后重试` : '请稍后重试'
    const message = status === TOO_MANY_REQUESTS ? `获取频率过高，${when}` : `获取失败: HTTP ${status}`
    super(keyOf(status), message)
    this.status = status
    this.retryAfterMs = wait
    this.code = code
  }
}

function keyOf(status: number): FailureKey {
  if (status === 404 || status === 410) return 'importFailures.pageGone'
  return status < 500 ? 'importFailures.siteRefuses' : 'backEnd.siteNotReached'
}

export const isRateLimit = (error: unknown): boolean =>
  error instanceof PageFetchHttpError && error.status === TOO_MANY_REQUESTS

/** How long a site asks to wait, if it says so. */
export function retryAfterMs({ headers }: { headers: Headers }): number | undefined {
  const wait = headers.get('retry-after')?.trim()
  if (wait) {
    const seconds = Number(wait)
    if (seconds >= 0 && Number.isFinite(seconds)) return seconds * 1000
    const moment = Date.parse(wait)
    if (!Number.isNaN(moment)) return Math.max(0, moment - clock.now())
  }
  const reset = Number(headers.get('x-ratelimit-reset'))
  return reset > 0 && Number.isFinite(reset) ? reset * 1000 : undefined
}

const inTurn = takeTurns()

/**
 * Lets a request to Xiachufang pass, or fails when there have been enough. The site answers bursts with a page that
 * asks whether one is human.
 */
export const consumeXiachufangRequestBudget = (perMinute: number, perHour: number): Promise<void> =>
  inTurn(async () => {
    const now = clock.now()
    const hour = (await readHistory()).filter(time => now - time < HOUR_MS)
    const minute = hour.filter(time => now - time < MINUTE_MS)
    if (minute.length >= perMinute) throw refusal(minute, now, MINUTE_MS, 'client_minute_rate')
    if (hour.length >= perHour) throw refusal(hour, now, HOUR_MS, 'client_hour_rate')
    await writeHistory([...hour, now])
  })

/** Without a connection the site has heard of nothing, and the next try may ask it. */
export const returnXiachufangRequest = (): Promise<void> =>
  inTurn(async () => writeHistory((await readHistory()).slice(0, -1)))

let history: number[] | undefined

/** When the site was asked, the oldest first. */
async function readHistory(): Promise<number[]> {
  history ??= parseList(await storage.getItem(HISTORY_KEY).catch(() => null)).filter(
    time => typeof time === 'number',
  )
  // A time far ahead is from before the phone's clock was set back.
  return history.filter(time => time - clock.now() <= HOUR_MS).sort((a, b) => a - b)
}

async function writeHistory(times: number[]): Promise<void> {
  history = times
  await storage.setItem(HISTORY_KEY, JSON.stringify(times)).catch(() => {})
}

const refusal = (
  [oldest = 0]: number[],
  now: number,
  span: number,
  code: PageFetchHttpError['code'],
): PageFetchHttpError =>
  new PageFetchHttpError(TOO_MANY_REQUESTS, Math.max(1000, span - (now - oldest)), code)
