import { createLiveState } from '../../domain/liveState'
import { clock } from '../../platform/clock'
import { randomBytes } from '../../platform/random'
import { type RecipeImportInput, validateImportInput } from '../importInput'
import { isDouyinUrl } from '../pages/platformLinks'
import {
  type RecipeImportApplyRequest,
  type RecipeImportEntry,
  type RecipeImportFlyOrigin,
  swapRecipeImportImages,
} from './importEntry'
import { moveOn, type ProgressReport } from './importProgress'

export interface ImportTasksState {
  /** The newest first. */
  imports: RecipeImportEntry[]
  flyOrigin: RecipeImportFlyOrigin | null
  applyRequest: RecipeImportApplyRequest | null
  /** Of the recipe form's header: the capsule floats below it. */
  navigationBarHeight: number
}

export type ImportTasks = ReturnType<typeof createImportTasks>

const TICK_MS = 500

/** The imports of the whole app: they go on while the user moves between screens. */
export function createImportTasks() {
  const { read, subscribe, change } = createLiveState<ImportTasksState>({
    imports: [],
    flyOrigin: null,
    applyRequest: null,
    navigationBarHeight: 0,
  })
  const reports = new Map<string, ProgressReport>()
  let isTicking = false

  function changeList(changed: (imports: RecipeImportEntry[]) => RecipeImportEntry[]): void {
    const imports = changed(read().imports)
    if (imports === read().imports) return
    change({ imports })
    keepTicking()
  }

  function keepTicking(): void {
    if (isTicking || !read().imports.some(({ status }) => status === 'processing')) return
    isTicking = true
    clock.after(TICK_MS, () => {
      isTicking = false
      changeList(imports => imports.map(entry => moveOn(entry, reports.get(entry.id), clock.now())))
      reports.clear()
    })
  }

  return {
    read,
    subscribe,

    /** Always gives an id: what can't be imported becomes an entry that says why. */
    startImport(input: RecipeImportInput, recipeCategories?: string[]): string {
      const now = clock.now()
      const id = `${now}-${randomKey()}`
      const error = validateImportInput(input)
      const entry: RecipeImportEntry = {
        id,
        input,
        accountUserId: null,
        status: error ? 'error' : 'processing',
        progress: 1,
        stepLabel: '',
        result: null,
        error,
        createdAt: now,
        batchId: id,
        recipeCategories,
      }
      if (input.kind === 'link' && isDouyinUrl(input.url)) entry.douyinCaptureStatus = 'capturing'
      changeList(imports => [entry, ...imports])
      return id
    },

    dismissImport(id: string): void {
      changeList(imports => imports.filter(entry => entry.id !== id))
    },

    updateImport(id: string, patch: Partial<RecipeImportEntry>): void {
      changeList(imports => imports.map(entry => (entry.id === id ? { ...entry, ...patch } : entry)))
    },

    swapImportImages(idA: string, idB: string): void {
      changeList(imports => swapRecipeImportImages(imports, idA, idB))
    },

    setFlyOrigin: (flyOrigin: RecipeImportFlyOrigin | null) => change({ flyOrigin }),
    setApplyRequest: (applyRequest: RecipeImportApplyRequest | null) => change({ applyRequest }),
    setNavigationBarHeight: (navigationBarHeight: number) => change({ navigationBarHeight }),
  }
}

const randomKey = () => Array.from(randomBytes(7), byte => (byte % 36).toString(36)).join('')
