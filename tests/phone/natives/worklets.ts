// What react-native-worklets and Reanimated have beside the app. Worklets run in an engine of their own, the phone's UI
// thread; what they use of the app is copied there: a function that is no worklet can't be called, as on a phone.
import { guardWith, now } from './engine'
import type { Engine, Host } from './host'
import { silentBeyond } from './reactNative'

/** Gives an engine a copy of its own of what was handed over. */
type CopyTo = (engine: Engine) => unknown

/** What the app holds in place of a value that was handed over. */
type Handle = object

type Worklet = (...args: unknown[]) => unknown

const copies = new WeakMap<object, CopyTo>()

const copyOf = (handle: Handle | undefined, engine: Engine) => handle && copies.get(handle)?.(engine)

function hold(holder: Engine, copyTo: CopyTo): Handle {
  const handle = new holder.Object() as Handle
  copies.set(Object.assign(handle, { __serializableRef: true }), copyTo)
  return handle
}

/** An engine gets the same copy each time. */
function once(copyTo: CopyTo): CopyTo {
  const made = new Map<Engine, unknown>()
  return engine => {
    if (!made.has(engine)) made.set(engine, copyTo(engine))
    return made.get(engine)
  }
}

const copyObject =
  (handles: Record<string, Handle>): CopyTo =>
  engine => {
    const copy = new engine.Object() as Record<string, unknown>
    for (const [name, handle] of Object.entries(handles)) copy[name] = copyOf(handle, engine)
    return copy
  }

const copyList =
  (handles: Iterable<Handle>) =>
  (engine: Engine): unknown[] =>
    engine.Array.from(handles, handle => copyOf(handle, engine))

const copyWorklet = (parts: Record<string, Handle>): CopyTo =>
  once(engine => engine.__valueUnpacker(copyObject(parts)(engine)))

export function installWorklets(host: Host): void {
  const app = globalThis as Engine
  const ui = host.newEngine()
  const guard = guardWith(host)
  const later = (work: () => void, delay?: number) =>
    void setTimeout(
      guard(() => {
        work()
        ui.__callMicrotasks?.()
      }),
      delay,
    )
  const runOnUi = (worklet: Handle) => (copyOf(worklet, ui) as Worklet)()

  /** What the packages call in one of the two engines. */
  function proxyIn(here: Engine) {
    const keep = (copyTo: CopyTo) => hold(here, copyTo)
    const keepValue = (value: unknown) => keep(() => value)
    return {
      loadUnpackers(...texts: string[]) {
        for (let place = 0; place < texts.length; place += 3) ui.eval(`(${texts[place]}\n)`)()
      },
      createSerializableString: keepValue,
      createSerializableNumber: keepValue,
      createSerializableBoolean: keepValue,
      createSerializableUndefined: keepValue,
      createSerializableNull: () => keepValue(null),
      createSerializableObject: (parts: Record<string, Handle>) => keep(copyObject(parts)),
      createSerializableArray: (items: Handle[]) => keep(copyList(items)),
      createSerializableSet: (items: Handle[]) => keep(engine => new engine.Set(copyList(items)(engine))),
      createSerializableRegExp: (pattern: string, flags: string) =>
        keep(engine => new engine.RegExp(pattern, flags)),
      createSerializableInitializer: (parts: Record<string, Handle>) => keep(copyWorklet(parts)),
      createSerializableWorklet: (parts: Record<string, Handle>) => keep(copyWorklet(parts)),
      createSerializableLEGACY: (parts: Record<string, Handle>) =>
        keep(parts.__workletHash ? copyWorklet(parts) : copyObject(parts)),
      createSerializableNonWorkletFunction(work: unknown, name: string) {
        const copyTo: CopyTo = engine => {
          if (engine === here) return work
          const remote = engine.__remoteFunctionUnpacker(name)
          copies.set(remote, copyTo)
          return remote
        }
        return keep(copyTo)
      },
      createShareable(hostId: number, initial: Handle, _: unknown, onHost: Handle, onGuest: Handle) {
        const original = once(() => ui.__shareableHostUnpacker(copyOf(initial, ui), copyOf(onHost, ui)))
        const copyTo: CopyTo = engine =>
          engine === ui
            ? original(ui)
            : engine.__shareableGuestUnpacker(hostId, hold(engine, copyTo), copyOf(onGuest, engine))
        return keep(copyTo)
      },
      scheduleOnRN: (work: Handle, args: Handle) =>
        later(() => (copyOf(work, app) as Worklet)(...((copyOf(args, app) as unknown[]) ?? []))),
      scheduleOnUI: (worklets: Handle) =>
        later(() => {
          for (const worklet of copyOf(worklets, ui) as Worklet[]) worklet()
        }),
      runOnUISync: (worklet: Handle) => copyOf(runOnUi(worklet) as Handle, here),
      runOnRuntimeSyncWithId: (_: number, worklet: Handle) => copyOf(runOnUi(worklet) as Handle, here),
      setDynamicFeatureFlag() {},
      getUIRuntimeHolder: () => ({}),
    }
  }

  const proxy = proxyIn(ui)
  Object.assign(ui, {
    global: ui,
    __RUNTIME_KIND: 2,
    __workletsModuleProxy: proxy,
    __nativeRequestAnimationFrame: (work: (time: number) => void) => later(() => work(now()), 16),
    _getAnimationTimestamp: now,
    _maybeFlushUIUpdatesQueue() {},
    _updateProps() {},
    _createSerializableArray: proxy.createSerializableArray,
    _createSerializableBoolean: proxy.createSerializableBoolean,
    _createSerializableNull: proxy.createSerializableNull,
    _createSerializableNumber: proxy.createSerializableNumber,
    _createSerializableString: proxy.createSerializableString,
    _createSerializableUndefined: proxy.createSerializableUndefined,
  })
  app.__workletsModuleProxy = proxyIn(app)
  // The rest has no answer that matters, but some of it is counted with.
  app.__reanimatedModuleProxy = silentBeyond({
    getStaticFeatureFlag: () => false,
    getSettledUpdates: () => [],
  })
}
