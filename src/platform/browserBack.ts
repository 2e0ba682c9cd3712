/** The phone has no browser around the app: its back key asks the screens by itself. */
export function standBeforeRouter(): void {}

export const holdBrowserBack = (_onBack: () => void) => () => {}
