import { readRefusalDetail } from '../domain/refusalDetail'
import { getBackendBaseUrl } from '../platform/backEndAddress'
import { getBackendRequestHeaders, getMobileBffAuthHeaders } from './address'

export interface BackEndRequest {
  method?: string
  /** JSON text, a form or a file. The last two bring a content type of their own. */
  body?: string | FormData | Blob
  headers?: Record<string, string>
  /** What the call is for. A call that says so also says which installation makes it. */
  feature?: string
  /** The installation, when its id may not be in memory yet. */
  userId?: string
  signal?: AbortSignal
  /** How long it may take until the whole answer is read; null for as long as it needs. */
  timeLimitMs?: number | null
}

/** What the back end says of a request that it didn't carry out. */
export interface Refusal {
  status: number
  statusText: string
  /** The whole answer. */
  body: string
  /** For people. */
  message?: string
  /** For the app's decisions. */
  code?: string
  codeReusable?: boolean
}

const ANSWERED_WITHIN_MS = 60_000
/** What a phone at the edge of its network still sends in a millisecond. */
const SLOW_LINE_BYTES = 16

/** How many milliseconds it may take to send so many bytes and to be answered. */
export const answerLimitFor = (bytes: number): number =>
  ANSWERED_WITHIN_MS + Math.ceil(bytes / SLOW_LINE_BYTES)

/**
 * Every request to the back end goes through here. A path, "/api/…", gets the back end's address and headers; a
 * full address, such as one that a file is to be sent to, is taken with the caller's headers alone.
 */
export function requestBackEnd(address: string, request: BackEndRequest = {}): Promise<Response> {
  const { method, body, headers, feature, userId, signal } = request
  const { timeLimitMs = answerLimitFor(typeof body === 'string' ? body.length : 0) } = request
  const isPath = address.startsWith('/')
  const ownHeaders = feature ? getBackendRequestHeaders({ feature, userId }) : getMobileBffAuthHeaders()
  const limits = [signal, timeLimitMs === null ? undefined : AbortSignal.timeout(timeLimitMs)]
  return fetch(isPath ? getBackendBaseUrl() + address : address, {
    method,
    body,
    headers: isPath ? { ...ownHeaders, ...headers } : headers,
    signal: AbortSignal.any(limits.filter(limit => limit !== undefined)),
  })
}

/** Reads an answer outside 200 to 299. */
export async function readRefusal(response: Response): Promise<Refusal> {
  const { status, statusText } = response
  const body = await response.text()
  const { message, code, code_reusable } = readRefusalDetail(body)
  return {
    status,
    statusText,
    body,
    message: typeof message === 'string' ? message : undefined,
    code: typeof code === 'string' ? code : undefined,
    codeReusable: typeof code_reusable === 'boolean' ? code_reusable : undefined,
  }
}
