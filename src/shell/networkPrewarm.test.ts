import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { storage } from '../platform/storage'
import { runNetworkPrewarmOnce } from './networkPrewarm'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('gives a dead network eight seconds at the first start and never asks again', async () => {
  const asked: AbortSignal[] = []
  const deadNetwork = (signal: AbortSignal) =>
    new Promise((_, reject) => {
      asked.push(signal)
      signal.addEventListener('abort', () => reject(signal.reason))
    })

  const firstStart = runNetworkPrewarmOnce(deadNetwork)
  await vi.advanceTimersByTimeAsync(7999)
  expect(asked[0]?.aborted).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  await firstStart
  expect(await storage.getItem('networkPrewarmDone')).toBe('1')

  await runNetworkPrewarmOnce(deadNetwork)
  expect(asked).toHaveLength(1)
})
