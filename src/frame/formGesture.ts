/** Where a back swipe may begin on a form, measured from the leading edge: typing and dragging must not close it. */
export const FORM_GESTURE_RESPONSE_DISTANCE = { start: 0, end: 32 }
