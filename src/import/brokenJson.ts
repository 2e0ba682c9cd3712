import { jsonrepair } from 'jsonrepair'
import { parseJson } from '../domain/json'

/** Mending takes longer with each bracket: of text made to hold it up, this much costs a phone a second or two. */
const LONGEST_MENDED = 50_000

/**
 * Reads JSON as people, their sites and small language models write it: with comments, commas before a bracket, single
 * quotes, and line breaks within a text. Null when it isn't JSON.
 */
export function readBrokenJson(text: string): unknown {
  const value = parseJson(text, undefined)
  if (value !== undefined) return value
  if (text.length > LONGEST_MENDED || !/^[^\p{L}\p{N}]*[{[]/u.test(text)) return null
  try {
    return JSON.parse(jsonrepair(text))
  } catch {
    return null
  }
}
