import type { Vector } from '../../platform/motion'

/** From here on a movement is strong, in m/s². */
const STRONG = 2.45
/** The cosine of the angle from which on a movement goes back where the last one came from. */
const BACK = -0.52
const SHORTEST_MS = 120
const LONGEST_MS = 640
const STROKES = 3
const BETWEEN_SHAKES_MS = 1300

const finite = (part: number) => (Number.isFinite(part) ? part : 0)

/** A shake is a hand that goes back and forth: strong strokes, each against the one before, none too late. */
export function createShakeDetector() {
  let last: { at: number; direction: Vector; strokes: number } | null = null
  let shakenAt = Number.NEGATIVE_INFINITY
  let mutedUntil = Number.NEGATIVE_INFINITY

  return {
    /** Takes what the phone feels, without gravity, at a time in milliseconds. True when that makes a shake. */
    feel(movement: Vector, now: number): boolean {
      if (now < mutedUntil) return false
      const [x, y, z] = [finite(movement.x), finite(movement.y), finite(movement.z)]
      const strength = Math.hypot(x, y, z)
      if (last && now - last.at > LONGEST_MS) last = null
      if (strength < STRONG) return false
      const direction = { x: x / strength, y: y / strength, z: z / strength }
      if (!last) {
        last = { at: now, direction, strokes: 1 }
        return false
      }
      if (now - last.at < SHORTEST_MS) return false
      const cosine =
        last.direction.x * direction.x + last.direction.y * direction.y + last.direction.z * direction.z
      if (cosine <= BACK) last = { at: now, direction, strokes: last.strokes + 1 }
      if (last.strokes < STROKES || now - shakenAt < BETWEEN_SHAKES_MS) return false
      shakenAt = now
      last = null
      return true
    },
    forget() {
      last = null
    },
    /** The hand may still be shaking when what the shake opened is closed. */
    ignoreUntil(time: number) {
      last = null
      mutedUntil = time
    },
  }
}
