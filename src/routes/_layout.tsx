export { RootLayout as default } from '../shell/RootLayout'

/** The tabs lie under a screen that was opened by its address, so that there is a way back from it. */
export const unstable_settings = { anchor: '(tabs)' }
