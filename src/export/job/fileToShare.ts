import { clock } from '../../platform/clock'
import { cacheDirectory, copyFile, deleteFile, listDirectory, makeDirectory } from '../../platform/files'
import { exportsFolder, getRecipePdfExportJob, type RecipePdfExportOutput } from './exportJob'
import { isFile } from './exportRun'
import { safeCategoryFileName } from './pdfFileNames'

const COPIES_KEPT_MS = 24 * 60 * 60_000

/** Another app may take its time with a copy, but a browser never clears its cache by itself. */
async function removeOldCopies(cache: string): Promise<void> {
  const entries = await listDirectory(cache)
  const old = entries.filter(entry => {
    const madeAt = /^pdf-share-(\d+)$/.exec(entry)?.[1]
    return madeAt && Number(madeAt) < clock.now() - COPIES_KEPT_MS
  })
  await Promise.all(old.map(entry => deleteFile(cache + entry)))
}

/** A copy of a finished file, under a name for other apps, where they can read it. */
export async function prepareRecipePdfOutputForSharing(
  jobId: string,
  output: RecipePdfExportOutput,
): Promise<{ uri: string; cleanup: () => Promise<void> }> {
  const cache = cacheDirectory()
  if (!cache) throw new Error('RECIPE_PDF_CACHE_DIRECTORY_UNAVAILABLE')
  const { fileName, category, categoryVolumeNumber, volumeNumber } = output
  const { language = 'zh' } = (await getRecipePdfExportJob()) ?? {}
  const places = [`${exportsFolder()}${jobId}/${encodeURIComponent(fileName)}`, output.uri]
  const areThere = await Promise.all(places.map(isFile))
  const source = places.find((_, index) => areThere[index])
  if (!source) throw new Error('RECIPE_PDF_OUTPUT_MISSING')

  await removeOldCopies(cache).catch(() => {})
  const folder = `${cache}pdf-share-${clock.now()}/`
  const cleanup = () => deleteFile(folder).catch(() => {})
  const number = String(categoryVolumeNumber ?? volumeNumber).padStart(2, '0')
  const parts = ['Quorvel', category && safeCategoryFileName(category, language), number].filter(Boolean)
  const uri = `${folder}${encodeURIComponent(`${parts.join('-')}.pdf`)}`
  await cleanup()
  await makeDirectory(folder)
  await copyFile(source, uri).catch(() => {})
  if (await isFile(uri)) return { uri, cleanup }
  await cleanup()
  throw new Error('RECIPE_PDF_SHARE_COPY_FAILED')
}
