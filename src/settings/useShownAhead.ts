import { startTransition, useOptimistic } from 'react'
import { useMadeOnce } from '../frame/useMadeOnce'
import { takeTurns } from '../platform/takeTurns'

/**
 * Shows each change at once and stores it meanwhile, one after the other: the next touch builds on what is shown,
 * however long storing takes. When it fails, what is stored shows again.
 */
export function useShownAhead<Value extends object>(stored: Value) {
  const [shown, show] = useOptimistic(stored)
  const inTurn = useMadeOnce(takeTurns)

  const showWhile = (value: Value, save: () => Promise<void>) =>
    new Promise<void>((resolve, reject) => {
      startTransition(() => {
        show(value)
        return inTurn(save).then(resolve, reject)
      })
    })

  return [shown, showWhile] as const
}
