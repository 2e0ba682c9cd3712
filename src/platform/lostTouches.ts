/** A phone tells the end of every touch. */
export function forgetLostTouches(): void {}
