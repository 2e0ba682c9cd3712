import type { FailureKey } from '../../domain/failure'
import type { ExtractedRecipe } from '../extraction/extractedRecipe'
import type { RecipeImportInput } from '../importInput'

/** One line of the import list: an import under way or failed, or one recipe of a finished one. */
export interface RecipeImportEntry {
  id: string
  input: RecipeImportInput
  /** Who started it; null for a guest. */
  accountUserId: string | null
  status: 'processing' | 'completed' | 'error'
  /** 0 to 100, with fractions. */
  progress: number
  /** What is being done, as stored: `importStepText` puts it into the reader's words. */
  stepLabel: string
  result: ExtractedRecipe | null
  /** A message or a code: `importErrorText` puts it into the reader's words. */
  error: string | null
  /** Of the text that says it, where there is one. */
  errorKey?: FailureKey
  /** Milliseconds since 1970, like the other times. */
  createdAt: number
  completedAt?: number
  /** Only of links to Douyin, whose page has to be watched first. */
  douyinCaptureStatus?: 'capturing' | 'captured' | 'finished_without_video'
  /** The import that it belongs to: the id of that import's first entry. */
  batchId: string
  /** When a failed import may be tried again. Absent when that can't help. */
  retryAt?: number
  /** The user's own, for another try. */
  recipeCategories?: string[]
  /** How often the app was closed before the back end had the import. */
  restarts?: number
}

/** Where an import starts its flight into the capsule: the middle of the button, in the window. */
export interface RecipeImportFlyOrigin {
  x: number
  y: number
  width: number
  height: number
  /** A new one for each flight. */
  triggerId: string
}

/** Asks the recipe form to take over a result. */
export interface RecipeImportApplyRequest {
  importId: string
  result: ExtractedRecipe
  /** Only of imports from a link. */
  sourceUrl?: string
}

export const getRecipeImportCapsulePhase = (imports: RecipeImportEntry[]): 'processing' | 'completed' =>
  imports.some(({ status }) => status === 'processing') ? 'processing' : 'completed'

/** Whether its page has to be watched before it can be read. */
export const isCapturing = ({ status, douyinCaptureStatus }: RecipeImportEntry): boolean =>
  status === 'processing' && douyinCaptureStatus === 'capturing'

/** Exchanges the pictures of two recipes from the same import. Gives the same list when they can't be. */
export function swapRecipeImportImages(
  imports: RecipeImportEntry[],
  idA: string,
  idB: string,
): RecipeImportEntry[] {
  const a = imports.find(({ id }) => id === idA)
  const b = imports.find(({ id }) => id === idB)
  if (!a || !b || a === b || batchOf(a) !== batchOf(b) || !hasPicture(a) || !hasPicture(b)) return imports
  return imports.map(entry => {
    if (entry === a) return withPictureOf(a, b)
    return entry === b ? withPictureOf(b, a) : entry
  })
}

export interface PicturedEntry extends RecipeImportEntry {
  result: ExtractedRecipe
}

export const hasPicture = (entry: RecipeImportEntry): entry is PicturedEntry =>
  entry.status === 'completed' && !!entry.result?.image

function withPictureOf(entry: PicturedEntry, { result }: PicturedEntry): RecipeImportEntry {
  const { image, sourceImageIndex } = result
  return { ...entry, result: { ...entry.result, image, sourceImageIndex } }
}

export const batchOf = ({ batchId, id }: RecipeImportEntry): string => batchId || id

/** A finished import takes one entry for each recipe. */
export const completedEntries = (
  entry: RecipeImportEntry,
  results: ExtractedRecipe[],
  completedAt: number,
): RecipeImportEntry[] =>
  results.map((result, index) => ({
    ...entry,
    id: index === 0 ? entry.id : `${entry.id}-${index + 1}`,
    status: 'completed',
    progress: 100,
    stepLabel: '',
    error: null,
    retryAt: undefined,
    completedAt,
    result,
  }))
