import type { Vector } from './motion'

export type { Vector }

const STANDARD_GRAVITY = 9.80665

/** A computer sends no such events, or empty ones. */
export function subscribeAcceleration(everyMs: number, listener: (reading: Vector) => void): () => void {
  return subscribeMotion(everyMs, ({ accelerationIncludingGravity }) => {
    const reading = toVector(accelerationIncludingGravity, STANDARD_GRAVITY)
    if (reading) listener(reading)
  })
}

export function subscribeMovement(everyMs: number, listener: (movement: Vector) => void): () => void {
  return subscribeMotion(everyMs, ({ acceleration }) => {
    const movement = toVector(acceleration, 1)
    if (movement) listener(movement)
  })
}

function subscribeMotion(everyMs: number, listener: (event: DeviceMotionEvent) => void): () => void {
  let last = Number.NEGATIVE_INFINITY
  const onMotion = (event: DeviceMotionEvent) => {
    if (event.timeStamp - last < everyMs) return
    last = event.timeStamp
    listener(event)
  }
  window.addEventListener('devicemotion', onMotion)
  return () => window.removeEventListener('devicemotion', onMotion)
}

function toVector(acceleration: DeviceMotionEventAcceleration | null, unit: number): Vector | null {
  const { x, y, z } = acceleration ?? {}
  if (typeof x !== 'number' || typeof y !== 'number' || typeof z !== 'number') return null
  return { x: x / unit, y: y / unit, z: z / unit }
}
