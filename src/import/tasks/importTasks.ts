import type { ResolvedLanguage } from '../../frame/languageChoice'
import type { ImportStep } from '../../frame/texts/importSteps'
import { isAppActive, subscribeAppActive } from '../../platform/appState'
import { clock } from '../../platform/clock'
import { newBatchId } from '../batchId'
import { type RecipeImportInput, validateImportInput } from '../importInput'
import { isDouyinUrl } from '../pages/platformLinks'
import { type PendingRecipeImport, readPendingRecipeImports } from '../pendingImports'
import {
  batchOf,
  isCapturing,
  type RecipeImportApplyRequest,
  type RecipeImportEntry,
  type RecipeImportFlyOrigin,
  swapRecipeImportImages,
} from './importEntry'
import { createImportList } from './importList'
import { createImportRuns } from './importRuns'
import { readKeptImports } from './keptImports'

export type ImportTasks = ReturnType<typeof createImportTasks>

const PRUNE_MS = 60_000
/** Recipes that nobody saves leave the list after so long in sight. */
const KEPT_FOR_MS = 30 * 60_000
/** An import that the app never survives must not keep it from starting. */
const MOST_RESTARTS = 3
const RESUMING: ImportStep = '正在恢复识别任务…'

/** The imports of the whole app: they go on while the user moves between screens, and after a restart. */
export function createImportTasks() {
  const list = createImportList()
  const runs = createImportRuns(list)
  /** Undefined until the account is known. */
  let userId: string | null | undefined
  let returnedAt = clock.now()

  function remove(isLeaving: (entry: RecipeImportEntry) => boolean): void {
    const batches = new Set(list.read().imports.filter(isLeaving).map(batchOf))
    if (batches.size === 0) return
    list.change(imports => imports.filter(entry => !isLeaving(entry)))
    batches.forEach(runs.cancelImportRun)
  }

  /** A session may end by itself. The kitchen stays as it is then, and so does what was imported for it. */
  const isOthers = ({ accountUserId }: { accountUserId: string | null }) =>
    accountUserId !== null && userId !== null && accountUserId !== userId

  /** What a guest has begun is theirs once they sign in. */
  const own = (entry: RecipeImportEntry) => ({ ...entry, accountUserId: userId ?? entry.accountUserId })

  /** Brings back what the last run of the app has left: recipes to save, failures to retry, imports under way. */
  async function resumePendingImports(): Promise<void> {
    const asked = userId
    const kept = list.isRestored() ? [] : await readKeptImports()
    const pending = await readPendingRecipeImports().catch(() => [])
    if (userId !== asked) return
    const tasks = new Map(pending.map(record => [record.id, record]))
    const known = new Set(list.read().imports.map(batchOf))
    const returned = kept
      .filter(entry => !known.has(batchOf(entry)))
      .map(entry => resume(entry, tasks.has(entry.id)))
    for (const entry of returned) known.add(batchOf(entry))
    returned.push(...pending.filter(({ id }) => !known.has(id)).map(entryOf))

    for (const entry of returned) if (isOthers(entry)) void runs.forget(batchOf(entry))
    const owned = returned.filter(entry => !isOthers(entry)).map(own)
    list.restore(owned)
    for (const entry of owned) {
      if (entry.status !== 'processing') void runs.placeCover(entry)
      else if (!isCapturing(entry)) runs.begin(entry, { resumeIdentity: tasks.get(entry.id)?.identity })
    }
  }

  function prune(): void {
    // While nobody looks, nothing is taken away.
    if (!isAppActive()) return
    const since = clock.now() - KEPT_FOR_MS
    const { inForms } = list.read()
    remove(
      ({ id, status, completedAt = 0 }) =>
        status === 'completed' && Math.max(completedAt, returnedAt) < since && !inForms.includes(id),
    )
  }

  return {
    read: list.read,
    subscribe: list.subscribe,
    setFlyOrigin: (flyOrigin: RecipeImportFlyOrigin | null) => list.show({ flyOrigin }),
    setApplyRequest: (applyRequest: RecipeImportApplyRequest | null) => list.show({ applyRequest }),
    setNavigationBarHeight: (navigationBarHeight: number) => list.show({ navigationBarHeight }),

    /** Gives the function that ends it, as the end of the app does. */
    start(): () => void {
      returnedAt = clock.now()
      const unsubscribe = subscribeAppActive(active => {
        if (active) returnedAt = clock.now()
        else runs.noteDeparture()
      })
      function pruneAgain() {
        prune()
        stopPruning = clock.after(PRUNE_MS, pruneAgain)
      }
      let stopPruning = clock.after(PRUNE_MS, pruneAgain)
      return () => {
        unsubscribe()
        stopPruning()
        runs.stop()
        list.close()
        userId = undefined
      }
    },

    /** Who uses the app: null for a guest, undefined while that isn't known yet. */
    serve(user: string | null | undefined, language: ResolvedLanguage): void {
      runs.speak(language)
      if (user === undefined || user === userId) return
      userId = user
      remove(isOthers)
      list.change(imports => imports.map(own))
      resumePendingImports().catch(error => console.warn('[recipeImport] Nothing was brought back', error))
    },

    /** Always gives an id: what can't be imported becomes an entry that says why. */
    startImport(input: RecipeImportInput, recipeCategories?: string[]): string {
      const id = newBatchId()
      const error = validateImportInput(input)
      const entry: RecipeImportEntry = {
        id,
        input,
        accountUserId: userId ?? null,
        status: error ? 'error' : 'processing',
        progress: 1,
        stepLabel: '',
        result: null,
        error,
        createdAt: clock.now(),
        batchId: id,
        recipeCategories,
      }
      if (error) {
        list.change(imports => [entry, ...imports])
      } else if (input.kind === 'link' && isDouyinUrl(input.url)) {
        list.change(imports => [capture(entry), ...imports])
      } else {
        list.change(imports => [entry, ...imports])
        runs.begin(entry)
      }
      return id
    },

    /** The page of a video on Douyin was watched; without a video the import goes on with the page alone. */
    resolveCapture(id: string, videoUrl: string | null, coverUrl: string | null): void {
      const entry = list.find(id)
      if (!entry || !isCapturing(entry)) return
      const stepLabel: ImportStep = videoUrl
        ? '视频已获取，可以离开此页面，识别会继续…'
        : '抖音页面解析完成，可以离开此页面，识别会继续…'
      list.update(id, { douyinCaptureStatus: videoUrl ? 'captured' : 'finished_without_video', stepLabel })
      runs.begin(entry, { videoUrl: videoUrl ?? undefined, coverUrl: coverUrl ?? undefined })
    },

    /** A form shows this recipe now. The returned function gives it back to the list, as if it had just come. */
    lendToForm(id: string): () => void {
      list.show({ inForms: [...list.read().inForms, id] })
      return () => {
        list.show({ inForms: list.read().inForms.filter(other => other !== id) })
        list.update(id, { completedAt: clock.now() })
      }
    },

    /** Only this entry goes; other recipes of the same import stay. */
    dismissImport: (id: string) => remove(entry => entry.id === id),
    updateImport: list.update,
    swapImportImages: (idA: string, idB: string) =>
      list.change(imports => swapRecipeImportImages(imports, idA, idB)),
  }
}

function capture(entry: RecipeImportEntry): RecipeImportEntry {
  const stepLabel: ImportStep = '正在获取抖音视频，请保持 App 在前台…'
  return { ...entry, douyinCaptureStatus: 'capturing', progress: Math.max(3, entry.progress), stepLabel }
}

/** An entry as it goes on in this run of the app. */
function resume(entry: RecipeImportEntry, isAccepted: boolean): RecipeImportEntry {
  if (entry.status !== 'processing') return entry
  if (isAccepted) return { ...entry, progress: 50, stepLabel: RESUMING }
  const restarts = (entry.restarts ?? 0) + 1
  if (restarts > MOST_RESTARTS) {
    return {
      ...entry,
      status: 'error',
      stepLabel: '',
      error: '识别任务执行失败',
      errorKey: 'importFailures.interrupted',
      retryAt: clock.now(),
    }
  }
  const again = { ...entry, restarts, stepLabel: RESUMING }
  return entry.douyinCaptureStatus ? capture(again) : again
}

/** The entry of an import that only the store of accepted tasks has kept. */
function entryOf({
  id,
  sourceUrl,
  createdAt,
  accountUserId,
  identity,
}: PendingRecipeImport): RecipeImportEntry {
  return {
    id,
    input: { kind: 'link', url: sourceUrl },
    accountUserId,
    status: 'processing',
    progress: 50,
    stepLabel: RESUMING,
    result: null,
    error: null,
    createdAt,
    batchId: id,
    recipeCategories: identity.resume?.categories as string[] | undefined,
  }
}
