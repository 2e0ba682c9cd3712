import type { TestPhone } from '../../../src/platform/testPhone.node'

/** What a test gives to the phone's side of an app. */
export interface Host {
  /** Holds the databases, the files and what the user picks. */
  phone: TestPhone
  /** Expo's modules that the app is built with. */
  expoModules: ExpoModule[]
  /** Another script engine, with nothing but the language in it. */
  newEngine(): Engine
  /** Hears of what people would notice as a fault, or find in the phone's log. */
  fail(error: unknown): void
  /** Hears of what the app has coped with. */
  warn(message: string): void
  /** The app is closed: from now on nothing in it goes on. */
  closed: AbortSignal
}

/** By its native source. */
export interface ExpoModule {
  name: string
  functions: { name: string; isAsync: boolean }[]
  classes: string[]
}

/** The globals of a script engine. */
// biome-ignore lint/suspicious/noExplicitAny: the packages put functions of their own there
export type Engine = typeof globalThis & Record<string, any>
