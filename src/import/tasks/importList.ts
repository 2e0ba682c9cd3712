import { holdPictures } from '../../data/heldPictures'
import { createLiveState } from '../../domain/liveState'
import { clock } from '../../platform/clock'
import type { RecipeImportApplyRequest, RecipeImportEntry, RecipeImportFlyOrigin } from './importEntry'
import { moveOn, type ProgressReport } from './importProgress'
import { keepImports } from './keptImports'

/** What the screens share about imports. */
export interface ImportListState {
  imports: RecipeImportEntry[]
  /** The ids of recipes that stand in a form. Until it is saved they wait here, out of sight. */
  inForms: string[]
  flyOrigin: RecipeImportFlyOrigin | null
  applyRequest: RecipeImportApplyRequest | null
  /** Of the recipe form's header: the capsule floats below it. */
  navigationBarHeight: number
}

export type ImportList = ReturnType<typeof createImportList>

const TICK_MS = 500

export const importsInSight = ({ imports, inForms }: ImportListState): RecipeImportEntry[] =>
  inForms.length > 0 ? imports.filter(({ id }) => !inForms.includes(id)) : imports

/** The list of imports, kept for the next run of the app with every change but those of progress. */
export function createImportList() {
  const {
    read,
    subscribe,
    change: show,
  } = createLiveState<ImportListState>({
    imports: [],
    inForms: [],
    flyOrigin: null,
    applyRequest: null,
    navigationBarHeight: 0,
  })
  const reports = new Map<string, ProgressReport>()
  let isTicking = false
  let isRestored = false
  let toKeep: RecipeImportEntry[] | null = null
  let letPicturesGo = () => {}

  function change(changed: (imports: RecipeImportEntry[]) => RecipeImportEntry[]): void {
    const imports = changed(read().imports)
    if (imports === read().imports) return
    show({ imports })
    keep(imports)
    tick()
    letPicturesGo()
    letPicturesGo = holdPictures(
      imports.flatMap(({ result }) => [result?.image, ...(result?.stepImageUrls ?? [])]),
    )
  }

  function keep(imports: RecipeImportEntry[]): void {
    // Before that, the new list would take the place of one that nobody has read.
    if (!isRestored) return
    const isWaiting = toKeep !== null
    toKeep = imports
    if (isWaiting) return
    keepImports(() => {
      const latest = toKeep ?? []
      toKeep = null
      return latest
    }).catch(error => console.warn('[recipeImport] The list of imports is not kept', error))
  }

  /** Twice a second at most, however often the runs report. */
  function tick(): void {
    if (isTicking || !read().imports.some(({ status }) => status === 'processing')) return
    isTicking = true
    clock.after(TICK_MS, () => {
      isTicking = false
      show({ imports: read().imports.map(entry => moveOn(entry, reports.get(entry.id), clock.now())) })
      reports.clear()
      tick()
    })
  }

  return {
    read,
    subscribe,
    show,
    change,
    find: (id: string) => read().imports.find(entry => entry.id === id),
    update: (id: string, patch: Partial<RecipeImportEntry>) =>
      change(imports => imports.map(entry => (entry.id === id ? { ...entry, ...patch } : entry))),
    report: (id: string, report: ProgressReport) => void reports.set(id, report),

    isRestored: () => isRestored,
    /** Puts what the last run of the app has left behind what this one has begun. */
    restore(returned: RecipeImportEntry[]): void {
      isRestored = true
      change(imports => [...imports, ...returned])
    },

    /** The app goes away: the list lasts, but only where it is kept. */
    close(): void {
      isRestored = false
      show({ imports: [] })
      letPicturesGo()
    },
  }
}
