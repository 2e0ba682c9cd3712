import { useRef, useState } from 'react'

/**
 * Guards work that a second touch must not start again: a save, a camera, a request. While one piece of work is
 * under way, `run` refuses others and gives undefined.
 */
export function useOneAtATime(onBusyChange?: (isBusy: boolean) => void) {
  const [isBusy, setIsBusy] = useState(false)
  // Known at once, so that a second touch before the next drawing is refused.
  const isUnderWay = useRef(false)

  function mark(busy: boolean) {
    isUnderWay.current = busy
    setIsBusy(busy)
    onBusyChange?.(busy)
  }

  async function run<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
    if (isUnderWay.current) return
    mark(true)
    return work().finally(() => mark(false))
  }

  return {
    run,
    /** For what is drawn. */
    isBusy,
    /** For touches: already true where `isBusy` only follows with the next drawing. */
    isRunning: () => isUnderWay.current,
  }
}
