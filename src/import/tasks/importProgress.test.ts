/*
 * Checks single steps of `moveOn`: where the progress lands and which label stands, with and
 * without a report from the run.
 */
import { expect, test } from 'vitest'
import type { RecipeImportEntry } from './importEntry'
import { moveOn, RETRYING } from './importProgress'

const LONG_WAIT = '识别耗时较久，不用停在这里等待，识别完成后会自动更新…'
const LONGER_WAIT = '内容较复杂，不用停在这里等待，识别完成后会自动更新…'

/**
 * Created at 0, so the time handed to `moveOn` is also the time waited.
 */
const entry: RecipeImportEntry = {
  id: '1',
  input: { kind: 'link', url: 'https://example.org' },
  accountUserId: null,
  status: 'processing',
  progress: 0,
  stepLabel: '正在解析…',
  result: null,
  error: null,
  createdAt: 0,
  batchId: '1',
}

// Without a report the step is 12% of what is left to 92, held between 0.4 and 1.6. From 20 that
// is 8.64, cut to 1.6; from 90 it is 0.24, raised to 0.4.
test.each<[string, number, number | undefined, number, number, string, string?]>([
  ['creeps up by itself', 20, undefined, 0, 21.6, '正在解析…'],
  ['goes slower towards the end', 90, undefined, 0, 90.4, '正在解析…'],
  ['waits there', 91.9, undefined, 0, 92, '正在解析…'],
  ['never goes back', 20, 10, 0, 20, '正在解析页面…'],
  ['soon says that nobody has to wait', 20, undefined, 30_000, 21.6, LONG_WAIT],
  ['later says why', 92, undefined, 70_000, 92, LONGER_WAIT],
  ['without a connection says nothing else', 92, undefined, 70_000, 92, RETRYING, RETRYING],
])('an import %s', (_, progress, reported, waited, next, label, stepLabel = entry.stepLabel) => {
  const report =
    reported === undefined ? undefined : { progress: reported, stepLabel: '正在解析页面…' as const }
  const moved = moveOn({ ...entry, progress, stepLabel }, report, waited)
  expect(moved.progress).toBeCloseTo(next)
  expect(moved.stepLabel).toBe(label)
})
