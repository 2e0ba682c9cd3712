import { isRecord, parseJson } from './json'

/** What the back end says in an answer that refuses something: a text alone, or an object with a "message" and more. */
export function readRefusalDetail(body: string): Record<string, unknown> {
  const answer = parseJson(body, null)
  const detail = isRecord(answer) ? answer.detail : undefined
  return isRecord(detail) ? detail : { message: detail }
}
