import { clock } from '../../platform/clock'

/** Ends a request when it takes too long, or when the caller's own signal does. */
export function withinTime(ms: number, signal?: AbortSignal): AbortSignal {
  const limit = new AbortController()
  clock.after(ms, () => limit.abort())
  return signal ? AbortSignal.any([signal, limit.signal]) : limit.signal
}
