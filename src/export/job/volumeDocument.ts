import type { Recipe } from '../../domain/records'
import type { RecipePdfImageData } from '../document/printedPictures'
import { buildRecipePdfHtml } from '../document/recipePdfHtml'
import type { RecipePdfExportJob } from './exportJob'
import type { RecipePdfExportBatch } from './pdfBatches'
import { isLostFile, listPictures, type PrintedPicture, printablePicture } from './volumePictures'

/** Android shows a longer document as an empty page. */
const MOST_DOCUMENT_LETTERS = 12 * 1024 * 1024
const SMALLEST_PICTURES = 1 / 16

/** Who waits for a volume. */
interface Reader {
  /** Fails when the volume isn't wanted any more. */
  check(): void
  tell(readyPictures: number, allPictures: number): Promise<unknown>
}

const QUIET_READER: Reader = { check() {}, async tell() {} }

interface VolumeDocument {
  document: string
  /** The names of recipes of which it lacks a picture. */
  recipesLackingPictures: string[]
}

/** A volume with its pictures, as large as the printer takes it. */
export async function buildVolumeDocument(
  job: Pick<RecipePdfExportJob, 'language' | 'totalRecipes' | 'createdAt' | 'layout'>,
  batch: RecipePdfExportBatch,
  allRecipes: Recipe[],
  reader: Reader = QUIET_READER,
): Promise<VolumeDocument> {
  const { categoryVolumeNumber, categoryTotalVolumes, category, categoryRecipeCount, recipes } = batch
  const pictures = listPictures(recipes)
  for (let scale = 1; ; scale /= 2) {
    const imageData = await buildVolumeImages(pictures, scale, reader)
    const isBare = pictures.length > 0 && Object.keys(imageData).length === 0
    if (isBare && !(await isFaultOfPictures(listPictures(allRecipes), reader))) {
      throw new Error('RECIPE_PDF_IMAGES_UNAVAILABLE')
    }
    const document = buildRecipePdfHtml({
      recipes,
      language: job.language,
      volumeNumber: categoryVolumeNumber,
      totalVolumes: categoryTotalVolumes,
      totalRecipeCount: job.totalRecipes,
      ...(category !== undefined && { categoryName: category, categoryRecipeCount }),
      generatedAt: new Date(job.createdAt),
      imageData,
      layout: job.layout,
    })
    if (document.length < MOST_DOCUMENT_LETTERS || isBare || scale <= SMALLEST_PICTURES) {
      const isLacking = (recipe: Recipe) => listPictures([recipe]).some(({ key }) => !imageData[key])
      return { document, recipesLackingPictures: recipes.filter(isLacking).map(({ name }) => name) }
    }
  }
}

async function buildVolumeImages(
  pictures: PrintedPicture[],
  scale: number,
  reader: Reader,
): Promise<RecipePdfImageData> {
  const imageData: RecipePdfImageData = {}
  await reader.tell(0, pictures.length)
  for (const [index, { key, uri, width }] of pictures.entries()) {
    reader.check()
    const picture = await printablePicture(uri, Math.round(width * scale))
    if (picture) imageData[key] = picture
    await reader.tell(index + 1, pictures.length)
  }
  return imageData
}

/** Files may be lost and a link may be dead. When none of several others can be had, something else is wrong. */
async function isFaultOfPictures(pictures: PrintedPicture[], reader: Reader): Promise<boolean> {
  const unreadable = new Set<string>()
  for (const uri of new Set(pictures.map(({ uri }) => uri))) {
    reader.check()
    if (await printablePicture(uri, 100)) return true
    if (!(await isLostFile(uri))) unreadable.add(uri)
  }
  return unreadable.size < 2
}
