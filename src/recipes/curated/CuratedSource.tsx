import { type ComponentProps, useEffect, useState } from 'react'
import { CuratedLoading, CuratedUnreadable } from './CuratedStates'

type View = typeof import('./CuratedView').CuratedView

/** The bundler's own: has a module's file fetched, not run. Only browsers get one apart from the rest of the app. */
declare function __prefetchImport(module: string): void

/** A browser that loses its network is to have the booklets by then. */
export function useBookletsWithinReach(isStarted: boolean): void {
  useEffect(() => {
    if (!isStarted) return
    const waiting = requestIdleCallback(() => __prefetchImport('./CuratedView'))
    return () => cancelIdleCallback(waiting)
  }, [isStarted])
}

/** The booklets. Their recipes are loaded when they first show, so that the app starts as quickly without them. */
export function CuratedSource(props: ComponentProps<View>) {
  const [loaded, setLoaded] = useState<{ View?: View; hasFailed?: boolean }>({})
  const { View, hasFailed } = loaded

  useEffect(() => {
    if (View || hasFailed) return
    import('./CuratedView').then(
      ({ CuratedView }) => setLoaded({ View: CuratedView }),
      () => setLoaded({ hasFailed: true }),
    )
  }, [View, hasFailed])

  if (View) return <View {...props} />
  return hasFailed ? <CuratedUnreadable onRetry={() => setLoaded({})} /> : <CuratedLoading />
}
