import Constants from 'expo-constants'

/** The values under "extra" in the configuration that the app was built with. */
export const buildExtras = (): Record<string, unknown> => Constants.expoConfig?.extra ?? {}
