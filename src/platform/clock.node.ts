import { setImmediate } from 'node:timers/promises'
import type { Clock } from './clock'

export type { Clock }

interface Appointment {
  at: number
  call: () => void
  isLimit?: boolean
}

let time = Date.now()
let appointments: Appointment[] = []

/** Stands still until a test moves it. */
export const clock: Clock = {
  now: () => time,
  after(ms, call) {
    const appointment = { at: time + ms, call }
    appointments.push(appointment)
    return () => {
      appointments = appointments.filter(other => other !== appointment)
    }
  },
  limit(ms) {
    const limit = new AbortController()
    appointments.push({ at: time + ms, call: () => limit.abort(), isLimit: true })
    return limit.signal
  },
}

/** Lets so much time pass and calls on the way what was waiting for it. */
export function passTime(ms: number): void {
  const end = time + ms
  while (callNext(appointments.filter(({ at }) => at <= end))) {}
  time = end
}

/**
 * Moves the clock on to the next thing that waits for it, again and again, until the promise settles. Requests
 * under way get the real time they need, whatever their limits.
 */
export async function passTimeUntil<T>(promise: Promise<T>): Promise<T> {
  let settled = false
  const done = () => {
    settled = true
  }
  promise.then(done, done)
  while (!settled) {
    callNext(appointments.filter(({ isLimit }) => !isLimit))
    await setImmediate()
  }
  return promise
}

function callNext(waiting: Appointment[]): boolean {
  const next = waiting.sort((a, b) => a.at - b.at)[0]
  if (!next) return false
  appointments = appointments.filter(other => other !== next)
  time = Math.max(time, next.at)
  next.call()
  return true
}
