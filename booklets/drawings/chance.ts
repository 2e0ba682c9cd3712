import { hashText } from '../../src/domain/textToken'

/** Chance that always falls the same way for the same seed. */
export interface Chance {
  /** From 0 up to 1. */
  (): number
  between(low: number, high: number): number
  /** Around 0, at most `most` to either side. */
  around(most: number): number
  pick<Item>(list: readonly Item[]): Item
}

export function createChance(seed: string): Chance {
  let state = hashText(seed)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return Object.assign(next, {
    between: (low: number, high: number) => low + next() * (high - low),
    around: (most: number) => (next() * 2 - 1) * most,
    pick: <Item>(list: readonly Item[]) => list[Math.floor(next() * list.length)] as Item,
  })
}
