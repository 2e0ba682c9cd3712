import type { RemoteTaskIdentity } from '../backend/remoteTasks'
import { isRecord, parseList } from '../domain/json'
import { storage } from '../platform/storage'
import { takeTurns } from '../platform/takeTurns'

/** A link import that the back end works on, kept so that it can be finished after the app was closed. */
export interface PendingRecipeImport {
  /** The batch that its recipes belong to. */
  id: string
  sourceUrl: string
  /** Milliseconds since 1970. */
  createdAt: number
  identity: RemoteTaskIdentity
  /** Who started it; null for a guest. */
  accountUserId: string | null
}

const KEY = 'pending_recipe_import_tasks_v1'
const inTurn = takeTurns()

export function readPendingRecipeImports(): Promise<PendingRecipeImport[]> {
  return inTurn(async () => (await readStored()).filter(isPendingImport))
}

/** Keeps the import in place of what was kept of it before: its newest task counts. */
export function savePendingRecipeImport(pending: PendingRecipeImport): Promise<void> {
  return change(pending.id, [pending])
}

export function removePendingRecipeImport(id: string): Promise<void> {
  return change(id, [])
}

/** Other records stay as they are, those of a newer version that this one can't read too. */
function change(id: string, replacement: PendingRecipeImport[]): Promise<void> {
  return inTurn(async () => {
    const others = (await readStored()).filter(stored => !isRecord(stored) || stored.id !== id)
    const list = [...others, ...replacement]
    await (list.length > 0 ? storage.setItem(KEY, JSON.stringify(list)) : storage.removeItem(KEY))
  })
}

const readStored = async () => parseList(await storage.getItem(KEY))

function isPendingImport(stored: unknown): stored is PendingRecipeImport {
  return (
    isRecord(stored) &&
    typeof stored.id === 'string' &&
    typeof stored.sourceUrl === 'string' &&
    typeof stored.createdAt === 'number' &&
    isRecord(stored.identity) &&
    !!stored.identity.taskId &&
    !!stored.identity.resume
  )
}
