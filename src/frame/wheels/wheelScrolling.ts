import type { ScrollViewProps, ViewProps } from 'react-native'
import { WHEEL_ROW_HEIGHT, type WheelColumnTurns } from './wheelRows'

export interface WheelScrolling {
  column: ViewProps
  rows: ScrollViewProps
  row?: ViewProps['style']
}

/** How a column snaps to its rows and learns of the user's turns. */
export function createWheelScrolling(turns: WheelColumnTurns): WheelScrolling {
  return {
    column: {},
    rows: {
      snapToInterval: WHEEL_ROW_HEIGHT,
      snapToAlignment: 'start',
      decelerationRate: 'fast',
      onScrollBeginDrag: turns.grabbed,
      onScrollEndDrag: event => turns.released(event.nativeEvent.contentOffset.y),
      onMomentumScrollEnd: event => turns.cameToRest(event.nativeEvent.contentOffset.y),
    },
  }
}
