import { vi } from 'vitest'

/** A status with a JSON body and headers, or a network failure. */
export type ScriptedReply = [status: number, body?: unknown, headers?: Record<string, string>] | Error

export interface SentRequest {
  method: string
  url: string
  headers: Record<string, string>
  body: unknown
}

/**
 * For tests of replies that no sound server gives on demand: takes the network's place and answers the requests
 * from a list. Gives the requests made so far.
 */
export function scriptBackEnd(
  ...replies: (ScriptedReply | (() => ScriptedReply | Promise<ScriptedReply>))[]
) {
  const sent: SentRequest[] = []
  vi.stubGlobal('fetch', async (url: string, { method = 'GET', headers, body, signal }: RequestInit = {}) => {
    sent.push({
      method,
      url,
      headers: headers as Record<string, string>,
      body: typeof body === 'string' ? JSON.parse(body) : undefined,
    })
    const next = replies.shift()
    const reply = typeof next === 'function' ? await next() : next
    signal?.throwIfAborted()
    if (!reply) throw new Error(`Nobody expected ${method} ${url}`)
    if (reply instanceof Error) throw reply
    const [status, content = '', replyHeaders] = reply
    return new Response(typeof content === 'string' ? content : JSON.stringify(content), {
      status,
      headers: replyHeaders,
    })
  })
  return sent
}
