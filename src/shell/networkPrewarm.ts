import { storage } from '../platform/storage'

const WARM_UP_DONE = 'networkPrewarmDone'
const WARM_UP_LIMIT_MS = 8000

/** Warms the network up at the first start of an installation, whatever comes of it; never fails. */
export async function runNetworkPrewarmOnce(
  warmUp: (signal: AbortSignal) => Promise<unknown>,
): Promise<void> {
  if ((await storage.getItem(WARM_UP_DONE).catch(() => null)) === '1') return
  const request = new AbortController()
  const limit = setTimeout(() => request.abort(), WARM_UP_LIMIT_MS)
  await warmUp(request.signal).catch(() => {})
  clearTimeout(limit)
  await storage.setItem(WARM_UP_DONE, '1').catch(() => {})
}
