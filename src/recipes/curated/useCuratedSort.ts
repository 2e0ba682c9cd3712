import { useState } from 'react'
import {
  type CuratedRecipeSortMode,
  curatedSortMode,
  writeCuratedRecipeSortMode,
} from '../../data/curatedPreferences'
import { useStoredChoice } from '../../data/storedChoice'

/** The order in which recipes are shown; a shuffled one is drawn anew with each seed. */
export interface CuratedSort {
  mode: CuratedRecipeSortMode
  seed: number
}

/** The mode is remembered from run to run, the seed isn't. */
export function useCuratedSort() {
  const mode = useStoredChoice(curatedSortMode)
  const [seed, setSeed] = useState(createRandomSortSeed)

  /** Choosing the shuffled order again shuffles anew. */
  function choose(mode: CuratedRecipeSortMode) {
    setSeed(createRandomSortSeed())
    writeCuratedRecipeSortMode(mode).catch(() => {})
  }
  return { mode, seed, choose }
}

const createRandomSortSeed = (): number => Math.floor(Math.random() * 2 ** 32)
