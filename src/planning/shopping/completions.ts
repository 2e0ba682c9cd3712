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
  const waiting = new Map<number, { callOff: () => void; store: () => void }>()

  return {
    complete(id: number, onFailure: (error: unknown) => void): void {
      if (ticked.has(id)) return
      ticked.add(id)
      show(new Set(ticked))
      async function store() {
        waiting.delete(id)
        await storeAsBought(id).catch(onFailure)
        ticked.delete(id)
        show(new Set(ticked))
      }
      waiting.set(id, { store, callOff: clock.after(TICK_SHOWS_MS, () => void store()) })
    },
    /** For when nobody can wait any longer: the list or the whole app is being left. */
    storeAll(): void {
      for (const { callOff, store } of [...waiting.values()]) {
        callOff()
        store()
      }
    },
  }
}
