import type { ImportStep } from '../../frame/texts/importSteps'
import type { RecipeImportEntry } from './importEntry'

/** What a run has said of itself since the list last moved. */
export interface ProgressReport {
  progress: number
  stepLabel: ImportStep
}

/** Stands until there is a connection again. */
export const RETRYING: ImportStep = '网络波动，正在自动重试…'
const LONG_WAIT: ImportStep = '识别耗时较久，不用停在这里等待，识别完成后会自动更新…'
const LONGER_WAIT: ImportStep = '内容较复杂，不用停在这里等待，识别完成后会自动更新…'

/** Nobody knows how long a model takes: the bar creeps up to here, and only a finished import fills it. */
const ALMOST_DONE = 92

/** The entry half a second later. It never goes back. */
export function moveOn(
  entry: RecipeImportEntry,
  report: ProgressReport | undefined,
  now: number,
): RecipeImportEntry {
  if (entry.status !== 'processing') return entry
  if (report) {
    return {
      ...entry,
      progress: Math.max(entry.progress, Math.min(100, report.progress)),
      stepLabel: report.stepLabel || entry.stepLabel,
    }
  }
  const isCutOff = entry.stepLabel === RETRYING
  const stepLabel = (!isCutOff && waitingLabel(now - entry.createdAt)) || entry.stepLabel
  const left = ALMOST_DONE - entry.progress
  if (left <= 0) return stepLabel === entry.stepLabel ? entry : { ...entry, stepLabel }
  const step = Math.max(0.4, Math.min(1.6, left * 0.12))
  return { ...entry, progress: Math.min(ALMOST_DONE, entry.progress + step), stepLabel }
}

function waitingLabel(waited: number): string | undefined {
  if (waited >= 70_000) return LONGER_WAIT
  return waited >= 30_000 ? LONG_WAIT : undefined
}
