import { reportAction } from '../../backend/usageEvents'
import type { Recipe } from '../../domain/records'
import { clock } from '../../platform/clock'
import { deleteFile, fileInfo, makeDirectory, moveFile } from '../../platform/files'
import { type PrintedPdf, printToPdf } from '../../platform/printing'
import { countCategories, notifyCompleted } from './completionNotice'
import {
  currentJob,
  getRecipePdfExportJob,
  persistJob,
  type RecipePdfExportJob,
  type RecipePdfExportOutput,
  showJob,
} from './exportJob'
import { readJobRecipeSnapshot } from './jobRecipes'
import { buildBatchesForGrouping, type RecipePdfExportBatch, sortRecipesForPdf } from './pdfBatches'
import { pdfFileName } from './pdfFileNames'

const ROUTE = '/recipe-pdf-export'
/** A printer that hasn't answered by then never will. */
const PRINTED_WITHIN_MINUTES = 5
/** The start after which a file that brings the app down is given up. */
const MOST_BROKEN_PRINTS = 3
const IMAGES_BETWEEN_WRITES = 4

const A5 = { width: 420, height: 595 }
const A4 = { width: 595, height: 842 }

/** The user has stopped the job, or begun another: the run ends without a word. */
class Stopped extends Error {}

const now = () => new Date(clock.now()).toISOString()

/** Takes the stored job from where it stands to its end. What it has finished before is not made again. */
export async function runJob(): Promise<RecipePdfExportJob | null> {
  const job = await getRecipePdfExportJob()
  if (job?.status === 'completed') return job.notificationSentAt ? job : tellCompleted(job)
  if (job?.status !== 'queued' && job?.status !== 'running') return job
  try {
    return await run(job)
  } catch (error) {
    const current = currentJob()
    if (error instanceof Stopped || current?.id !== job.id || current.status === 'cancelled') return current
    const message = error instanceof Error ? error.message : ''
    const errorCode = message.slice(0, 160) || 'RECIPE_PDF_EXPORT_FAILED'
    const { grouping, totalRecipes: recipe_count, completedVolumes: completed_pdf_files } = current
    report('recipe_pdf_export_failed', { grouping, recipe_count, completed_pdf_files, error: errorCode })
    const failed = { ...current, status: 'failed', stage: 'failed', errorCode } as const
    // A full disk may not even take that. The next start of the app tries again.
    return persistJob(failed).catch(() => (currentJob() === current ? showJob(failed) : currentJob()))
  }
}

async function run({ id, stage, brokenPrints = 0 }: RecipePdfExportJob): Promise<RecipePdfExportJob> {
  if (stage === 'rendering_pdf') {
    // The app ended while it printed this file. One that always ends it must not do so at every start.
    const { brokenPrints: count = 0 } = await write(id, { brokenPrints: brokenPrints + 1 })
    if (count >= MOST_BROKEN_PRINTS) throw new Error('RECIPE_PDF_PRINTING_BREAKS_OFF')
  }
  let job = jobInHand(id)
  await makeDirectory(job.outputDirectoryUri)
  const recipes = sortRecipesForPdf(await readJobRecipeSnapshot(job))
  if (recipes.length === 0) throw new Error('RECIPE_PDF_NO_RECIPES')
  const batches = buildBatchesForGrouping(recipes, job.language, job.grouping, job.recipesPerVolume)
  if (batches.length !== job.totalVolumes || recipes.length !== job.totalRecipes) {
    // Other recipes stand in the volumes now: those that are printed would repeat some and lack others.
    await Promise.all(job.outputs.map(({ uri }) => deleteFile(uri).catch(() => {})))
    job = await write(id, {
      totalRecipes: recipes.length,
      totalVolumes: batches.length,
      recipeIds: recipes.map(recipe => recipe.id),
      outputs: [],
      completedVolumes: 0,
    })
  }
  await keepFinished(job)

  for (const batch of batches) {
    const isFinished = jobInHand(id).outputs.some(({ volumeNumber }) => volumeNumber === batch.outputNumber)
    if (isFinished) continue
    const output = await renderVolume(id, batch, recipes)
    const others = jobInHand(id).outputs.filter(({ volumeNumber }) => volumeNumber !== output.volumeNumber)
    const outputs = [...others, output].sort((a, b) => a.volumeNumber - b.volumeNumber)
    await write(id, { outputs, completedVolumes: outputs.length, brokenPrints: undefined })
  }

  const { totalVolumes, currentVolumeImages } = jobInHand(id)
  const completed = await write(id, {
    status: 'completed',
    stage: 'completed',
    currentVolume: totalVolumes,
    completedVolumes: totalVolumes,
    currentImage: currentVolumeImages,
    completedAt: now(),
    errorCode: null,
  })
  const { grouping, layout, totalRecipes, outputs } = completed
  report('recipe_pdf_export_completed', {
    layout,
    grouping,
    recipe_count: totalRecipes,
    ...(grouping === 'category' && { category_count: countCategories(completed) }),
    pdf_file_count: outputs.length,
  })
  return tellCompleted(completed)
}

async function tellCompleted(job: RecipePdfExportJob): Promise<RecipePdfExportJob> {
  const isTold = await notifyCompleted(job)
  // The user may have begun the next job meanwhile.
  return isTold && currentJob() === job ? persistJob({ ...job, notificationSentAt: now() }) : job
}

/** The job as it stands, which the user may have stopped or replaced meanwhile. */
function jobInHand(id: string): RecipePdfExportJob {
  const job = currentJob()
  if (job?.id !== id || (job.status !== 'running' && job.status !== 'queued')) throw new Stopped()
  return job
}

const write = (id: string, changes: Partial<RecipePdfExportJob>): Promise<RecipePdfExportJob> =>
  persistJob({ ...jobInHand(id), ...changes })

/** Forgets the files that the system or the user has cleared away: they are made again. */
async function keepFinished(job: RecipePdfExportJob): Promise<void> {
  const areThere = await Promise.all(job.outputs.map(({ uri }) => isFile(uri)))
  const outputs = job.outputs.filter((_, index) => areThere[index])
  if (outputs.length < job.outputs.length) await write(job.id, { outputs, completedVolumes: outputs.length })
}

export async function isFile(uri: string): Promise<boolean> {
  const { exists, size } = await fileInfo(uri).catch(() => ({ exists: false, size: 0 }))
  return exists && size !== 0
}

async function renderVolume(
  id: string,
  batch: RecipePdfExportBatch,
  allRecipes: Recipe[],
): Promise<RecipePdfExportOutput> {
  const { outputNumber, category, categoryVolumeNumber, categoryTotalVolumes, categoryRecipeCount } = batch
  const ofCategory =
    category === undefined
      ? {}
      : { category, categoryVolumeNumber, categoryTotalVolumes, categoryRecipeCount }
  await write(id, {
    status: 'running',
    stage: 'preparing_images',
    currentVolume: outputNumber,
    currentCategory: category,
    currentCategoryVolume: ofCategory.categoryVolumeNumber,
    currentCategoryTotalVolumes: ofCategory.categoryTotalVolumes,
    errorCode: null,
  })
  // Every start looks for an unfinished job, and most find none: what draws its pages is loaded with the first volume.
  const { buildVolumeDocument } = await import('./volumeDocument')
  const { document, recipesLackingPictures } = await buildVolumeDocument(jobInHand(id), batch, allRecipes, {
    check: () => void jobInHand(id),
    tell: async (currentImage, currentVolumeImages) => {
      const isNews = currentImage === currentVolumeImages || currentImage % IMAGES_BETWEEN_WRITES === 0
      if (isNews) await write(id, { currentImage, currentVolumeImages })
    },
  })
  const job = await write(id, { stage: 'rendering_pdf' })
  const printed = await print(document, job.layout === 'compact' ? A5 : A4)
  try {
    const { outputDirectoryUri, ...names } = jobInHand(id)
    const fileName = pdfFileName(names, batch)
    const uri = outputDirectoryUri + encodeURIComponent(fileName)
    await deleteFile(uri).catch(() => {})
    // A copy would need the room twice.
    await moveFile(printed.uri, uri)
    if (!(await isFile(uri))) throw new Error('RECIPE_PDF_OUTPUT_MISSING')
    return {
      volumeNumber: outputNumber,
      ...ofCategory,
      uri,
      fileName,
      recipeCount: batch.recipes.length,
      pageCount: printed.pageCount,
      ...(recipesLackingPictures.length > 0 && { recipesLackingPictures }),
    }
  } finally {
    await deleteFile(printed.uri).catch(() => {})
  }
}

async function print(document: string, paper: typeof A4): Promise<PrintedPdf> {
  let callOff = () => {}
  const silence = new Promise<never>((_, reject) => {
    // Minute by minute: a phone that sleeps stops the printer too, and all that time would count at once.
    const wait = (minutes: number) => {
      if (minutes === 0) reject(new Error('RECIPE_PDF_PRINTER_SILENT'))
      else callOff = clock.after(60_000, () => wait(minutes - 1))
    }
    wait(PRINTED_WITHIN_MINUTES)
  })
  return Promise.race([printToPdf(document, paper), silence]).finally(() => callOff())
}

function report(action: string, params: Record<string, string | number>): void {
  reportAction(action, { route: ROUTE, params })
}
