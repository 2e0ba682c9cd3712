// The phone's side of the app, as far as its screens need it. These files run in the app's own script engine, before
// the app does. The network is away.
import { installEngine } from './engine'
import { expoGlobal } from './expo'
import type { Host } from './host'
import { findReactNativeModules } from './reactNative'
import { isAtRest, schedulerOn } from './scheduler'
import { shownPictures, shownText, touch, write } from './user'
import { viewManager } from './views'

/** Does something in the app, such as starting it or telling it what has happened. */
type Call = (method: string, ...args: unknown[]) => void

export function startPhone(host: Host) {
  const calls: Record<string, Call> = {}
  installEngine(host)
  const findModule = findReactNativeModules(host)
  Object.assign(globalThis, {
    nativeFabricUIManager: viewManager,
    nativeModuleProxy: findModule,
    nativeRuntimeScheduler: schedulerOn(host),
    __turboModuleProxy: findModule,
    expo: expoGlobal(host),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$registerCallableModule(name: string, find: () => Record<string, (...args: unknown[]) => void>) {
      calls[name] = (method, ...args) => find()[method]?.(...args)
    },
  })
  return { calls, isAtRest, shownText, shownPictures, touch, write }
}
