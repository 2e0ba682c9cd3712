/*
 * Creates one store of import tasks for the provider's lifetime, shares it through a context and
 * tells it who is signed in and which language is spoken. Components below get the store's
 * functions unchanged and subscribe to its state, so what a function changes reaches them as a new
 * snapshot. One hook follows the whole state, the other only the few values that a form depends
 * on. Beside its children the provider also mounts a resolver for each link whose page has to be
 * watched, and the resolver hands its result back to the store.
 */
import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react'
import { useAuthOptional } from '../../backend/AuthProvider'
import { useLanguage } from '../../frame/LanguageProvider'
import { DouyinVideoResolverHost } from '../douyin/DouyinVideoResolverHost'
import {
  isCapturing,
  type RecipeImportApplyRequest,
  type RecipeImportEntry,
  type RecipeImportFlyOrigin,
} from './importEntry'
import { importsInSight } from './importList'
import { createImportTasks, type ImportTasks } from './importTasks'

export interface RecipeImportContextValue
  extends Pick<ImportTasks, 'startImport' | 'dismissImport' | 'updateImport' | 'swapImportImages'> {
  /**
   * Without the recipes that stand in a form: `importsInSight` filters those out.
   */
  imports: RecipeImportEntry[]
  flyOrigin: RecipeImportFlyOrigin | null
  setFlyOrigin(origin: RecipeImportFlyOrigin | null): void
  applyRequest: RecipeImportApplyRequest | null
  setApplyRequest(request: RecipeImportApplyRequest | null): void
  navigationBarHeight: number
  setNavigationBarHeight(height: number): void
}

const ImportTasksContext = createContext<ImportTasks | null>(null)

/** Holds the imports for the whole app. */
export function RecipeImportProvider({ children }: { children: ReactNode }) {
  // The initializer runs for the first render only and the setter is dropped, so the context value
  // keeps its identity and doesn't itself cause consumers to render.
  const [tasks] = useState(createImportTasks)
  const auth = useAuthOptional()
  // Three cases: an id for a signed-in user, undefined while the session is still loading, null
  // for a guest or where there is no auth provider.
  const userId = auth?.user?.id ?? (auth?.isLoading ? undefined : null)
  const { resolvedLanguage } = useLanguage()
  // Effects run in the order they are written, so on mount the store is started before it is told
  // whom to serve. What `start` returns closes it on unmount.
  useEffect(() => tasks.start(), [tasks])
  // Another user or language calls `serve` again on the running store; it is not started anew.
  useEffect(() => tasks.serve(userId, resolvedLanguage), [tasks, userId, resolvedLanguage])
  return (
    <ImportTasksContext value={tasks}>
      {children}
      <WatchedPages />
    </ImportTasksContext>
  )
}

/** Links to Douyin name a page, whose video shows only while it plays. */
function WatchedPages() {
  const tasks = useImportTasks()
  const { imports } = useSyncExternalStore(tasks.subscribe, tasks.read, tasks.read)
  return imports.map(
    entry =>
      isCapturing(entry) &&
      entry.input.kind === 'link' && (
        <DouyinVideoResolverHost
          key={entry.id}
          requestId={entry.id}
          url={entry.input.url}
          onResolved={tasks.resolveCapture}
        />
      ),
  )
}

/** Everything, for what shows the imports: it is drawn anew twice a second while one is under way. */
export function useRecipeImport(): RecipeImportContextValue {
  const tasks = useImportTasks()
  // React compares snapshots by identity. Filtering happens after the subscription because
  // `filter` gives a new array at each call, which as a snapshot would look like an endless
  // change.
  const state = useSyncExternalStore(tasks.subscribe, tasks.read, tasks.read)
  return {
    imports: importsInSight(state),
    startImport: tasks.startImport,
    dismissImport: tasks.dismissImport,
    updateImport: tasks.updateImport,
    swapImportImages: tasks.swapImportImages,
    flyOrigin: state.flyOrigin,
    setFlyOrigin: tasks.setFlyOrigin,
    applyRequest: state.applyRequest,
    setApplyRequest: tasks.setApplyRequest,
    navigationBarHeight: state.navigationBarHeight,
    setNavigationBarHeight: tasks.setNavigationBarHeight,
  }
}

/** What the recipe form needs: it stays still while imports progress. */
export function useRecipeImportHandOff(): Pick<
  RecipeImportContextValue,
  | 'startImport'
  | 'dismissImport'
  | 'setFlyOrigin'
  | 'applyRequest'
  | 'setApplyRequest'
  | 'setNavigationBarHeight'
> &
  Pick<ImportTasks, 'lendToForm'> & {
    /** The capsule floats over the top of the form. */
    hasImports: boolean
  } {
  const tasks = useImportTasks()
  const readRequest = () => tasks.read().applyRequest
  // A boolean, so going from one visible import to two, or a tick of progress, leaves the snapshot
  // equal and the form isn't drawn again.
  const hasImports = () => importsInSight(tasks.read()).length > 0
  return {
    startImport: tasks.startImport,
    dismissImport: tasks.dismissImport,
    lendToForm: tasks.lendToForm,
    setFlyOrigin: tasks.setFlyOrigin,
    applyRequest: useSyncExternalStore(tasks.subscribe, readRequest, readRequest),
    setApplyRequest: tasks.setApplyRequest,
    setNavigationBarHeight: tasks.setNavigationBarHeight,
    hasImports: useSyncExternalStore(tasks.subscribe, hasImports, hasImports),
  }
}

function useImportTasks(): ImportTasks {
  const tasks = useContext(ImportTasksContext)
  if (!tasks) throw new Error('useRecipeImport must be used within a RecipeImportProvider')
  return tasks
}
