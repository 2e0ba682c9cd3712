import { requestBackEnd } from '../../backend/request'
import { storage } from '../../platform/storage'

// What has been loaded once is kept for good: a new release of the catalog has a new address, and so new keys.

/** What is kept under the key; nothing, and the entry goes, when it can't be read. */
export async function readCachedJson(key: string): Promise<unknown> {
  try {
    const text = await storage.getItem(key)
    return (text && JSON.parse(text)) || undefined
  } catch {
    forgetJson(key)
    return undefined
  }
}

export const writeCachedJson = (key: string, value: unknown): Promise<void> =>
  storage.setItem(key, JSON.stringify(value)).catch(() => {})

export function forgetJson(key: string): void {
  storage.removeItem(key).catch(() => {})
}

export async function fetchJson(address: string, timeLimitMs: number): Promise<unknown> {
  const response = await requestBackEnd(address, { headers: { Accept: 'application/json' }, timeLimitMs })
  if (!response.ok) throw new Error(`Curated recipe request failed: ${response.status}`)
  return response.json()
}
