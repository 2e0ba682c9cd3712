import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { reportAction } from '../../backend/usageEvents'
import { isSheetOpen } from '../../frame/controls/sheetsOpen'
import { haptics } from '../../frame/haptics'
import { subscribeMovement, type Vector } from '../../platform/motion'
import { createShakeDetector } from './shakeDetector'

/** A hand goes on shaking for a while after it has closed the review. */
const HAND_RESTS_MS = 1500

/** The review of the month shown (YYYY-MM): a button opens it, and so does shaking the phone. */
export function useMonthReview(month: string) {
  const isFocused = useIsFocused()
  const [detector] = useState(createShakeDetector)
  const [isOpen, setIsOpen] = useState(false)
  const [shuffles, setShuffles] = useState(0)

  function open(source: 'button' | 'shake') {
    haptics.light()
    if (isOpen) return setShuffles(shuffles + 1)
    reportAction('record_monthly_food_orbit_open', {
      route: '/(tabs)/record',
      params: { source, month },
    })
    setIsOpen(true)
  }

  const feel = useEffectEvent((movement: Vector) => {
    // Whoever walks about with a half-written record in hand goes on with it.
    if (!isOpen && !isSheetOpen() && detector.feel(movement, Date.now())) open('shake')
  })
  useEffect(() => {
    if (!isFocused) return
    const stop = subscribeMovement(80, feel)
    return () => {
      stop()
      detector.forget()
    }
  }, [isFocused, detector])

  return {
    isOpen,
    /** Goes up when the review is asked for while it is open. */
    shuffles,
    open: () => open('button'),
    close() {
      detector.ignoreUntil(Date.now() + HAND_RESTS_MS)
      setIsOpen(false)
    },
  }
}
