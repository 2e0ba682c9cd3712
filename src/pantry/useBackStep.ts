import { useEffect, useEffectEvent } from 'react'
import { subscribeBackKey } from '../platform/backKey'

/** While a form shows a second page, the back key returns from that page instead of closing the form. */
export function useBackStep(isOnSecondPage: boolean, goBack: () => void): void {
  const takeStep = useEffectEvent(goBack)
  useEffect(() => {
    if (!isOnSecondPage) return
    return subscribeBackKey(() => {
      takeStep()
      return true
    })
  }, [isOnSecondPage])
}
