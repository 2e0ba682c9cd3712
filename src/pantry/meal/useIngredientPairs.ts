import { useEffect, useRef, useState } from 'react'
import type { PantryAiPair } from '../../domain/pantryMealRecords'
import { findPantryAiPairs } from './ingredientPairs'

interface Pairing {
  /** What the pairs were asked for. */
  inputs: string
  status: 'loading' | 'done' | 'error'
  pairs: PantryAiPair[]
  failure?: unknown
}

/** The model's pairs, for as long as the inputs are the ones that it was asked about. */
export function useIngredientPairs(inputs: string, isOffered: boolean) {
  const [pairing, setPairing] = useState<Pairing>()
  const running = useRef<AbortController>(undefined)
  const current = isOffered && pairing?.inputs === inputs ? pairing : undefined

  useEffect(() => {
    if (!isOffered) return
    return () => {
      if (!running.current) return
      running.current.abort()
      running.current = undefined
      // The inputs may come back, and nobody would end this wait.
      setPairing(undefined)
    }
  }, [isOffered, inputs])

  async function find(owned: string[], required: string[]) {
    if (running.current) return
    const request = new AbortController()
    running.current = request
    setPairing({ inputs, status: 'loading', pairs: [] })
    const result = await findPantryAiPairs(owned, required, request.signal).then(
      pairs => ({ status: 'done' as const, pairs }),
      failure => ({ status: 'error' as const, pairs: [], failure }),
    )
    if (request.signal.aborted) return
    running.current = undefined
    setPairing({ inputs, ...result })
  }

  return { status: current?.status, pairs: current?.pairs ?? [], failure: current?.failure, find }
}
