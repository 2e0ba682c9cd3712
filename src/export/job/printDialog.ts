import { openPrintDialog } from '../../platform/printing'
import type { RecipePdfExportJob } from './exportJob'
import { readJobRecipeSnapshot } from './jobRecipes'
import { buildBatchesForGrouping, type RecipePdfExportBatch } from './pdfBatches'
import { buildVolumeDocument } from './volumeDocument'

/** The volumes that a job makes, or would make. */
export async function planVolumes(job: RecipePdfExportJob): Promise<RecipePdfExportBatch[]> {
  const recipes = await readJobRecipeSnapshot(job)
  return buildBatchesForGrouping(recipes, job.language, job.grouping, job.recipesPerVolume)
}

/** Nobody hears whether the user prints the volume, so it never counts as done. */
export async function printVolumeByDialog(
  job: RecipePdfExportJob,
  volumes: RecipePdfExportBatch[],
  volume: RecipePdfExportBatch,
  title: string,
): Promise<void> {
  const allRecipes = volumes.flatMap(({ recipes }) => recipes)
  const { document } = await buildVolumeDocument(job, volume, allRecipes)
  await openPrintDialog(document, `Quorvel ${title}`)
}
