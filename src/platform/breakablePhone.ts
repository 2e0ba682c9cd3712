import { cp, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { vi } from 'vitest'
import type { Database } from './database'
import * as testPhone from './testPhone.node'

// The test phone, able to break at any step. A step is whatever changes something: a write to the database, to a file
// or to key-value storage, and each request, once on its way out and once more when its answer comes back.
//
// Every start of the app loads its modules anew. So what a test calls here, it gets by `await import(…)`, each time.

/**
 * "fails": the step is refused, and the app hears of it. "dies": the app is dead before it gets there. Where requests
 * change nothing, it is enough that it dies at each write.
 */
export type Breakage = 'fails' | 'dies' | 'dies at a write'

/** One run of the app, from its start to its death. */
interface Life {
  takeStep(step: string): Promise<void>
  databases: Database[]
}

const { phone } = testPhone
const unbroken = async () => {}
const isRequest = (step: string) => /^(the answer to )?[A-Z]+ \//.test(step)
/** The same whenever the app does the same: without the names that it makes up. */
const nameStep = (call: string, subject: string) =>
  `${call} ${subject.replace(/^(file:.*\/).+/, '$1').replace(/[0-9a-f]{8}-[0-9a-f-]{27}/g, '…')}`
const send = globalThis.fetch
let life: Life = { takeStep: unbroken, databases: [] }

vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
  const { takeStep } = life
  const name = nameStep(request[1]?.method ?? 'GET', new URL(String(request[0])).pathname)
  await takeStep(name)
  const answer = await send(...request)
  await takeStep(`the answer to ${name}`)
  return answer
})

/** Starts the app, on the phone as it was left by the last one, which is dead then. */
export async function startApp(): Promise<void> {
  // What it had not committed is undone, as by the system's end of a process.
  for (const database of life.databases) await database.exec('ROLLBACK').catch(() => {})
  phone.activeListeners.clear()
  const born: Life = { takeStep: unbroken, databases: [] }
  life = born

  /** The module or object, whose calls of these names are steps. */
  function withSteps<Calls extends object>(calls: Calls, ...names: (keyof Calls)[]): Calls {
    const steps = names.map(name => {
      const call = calls[name] as (...args: unknown[]) => unknown
      const step = async (...args: unknown[]) => {
        await born.takeStep(nameStep(String(name), String(args[0])))
        return call(...args)
      }
      return [name, step]
    })
    return { ...calls, ...Object.fromEntries(steps) }
  }

  vi.resetModules()
  vi.doMock('./testPhone.node', () => testPhone)
  // Nobody waits for a second try.
  vi.doMock('./clock', () => ({
    clock: {
      now: Date.now,
      after(_: number, call: () => void) {
        const timer = globalThis.setTimeout(call)
        return () => clearTimeout(timer)
      },
      limit: AbortSignal.timeout,
    },
  }))
  vi.doMock('./storage', async () => {
    const { storage } = await vi.importActual<typeof import('./storage')>('./storage')
    return { storage: withSteps(storage, 'setItem', 'removeItem', 'removeItems') }
  })
  vi.doMock('./files', async () =>
    withSteps(
      await vi.importActual<typeof import('./files')>('./files'),
      'makeDirectory',
      'copyFile',
      'moveFile',
      'deleteFile',
      'writeInPieces',
      'writeText',
      'writeBase64',
    ),
  )
  vi.doMock('./database', async () => {
    const { openDatabase } = await vi.importActual<typeof import('./database')>('./database')
    return {
      async openDatabase(name: string) {
        const database = await openDatabase(name)
        born.databases.push(database)
        return withSteps(database, 'exec', 'run')
      },
    }
  })
}

/** Remembers the phone as it is now; the answer puts it back, with the app started anew. */
export async function rememberPhone(): Promise<() => Promise<void>> {
  const { folder } = phone
  const [values, secrets] = [new Map(phone.values), new Map(phone.secrets)]
  async function copyFolders(from: string, to: string) {
    for (const name of ['databases', 'documents', 'cache']) {
      await rm(join(to, name), { recursive: true, force: true })
      await cp(join(from, name), join(to, name), { recursive: true, preserveTimestamps: true })
    }
  }
  await copyFolders(folder, join(folder, 'remembered'))
  return async () => {
    await startApp()
    await copyFolders(join(folder, 'remembered'), folder)
    phone.values = new Map(values)
    phone.secrets = new Map(secrets)
  }
}

/**
 * Does the work until the app takes a step that isn't among the tried ones, and breaks it there. Gives that step;
 * nothing when the work got through. A failure for another reason is passed on.
 */
export async function breakNextStep(
  breakage: Breakage,
  tried: Set<string>,
  work: () => Promise<unknown>,
): Promise<string | undefined> {
  const repeats = new Map<string, number>()
  let broken: string | undefined
  let die = () => {}
  const death = new Promise<void>(resolve => {
    die = resolve
  })
  life.takeStep = async name => {
    const count = (repeats.get(name) ?? 0) + 1
    repeats.set(name, count)
    const step = `${name} (${count})`
    if (!broken && !tried.has(step) && !(breakage === 'dies at a write' && isRequest(name))) {
      broken = step
      tried.add(step)
      if (breakage === 'fails') throw new Error(`Broken: ${step}`)
      die()
    }
    if (broken && breakage !== 'fails') await new Promise(() => {})
  }
  const end = work().catch(error => {
    if (!broken) throw error
  })
  await Promise.race([end, death])
  if (broken && breakage !== 'fails') {
    // What the app was just reading comes to nothing, too.
    await setTimeout(5)
    await startApp()
  }
  life.takeStep = unbroken
  return broken
}
