import { guardWith, now } from './engine'
import type { Host } from './host'
import { INSETS, places, SCREEN, WHOLE } from './views'
import { installWorklets } from './worklets'

const constants = (values: object) => ({ getConstants: () => values })

/**
 * The native modules of React Native and of packages that aren't Expo's. What isn't answered here is done in silence;
 * a module that isn't here is missing, as those for other systems are on Android.
 */
const modulesOn = (host: Host): Record<string, object> => ({
  // They answer.
  AppState: { ...constants({ initialAppState: 'active' }), getCurrentAppState() {} },
  Appearance: { getColorScheme: () => 'light' },
  BlobModule: constants({}),
  DeviceInfo: constants({
    Dimensions: { windowPhysicalPixels: WINDOW, screenPhysicalPixels: WINDOW },
  }),
  ExceptionsManager: { reportException: ({ message }: Error) => host.fail(message) },
  I18nManager: constants({ isRTL: false }),
  IntentAndroid: { getInitialURL: async () => null },
  KeyboardController: constants({}),
  NativeDOMCxx: { linkRootNode: () => ({}), ...places },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (work: (deadline: object) => void) =>
      setTimeout(() => work({ timeRemaining: () => 50 })),
  },
  NativeMicrotasksCxx: {
    queueMicrotask: (work: () => void) => void Promise.resolve().then(guardWith(host)(work)),
  },
  NativePerformanceCxx: { now },
  PlatformConstants: constants({ Version: 35, reactNativeVersion: { major: 0, minor: 0, patch: 0 } }),
  RNCSafeAreaContext: constants({ initialWindowMetrics: { insets: INSETS, frame: WHOLE } }),
  RNGestureHandlerModule: { install: () => true },
  SourceCode: constants({ scriptURL: 'file:///app.bundle' }),
  StatusBarManager: constants({ HEIGHT: INSETS.top }),
  WorkletsModule: { installTurboModule: () => installWorklets(host) },
  // They only have to be there.
  ImageLoader: {},
  NativeAnimatedModule: {},
  NativeReactNativeFeatureFlagsCxx: {},
  RNCWebViewModule: {},
  SoundManager: {},
})

const WINDOW = { ...SCREEN, scale: 1, fontScale: 1, densityDpi: 160 }

export function findReactNativeModules(host: Host): (name: string) => object | undefined {
  const modules = modulesOn(host)
  return name => modules[name] && silentBeyond(modules[name])
}

/** An object with these functions; all others do nothing. */
export const silentBeyond = (answers: object) =>
  new Proxy<Record<string | symbol, unknown>>(
    { ...answers },
    // Whoever awaits it isn't to take it for a promise.
    { get: (known, name) => known[name] ?? (name === 'then' ? undefined : () => {}) },
  )
