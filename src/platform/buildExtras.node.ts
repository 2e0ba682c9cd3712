export const buildExtras = (): Record<string, unknown> => ({})
