import { clock } from '../../platform/clock'

/** A ticked row stays in its place this long, so that the user sees the tick. */
const TICK_SHOWS_MS = 450

/**
 * Rows that were ticked a moment ago and aren't stored as bought yet. `show` gets them after each change.
 * A row that can't be stored loses its tick again.
 */
export function createCompletions(
  storeAsBought: (id: number) => Promise<void>,
  show: (ids: ReadonlySet<number>) => void,
) {
  const ticked = new Set<number>()
  const waiting = new Map<number, () => void>()

  async function store(id: number) {
    waiting.delete(id)
    try {
      await storeAsBought(id)
    } catch (error) {
      console.error('Shopping row not stored as bought:', error)
    }
    ticked.delete(id)
    show(new Set(ticked))
  }

  return {
    complete(id: number): void {
      if (ticked.has(id)) return
      ticked.add(id)
      show(new Set(ticked))
      waiting.set(
        id,
        clock.after(TICK_SHOWS_MS, () => void store(id)),
      )
    },
    /** For when nobody can wait any longer: the list or the whole app is being left. */
    storeAll(): void {
      for (const [id, callOff] of [...waiting]) {
        callOff()
        void store(id)
      }
    },
  }
}
