/** The phone's own keys need no help. */
export function listenToKeys(): void {}
