import { useId, useLayoutEffect } from 'react'
import { clock } from '../platform/clock'
import { yieldToUiThread } from '../platform/pauses'

const PATIENCE_MS = 8000
const LOOK_EVERY_MS = 50

/** What on the screen still lacks its photos. */
const loading = new Set<string>()

/**
 * What shows photos says so here: a picture of the screen waits until the function that this returns is called, or
 * until the address is another one or gone.
 */
export function useAwaitedPhoto(address: string | null | undefined): () => void {
  const id = useId()
  useLayoutEffect(() => {
    if (!address) return
    loading.add(id)
    return () => void loading.delete(id)
  }, [id, address])
  return () => void loading.delete(id)
}

/** Waits until all photos are drawn, though not for ever: what hasn't come by then stays out. */
export async function whenPhotosShown(): Promise<void> {
  const end = clock.now() + PATIENCE_MS
  while (loading.size > 0 && clock.now() < end) await yieldToUiThread(LOOK_EVERY_MS)
}
