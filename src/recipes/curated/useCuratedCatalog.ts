import { useEffect, useState } from 'react'
import {
  fetchCuratedRecipeCatalog,
  getBundledCatalog,
  getCachedCuratedRecipeCatalog,
  isBundledCatalog,
} from '../../curated/catalog/curatedCatalog'
import type { CuratedRecipeCatalog } from '../../curated/catalog/records'
import { orderCuratedPacks } from '../../curated/order/curatedOrder'

/** The booklets in their order. Those on the phone never wait for the others. */
export function useCuratedCatalog() {
  const [catalog, setCatalog] = useState<CuratedRecipeCatalog>()
  const [isLoading, setIsLoading] = useState(true)

  async function loadCuratedCatalog() {
    setIsLoading(true)
    setCatalog((await getCachedCuratedRecipeCatalog()) ?? getBundledCatalog())
    setCatalog(await fetchCuratedRecipeCatalog())
    setIsLoading(false)
  }
  useEffect(() => void loadCuratedCatalog(), [])

  return {
    packs: catalog && orderCuratedPacks(catalog.packs),
    /** The server didn't tell of its booklets. */
    isIncomplete: !isLoading && catalog !== undefined && isBundledCatalog(catalog),
    isLoading,
    loadCuratedCatalog,
  }
}
