/** For the end of a drag on something that can be pressed. A phone doesn't take it for a touch. */
export function ignoreClickOfDrag(): void {}
