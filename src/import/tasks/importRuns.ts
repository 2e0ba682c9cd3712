import { clearRemoteTaskSession, RemoteTaskError, type RemoteTaskIdentity } from '../../backend/remoteTasks'
import { Failure } from '../../domain/failure'
import { caloriesForImport, NUTRITION_FIELDS } from '../../domain/nutrition'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { readRecipeCaloriesEnabled } from '../../frame/recipe/displayPreferences'
import { isAppActive, subscribeAppActive } from '../../platform/appState'
import { clock } from '../../platform/clock'
import { executeRecipeImportInput, type ImportExecutionOptions } from '../executeImportInput'
import type { ExtractedRecipe } from '../extraction/extractedRecipe'
import type { ImportCompletionNotificationRequest } from '../importInput'
import { getRecipeImportRemoteNotificationRequest, notifyRecipeImportCompleted } from '../importNotifications'
import { removePendingRecipeImport, savePendingRecipeImport } from '../pendingImports'
import { resumeRecipeImport } from '../resumeImport'
import { prepareImportCoverImage, waitForPreparedImportCovers } from './importCovers'
import { completedEntries, type RecipeImportEntry } from './importEntry'
import { isTextWithoutRecipe, type ReasonToTryAgain, reasonToTryAgain, waitAfter } from './importFailure'
import type { ImportList } from './importList'
import { type ProgressReport, RETRYING } from './importProgress'

/** An import under way. */
interface RecipeImportRun {
  entry: RecipeImportEntry
  controller: AbortController
  /** By the user; otherwise it goes on with the next run of the app. */
  isDismissed?: boolean
  /** Takes photos back from the back end. */
  cleanup?: () => Promise<void>
  /** The back end tells the phone when the recipes are ready. */
  isPushed?: boolean
  /** What it was doing last. */
  stepLabel: ProgressReport['stepLabel']
  isReached?: boolean
  /** Each reason counts once. */
  triedAgainFor: ReasonToTryAgain[]
}

/** What one go at an import begins with, beside its entry. */
interface ImportAttempt extends Pick<ImportExecutionOptions, 'videoUrl' | 'coverUrl'> {
  /** The back end's task of an earlier run of the app. */
  resumeIdentity?: RemoteTaskIdentity
}

const RETRY_AFTER_MS = 1200

/** Does the work of the imports in the list, each under the id of its batch. */
export function createImportRuns(list: ImportList) {
  const runs = new Map<string, RecipeImportRun>()
  let language: ResolvedLanguage = 'zh'
  /** How often the user has left the app. */
  let departures = 0
  let isAsking = false

  /** Ends when the import has: with recipes, with an error in the list, or silently once it was cancelled. */
  async function runImportAttempt(
    run: RecipeImportRun,
    { resumeIdentity, ...found }: ImportAttempt,
  ): Promise<void> {
    const { controller, triedAgainFor } = run
    const { signal } = controller
    const epoch = departures
    try {
      const recipes = resumeIdentity ? await finishTask(run, resumeIdentity) : await readInput(run, found)
      if (recipes.length === 0) throw new Failure('importFailures.noRecipe', 'AI 未返回有效内容')
      const covers = recipes.map(prepareImportCoverImage)
      const results = await waitForPreparedImportCovers(covers, recipes)
      if (!signal.aborted) complete(run, results, covers, departures !== epoch)
    } catch (error) {
      if (signal.aborted) return
      const reason = reasonToTryAgain(error, departures !== epoch)
      // Where pictures can't be read, a text may do: the next attempt meets the failed task and tries its other ways.
      const hasOtherWays = resumeIdentity && error instanceof RemoteTaskError && error.kind === 'failed'
      if (reason && !triedAgainFor.includes(reason)) {
        triedAgainFor.push(reason)
        await prepareRetry(run, reason)
      } else if (!hasOtherWays) {
        return fail(run, error)
      }
      if (!signal.aborted) return runImportAttempt(run, found)
    }
  }

  async function finishTask(run: RecipeImportRun, identity: RemoteTaskIdentity): Promise<ExtractedRecipe[]> {
    run.isPushed = identity.notificationRequested
    const found = await resumeRecipeImport(identity, run.controller.signal)
    return withWantedNutrition(found, identity.resume?.includeCalories === true)
  }

  async function readInput(
    run: RecipeImportRun,
    found: Pick<ImportAttempt, 'videoUrl' | 'coverUrl'>,
  ): Promise<ExtractedRecipe[]> {
    const { id, input, recipeCategories } = run.entry
    const { signal } = run.controller
    const completionNotification = await askForPush(id)
    const includeCalories = await readRecipeCaloriesEnabled()
    const recipes = await executeRecipeImportInput(input, {
      ...found,
      recipeCategories,
      includeCalories,
      completionNotification,
      taskSession: {
        batchId: id,
        onAccepted: identity => keepTask(run, identity),
        onContact: isReached => tellContact(run, isReached),
      },
      signal,
      onCleanupReady(cleanup) {
        run.cleanup = cleanup
        if (signal.aborted) cleanup().catch(() => {})
      },
      onProgress(stepLabel, progress) {
        run.stepLabel = stepLabel
        list.report(id, { progress, stepLabel })
      },
    })
    return withWantedNutrition(recipes, includeCalories)
  }

  /** Nobody should wait for a recipe that can't come before there is a connection. */
  function tellContact(run: RecipeImportRun, isReached: boolean): void {
    if (run.isReached === isReached) return
    run.isReached = isReached
    list.report(run.entry.id, { progress: 0, stepLabel: isReached ? run.stepLabel : RETRYING })
  }

  async function askForPush(id: string): Promise<ImportCompletionNotificationRequest | null> {
    // The phone's own question whether the app may notify covers the app: nobody has left it.
    isAsking = true
    try {
      return await getRecipeImportRemoteNotificationRequest(language, id)
    } finally {
      isAsking = false
    }
  }

  /** From here on a link import can be finished after the app was closed. */
  async function keepTask(run: RecipeImportRun, identity: RemoteTaskIdentity): Promise<void> {
    const { id, input, createdAt, accountUserId } = run.entry
    run.isPushed = identity.notificationRequested
    if (input.kind !== 'link' || !identity.resume || run.isDismissed) return
    await savePendingRecipeImport({ id, sourceUrl: input.url, createdAt, identity, accountUserId })
    if (run.isDismissed) await removePendingRecipeImport(id)
  }

  function complete(
    { entry: { id }, isPushed }: RecipeImportRun,
    recipes: ExtractedRecipe[],
    covers: Promise<ExtractedRecipe>[],
    hasLeft: boolean,
  ): void {
    runs.delete(id)
    const entry = list.find(id)
    if (!entry) return
    const completed = completedEntries(entry, recipes, clock.now())
    list.change(imports => [...completed, ...imports.filter(other => other.id !== id)])
    if (!isPushed && (hasLeft || !isAppActive())) {
      const state = isAppActive() ? 'background' : undefined
      notifyRecipeImportCompleted(recipes, language, id, state).catch(() => {})
    }
    completed.forEach((entry, index) => void placeCover(entry, covers[index]))
  }

  /** Covers that come later than their recipes find their place, unless pictures were exchanged meanwhile. */
  async function placeCover(
    { id, result }: RecipeImportEntry,
    cover = result && prepareImportCoverImage(result),
  ): Promise<void> {
    const image = (await cover)?.image
    const shown = list.find(id)?.result
    if (shown && shown.image === result?.image && shown.image !== image) {
      list.update(id, { result: { ...shown, image } })
    }
  }

  function fail({ entry: { id, input } }: RecipeImportRun, error: unknown): void {
    runs.delete(id)
    void forget(id)
    list.update(id, {
      status: 'error',
      stepLabel: '',
      result: null,
      error: error instanceof Error ? error.message : '导入失败',
      errorKey: error instanceof Failure ? error.key : undefined,
      retryAt: isTextWithoutRecipe(input, error) ? undefined : clock.now() + waitAfter(error),
    })
  }

  async function prepareRetry(
    { entry: { id }, controller }: RecipeImportRun,
    reason: ReasonToTryAgain,
  ): Promise<void> {
    const stepLabel = reason === 'connection' ? RETRYING : '识别结果校验中，正在重试…'
    list.report(id, { progress: 0, stepLabel: isAppActive() ? stepLabel : '应用回到前台后继续识别…' })
    await returnToApp(controller.signal)
    await new Promise<void>(resolve => clock.after(RETRY_AFTER_MS, resolve))
    // Or the next attempt would be given the same answer.
    if (reason === 'emptyResult') await clearRemoteTaskSession({ batchId: id }).catch(() => {})
  }

  /** The list has the import no longer, or its task has come to nothing. */
  async function forget(id: string): Promise<void> {
    await Promise.allSettled([removePendingRecipeImport(id), clearRemoteTaskSession({ batchId: id })])
  }

  return {
    begin(entry: RecipeImportEntry, attempt: ImportAttempt = {}): void {
      const run: RecipeImportRun = {
        entry,
        controller: new AbortController(),
        stepLabel: 'AI 正在提取菜谱…',
        triedAgainFor: [],
      }
      runs.set(entry.id, run)
      void runImportAttempt(run, attempt)
    },

    forget,
    placeCover,

    cancelImportRun(id: string): void {
      const run = runs.get(id)
      runs.delete(id)
      void forget(id)
      if (!run) return
      run.isDismissed = true
      run.controller.abort()
      run.cleanup?.().catch(() => {})
    },

    /** The app goes away. What is under way goes on with its next run. */
    stop(): void {
      for (const { controller } of runs.values()) controller.abort()
      runs.clear()
    },

    speak(next: ResolvedLanguage): void {
      language = next
    },

    noteDeparture(): void {
      if (!isAsking) departures += 1
    },
  }
}

const NO_NUTRITION = Object.fromEntries(
  NUTRITION_FIELDS.flatMap(({ key, sourceKey }) => [
    [key, undefined],
    [sourceKey, undefined],
  ]),
)

/** The user may have switched nutrition off meanwhile. */
async function withWantedNutrition(
  recipes: ExtractedRecipe[],
  wasWanted: boolean,
): Promise<ExtractedRecipe[]> {
  const isWanted = wasWanted && (await readRecipeCaloriesEnabled())
  return recipes.map(recipe => ({ ...recipe, ...NO_NUTRITION, ...caloriesForImport(recipe, isWanted) }))
}

/** Ends early when the import is cancelled. */
async function returnToApp(signal: AbortSignal): Promise<void> {
  if (isAppActive() || signal.aborted) return
  let stopListening = () => {}
  await new Promise<void>(resolve => {
    stopListening = subscribeAppActive(active => active && resolve())
    signal.addEventListener('abort', () => resolve())
  })
  stopListening()
}
