import { expect, test } from 'vitest'
import { withLocalDataConsistencyLock } from './localDataLock'
import { assertLocalDataReplacementConsent, issueLocalDataReplacementConsent } from './replacementConsent'

test('work runs one at a time in the order of the calls, and a failure stops nobody else', async () => {
  const steps: string[] = []
  const work = (name: string, milliseconds: number) => async () => {
    steps.push(`${name} starts`)
    await new Promise(resolve => setTimeout(resolve, milliseconds))
    steps.push(`${name} ends`)
    if (name === 'a') throw new Error('a failed')
    return name
  }
  const results = await Promise.allSettled([
    withLocalDataConsistencyLock(work('a', 20)),
    withLocalDataConsistencyLock(work('b', 5)),
    withLocalDataConsistencyLock(work('c', 0)),
  ])
  expect(steps).toEqual(['a starts', 'a ends', 'b starts', 'b ends', 'c starts', 'c ends'])
  expect(results.map(result => result.status)).toEqual(['rejected', 'fulfilled', 'fulfilled'])
})

test('only the consent object itself proves that the user agreed, as often as it is shown', () => {
  const consent = issueLocalDataReplacementConsent('cloud_restore')
  for (let check = 0; check < 3; check++) assertLocalDataReplacementConsent(consent)
  for (const forged of [undefined, 'cloud_restore', { ...consent }]) {
    expect(() => assertLocalDataReplacementConsent(forged)).toThrow(
      'LOCAL_DATA_REPLACEMENT_CONFIRMATION_REQUIRED',
    )
  }
})
