import type { ImportImage } from '../importInput'
import { deletePreparedFiles, type PreparedImportImage, prepareRecipeImportImages } from './preparedImages'
import { stopWhenCancelled } from './uploadError'
import {
  completeRecipeImportUploadSession,
  createRecipeImportUploadSession,
  deleteRecipeImportUploadSession,
  type RecipeImportUploadSession,
  uploadRecipeImportObjects,
} from './uploadSessions'

export interface RecipeImportUploadResult {
  /** By these addresses a language model gets the photos; each belongs to the local one at its place. */
  transportUrls: string[]
  localUris: string[]
  /** Takes the photos back from the back end. To be called once they have been read, and again when it fails. */
  cleanup: () => Promise<void>
}

interface UploadOptions {
  signal?: AbortSignal
  /** Gets the cleanup before the first photo is sent: called early, it also ends the upload. */
  onCleanupReady?: (cleanup: () => Promise<void>) => void
}

/** Brings picked photos to where a language model can read them. */
export async function uploadRecipeImportImages(
  images: ImportImage[],
  { signal, onCleanupReady }: UploadOptions = {},
): Promise<RecipeImportUploadResult> {
  stopWhenCancelled(signal)
  const prepared = await prepareRecipeImportImages(images)
  const operation = new AbortController()
  const cancel = () => operation.abort()
  if (signal?.aborted) cancel()
  signal?.addEventListener('abort', cancel)

  const running = { signal: operation.signal }
  let request: Promise<unknown> | undefined
  let cleanup = () => deletePreparedFiles(prepared)
  try {
    const session = await createRecipeImportUploadSession(prepared, running)
    cleanup = makeCleanup(session, prepared, async () => {
      cancel()
      // Not for the whole upload, which waits for this cleanup when it fails.
      await request
    })
    onCleanupReady?.(cleanup)
    request = uploadRecipeImportObjects(session, prepared, running)
    await request
    // A touch on "cancel" may be waiting to be heard.
    await new Promise(resolve => setTimeout(resolve, 0))
    stopWhenCancelled(operation.signal)
    const completion = completeRecipeImportUploadSession(session, prepared, running)
    request = completion
    const completed = await completion
    stopWhenCancelled(operation.signal)
    return {
      transportUrls: completed.map(({ url }) => url),
      localUris: prepared.map(({ localUri }) => localUri),
      cleanup,
    }
  } catch (error) {
    const wasCancelled = { aborted: operation.signal.aborted }
    await cleanup().catch(() => {})
    stopWhenCancelled(wasCancelled)
    throw error
  } finally {
    signal?.removeEventListener('abort', cancel)
  }
}

/** One try at a time, and none after one that succeeded. */
export function makeCleanup(
  session: RecipeImportUploadSession,
  prepared: PreparedImportImage[],
  stopOperation: () => Promise<void>,
): () => Promise<void> {
  let attempt: Promise<void> | null = null
  async function clean() {
    await stopOperation().catch(() => {})
    const results = await Promise.allSettled([
      deleteRecipeImportUploadSession(session),
      deletePreparedFiles(prepared),
    ])
    for (const result of results) if (result.status === 'rejected') throw result.reason
  }
  return () => {
    attempt ??= clean().catch(error => {
      attempt = null
      throw error
    })
    return attempt
  }
}
