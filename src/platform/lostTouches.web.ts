// @ts-expect-error: the toolkit's browser side comes without types.
import { terminateResponder } from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem'

/**
 * A browser tells the end of a touch only to what it began on, and that may have gone from the page by then. The toolkit
 * would wait for that finger for good, and notice no long press of a mouse any more. A first finger or a mouse that comes
 * down shows that no touch is left.
 */
export function forgetLostTouches(): void {
  window.addEventListener('pointerdown', ({ isPrimary }) => isPrimary && terminateResponder(), {
    capture: true,
  })
}
