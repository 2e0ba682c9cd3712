import { Buffer } from 'node:buffer'
import { performance } from 'node:perf_hooks'
import * as node from 'node:timers'
import type { Engine, Host } from './host'

export const now = () => performance.now()

type Guard = <Args extends unknown[]>(work: (...args: Args) => void) => (...args: Args) => void

/** For what is called by the phone and by nobody in the app: its errors are the test's, and a closed app is silent. */
export const guardWith =
  ({ fail, closed }: Host): Guard =>
  work =>
  (...args) => {
    if (closed.aborted) return
    try {
      work(...args)
    } catch (error) {
      fail(error)
    }
  }

/** Makes this engine the phone's: what React Native adds to it is there, what Hermes lacks is not. */
export function installEngine(host: Host): void {
  const { fail } = host
  const guard = guardWith(host)
  const timer =
    (start: typeof node.setTimeout | typeof node.setInterval) =>
    (work: () => void, delay = 0, ...args: []) =>
      Number(start(guard(work), delay, ...args).unref())
  const setTimeout = timer(node.setTimeout)
  Object.assign(globalThis, {
    RN$Bridgeless: true,
    HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
    nativeLoggingHook(message: string, level: number) {
      if (level >= ERROR) fail(message)
      else if (level === WARNING) host.warn(message)
    },
    setTimeout,
    setInterval: timer(node.setInterval),
    clearTimeout: node.clearTimeout,
    clearInterval: node.clearInterval,
    requestAnimationFrame: (work: (time: number) => void) => setTimeout(() => work(now()), 16),
    cancelAnimationFrame: node.clearTimeout,
    TextEncoder: class {
      encode = (text: string) => Uint8Array.from(Buffer.from(text))
    },
  })
  for (const [owner, ...names] of MISSING) for (const name of names) delete (owner as Engine)[name]
}

const WARNING = 2
const ERROR = 3

const MISSING: [owner: object, ...names: string[]][] = [
  [globalThis, 'WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry', 'Iterator'],
  [Intl, 'Segmenter', 'ListFormat', 'PluralRules', 'RelativeTimeFormat', 'DisplayNames', 'Locale'],
  [Array.prototype, 'toSorted'],
  [Array, 'fromAsync'],
  [Object, 'groupBy'],
  [Map, 'groupBy'],
]
