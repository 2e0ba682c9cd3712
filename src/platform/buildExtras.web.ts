import Constants from 'expo-constants'

declare global {
  /** Values that a page brings itself, as the journeys do; they go before the built-in ones. */
  var pageExtras: Record<string, unknown> | undefined
}

export const buildExtras = (): Record<string, unknown> => ({
  ...Constants.expoConfig?.extra,
  ...globalThis.pageExtras,
})
