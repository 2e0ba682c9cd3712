// A browser runs nothing of a page that is closed.

export function defineBackgroundTask(_name: string, _work: () => Promise<unknown>): void {}

export const registerBackgroundTask = async (_name: string, _minimumMinutes: number): Promise<boolean> =>
  false
