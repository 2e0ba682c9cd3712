import { type OutsideRequest, sendOutside } from './outsideRequests'

export type { OutsideRequest }

export interface OutsideAnswer {
  /** Any status is an answer. */
  status: number
  ok: boolean
  headers: Headers
  /** Where it came from after all redirects. */
  url: string
  /** The first five million bytes are read, whatever a site sends. */
  text(): string
  json(): unknown
  bytes(): Uint8Array
}

const MOST_BYTES = 5_000_000

/** Asks a site that isn't ours, always by https. Fails without an answer, and with an "AbortError" when cancelled. */
export async function askOutside(url: string, request: OutsideRequest = {}): Promise<OutsideAnswer> {
  try {
    const { status, headers, url: finalUrl, body } = await sendOutside(url, request)
    const { bytes, whole } = await readBody(body)
    const readWhole = () => {
      if (whole) return bytes
      throw new Error(`${finalUrl} is too large`)
    }
    return {
      status,
      ok: status >= 200 && status < 300,
      headers,
      url: finalUrl,
      text: () => new TextDecoder().decode(bytes),
      json: () => JSON.parse(new TextDecoder().decode(readWhole())),
      bytes: readWhole,
    }
  } catch (error) {
    throw request.signal?.aborted ? new DOMException('The request was aborted', 'AbortError') : error
  }
}

/** Where a link leads after all redirects. The page there isn't read. */
export async function followLink(url: string, request: OutsideRequest = {}): Promise<string> {
  const { headers, signal } = request
  // Nothing but this keeps a phone from loading the page.
  const known = new AbortController()
  try {
    const signals = signal ? [signal, known.signal] : [known.signal]
    return (await sendOutside(url, { headers, signal: AbortSignal.any(signals) })).url
  } catch (error) {
    throw signal?.aborted ? new DOMException('The request was aborted', 'AbortError') : error
  } finally {
    known.abort()
  }
}

async function readBody(body: ReadableStream<Uint8Array> | null) {
  const pieces: Uint8Array[] = []
  let length = 0
  const reader = body?.getReader()
  while (reader && length <= MOST_BYTES) {
    const { done, value } = await reader.read()
    if (done) break
    pieces.push(value)
    length += value.length
  }
  const whole = length <= MOST_BYTES
  if (!whole) reader?.cancel().catch(() => {})
  const bytes = new Uint8Array(Math.min(length, MOST_BYTES))
  let place = 0
  for (const piece of pieces) {
    bytes.set(piece.subarray(0, MOST_BYTES - place), place)
    place += piece.length
  }
  return { bytes, whole }
}
