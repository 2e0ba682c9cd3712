import type { Contact } from './tilePhysics'
import type { Tilt } from './tilt'

export type TapStyle = 'light' | 'medium' | 'heavy'

const MOST_POOLED = 18
const DRAINED_PER_TICK = 0.8
const KEPT_AFTER_TAP = 0.38
const MEDIUM = 8.6
const HEAVY = 14.2
const BETWEEN_TAPS_MS = 120

/** Gathers the contacts of the ticks until they are worth a tap. Tiles that only lean on something aren't. */
export function createContactPool() {
  let remembered = new Map<string, number>()
  let pool = 0

  function getFreshEnergy(energy: number, before: number) {
    if (before < 0.12) return energy
    return energy > 1.58 * before && energy > 2.016 ? (energy - 1.58 * before) * 0.74 : 0
  }

  return {
    /** Takes in all contacts of one tick; each key comes once. */
    feel(contacts: Contact[], tilt: Tilt): TapStyle | undefined {
      const now = new Map<string, number>()
      let fresh = 0
      for (const { key, energy } of contacts) {
        const before = remembered.get(key) ?? 0
        fresh += getFreshEnergy(energy, before)
        now.set(key, (before + energy) / 2)
      }
      remembered = now
      pool = Math.min(MOST_POOLED, Math.max(0, pool - DRAINED_PER_TICK) + fresh)

      const isLevel = Math.abs(tilt.x) + Math.abs(tilt.y) < 0.12
      if (pool < (isLevel ? 8.6 : 4.8)) return
      const style = pool >= HEAVY ? 'heavy' : pool >= MEDIUM ? 'medium' : 'light'
      pool *= KEPT_AFTER_TAP
      return style
    },
  }
}

/** Plays taps, but none that follows too fast on the one before. */
export function createTapPlayer(play: (style: TapStyle) => Promise<void>) {
  let playedAt = Number.NEGATIVE_INFINITY
  return (style: TapStyle, now: number) => {
    if (now - playedAt < BETWEEN_TAPS_MS) return
    playedAt = now
    // A phone without a motor is no error.
    play(style).catch(() => {})
  }
}
