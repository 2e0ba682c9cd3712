import { isRecord, parseList } from '../../domain/json'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'
import type { RecipeImportEntry } from './importEntry'

const KEY = 'recipe_imports_v1'
const inTurn = takeTurns()

/** The import list as the last run of the app has left it. */
export const readKeptImports = (): Promise<RecipeImportEntry[]> =>
  inTurn(async () => parseList(await storage.getItem(KEY)).filter(isEntry))

/** Asks for the list when its turn has come, so that the newest is kept. */
export const keepImports = (latest: () => RecipeImportEntry[]): Promise<void> =>
  inTurn(() => storage.setItem(KEY, JSON.stringify(latest())))

const isEntry = (stored: unknown): stored is RecipeImportEntry =>
  isRecord(stored) &&
  typeof stored.id === 'string' &&
  typeof stored.createdAt === 'number' &&
  isRecord(stored.input) &&
  (stored.status !== 'completed' || isRecord(stored.result))
