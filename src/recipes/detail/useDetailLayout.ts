import { useEffect, useRef, useState } from 'react'
import { storage } from '../../platform/storage'

/** Ingredients and steps one above the other, or side by side under two tabs. */
export type DetailLayout = 'stacked' | 'tabs'

const STORAGE_KEY = 'recipe_detail_layout'

/** How the user wants to read recipes, remembered from run to run. */
export function useDetailLayout(): [DetailLayout, (layout: DetailLayout) => void] {
  const [layout, setLayout] = useState<DetailLayout>('stacked')
  const hasChosen = useRef(false)

  useEffect(() => {
    storage.getItem(STORAGE_KEY).then(
      stored => {
        if (!hasChosen.current && (stored === 'stacked' || stored === 'tabs')) setLayout(stored)
      },
      () => {},
    )
  }, [])

  function choose(next: DetailLayout) {
    hasChosen.current = true
    setLayout(next)
    storage.setItem(STORAGE_KEY, next).catch(() => {})
  }
  return [layout, choose]
}
