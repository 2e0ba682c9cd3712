import {
  type GestureEventsHandlersHookType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from '@gorhom/bottom-sheet'
import { useCallback } from 'react'
import { scheduleOnRN } from 'react-native-worklets'

/** A held sheet gives way this little when a finger has moved by some 80 points. */
const PULLED = 20

/** The drags of a sheet. One that is held resists them and comes back; `onPulled` learns that somebody tried. */
export function createSheetDrags(onPulled: () => void): GestureEventsHandlersHookType {
  return function useSheetDrags() {
    const { enablePanDownToClose, animatedPosition, animatedDetentsState } = useBottomSheetInternal()
    const { handleOnEnd, ...handlers } = useGestureEventsHandlersDefault()
    const endDrag = useCallback<typeof handleOnEnd>(
      (source, event) => {
        'worklet'
        const place = animatedDetentsState.get().highestDetentPosition ?? 0
        const isPulled = !enablePanDownToClose && animatedPosition.get() - place > PULLED
        handleOnEnd(source, event)
        if (isPulled) scheduleOnRN(onPulled)
      },
      [handleOnEnd, enablePanDownToClose, animatedPosition, animatedDetentsState],
    )
    return { ...handlers, handleOnEnd: endDrag }
  }
}
