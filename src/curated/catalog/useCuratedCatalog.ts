import { useEffect, useState } from 'react'
import { orderCuratedPacks } from '../order/curatedOrder'
import {
  fetchCuratedRecipeCatalog,
  getBundledCatalog,
  getCachedCuratedRecipeCatalog,
  isBundledCatalog,
} from './curatedCatalog'
import type { CuratedRecipeCatalog } from './records'

/** The booklets in their order. Those on the phone never wait for the others. */
export function useCuratedCatalog() {
  const [catalog, setCatalog] = useState<CuratedRecipeCatalog>()
  const [isLoading, setIsLoading] = useState(true)

  async function loadCuratedCatalog() {
    setIsLoading(true)
    const known = await getCachedCuratedRecipeCatalog()
    setCatalog(known ?? getBundledCatalog())
    if (!known) setCatalog(await fetchCuratedRecipeCatalog())
    setIsLoading(false)
  }
  useEffect(() => void loadCuratedCatalog(), [])

  return {
    packs: catalog && orderCuratedPacks(catalog.packs),
    /** The server hasn't told of its booklets. */
    isIncomplete: catalog !== undefined && isBundledCatalog(catalog),
    isLoading,
    loadCuratedCatalog,
  }
}
