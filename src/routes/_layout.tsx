import { BrokenScreen } from '../shell/BrokenScreen'

export { RootLayout as default } from '../shell/RootLayout'

export const unstable_settings = {
  /** The tabs lie under a screen that was opened by its address, so that there is a way back from it. */
  anchor: '(tabs)',
  screenErrorBoundary: BrokenScreen,
}
