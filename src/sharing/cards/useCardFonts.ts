import { Asset } from 'expo-asset'
import { useEffect, useEffectEvent, useState } from 'react'
import { offerFonts, whenDrawable } from '../../platform/fonts'

/**
 * True once cards can be drawn in these fonts, given as the modules of their files by family name. Where one fails, the
 * system's letters stand in for it.
 */
export function useCardFonts(files: Record<string, number>): boolean {
  const [ready, setReady] = useState(false)
  const load = useEffectEvent(async () => {
    offerFonts(
      Object.fromEntries(Object.entries(files).map(([family, file]) => [family, Asset.fromModule(file)])),
    )
    const loaded = await Promise.allSettled(Object.keys(files).map(whenDrawable))
    for (const font of loaded) if (font.status === 'rejected') console.warn('Card font:', font.reason)
    setReady(true)
  })
  useEffect(() => void load(), [])
  return ready
}
