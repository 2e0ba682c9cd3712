import { clock } from '../../platform/clock'

/** Ends a request when it takes too long, or when the caller's own signal does. */
export const withinTime = (ms: number, signal?: AbortSignal): AbortSignal =>
  AbortSignal.any(signal ? [clock.limit(ms), signal] : [clock.limit(ms)])
