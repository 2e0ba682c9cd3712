/*
 * Breaks each move of DATA_MOVES at one step after another and checks that the data is then as
 * before the move or as after it. A first unbroken run gives those two states, and each kind of
 * breakage starts again from the remembered phone. One back end serves all cases.
 */
import { isDeepStrictEqual } from 'node:util'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../backend/runningBackEnd'
import { breakNextStep, rememberPhone, startApp } from '../platform/breakablePhone'
import { takeNewPhone } from '../platform/testPhone.node'
import { DATA_MOVES } from './testMoves'

// Each start of the app would load all its texts anew, and nobody reads them here.
vi.mock('../frame/currentTexts', () => ({ currentTexts: () => String, tellInCurrentLanguage: () => {} }))

let backEnd: RunningBackEnd
beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

test.each(Object.entries(DATA_MOVES))(
  '%s happens wholly or not at all, whichever step breaks, and the next try gets further',
  async (name, { sends }) => {
    /** In the app as it runs now. */
    const inApp = async (part: 'prepare' | 'takeBack' | 'move' | 'read') =>
      (await import('./testMoves')).DATA_MOVES[name]?.[part]?.()
    async function begin() {
      await putBack()
      await inApp('takeBack')
      await inApp('read')
    }
    takeNewPhone()
    await startApp()
    await backEnd.signIn(`${name.replaceAll(' ', '-')}@example.com`)
    await inApp('prepare')
    const putBack = await rememberPhone()
    const before = await inApp('read')
    await inApp('move')
    const after = await inApp('read')
    // A move that changes nothing would make the later comparisons worthless, so it fails here.
    expect(after).not.toEqual(before)

    for (const breakage of ['fails', sends ? 'dies' : 'dies at a write'] as const) {
      const tried = new Set<string>()
      let step: string | undefined
      await begin()
      do {
        let isDone = false
        step = await breakNextStep(breakage, tried, async () => {
          await inApp('move')
          isDone = true
        })
        const found = await inApp('read')
        const isNew = isDeepStrictEqual(found, after)
        // What has failed has changed nothing, unless the cloud has it and only couldn't say so.
        const mayBeNew = isDone || sends || breakage !== 'fails'
        // A finished move must show the new state, an unfinished one the old, except where
        // mayBeNew lets the new one through.
        if (!isNew || !mayBeNew) expect(found, `${breakage} at ${step}`).toEqual(isDone ? after : before)
        // While the old state stands, the next try goes on from the phone as it is; a completed
        // move needs a fresh start.
        if (isNew) await begin()
      } while (step)
      // Without this, a loop that hardly broke a step would pass.
      expect(tried.size).toBeGreaterThan(10)
    }
  },
  120_000,
)
