import type { Translate } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import type { RecipePdfExportJob, RecipePdfExportOutput } from '../job/exportJob'

/** Full only when all is done: after the last file there is still something to write. */
export function jobProgress(
  job: Pick<RecipePdfExportJob, 'status' | 'completedVolumes' | 'totalVolumes'> | null,
): number {
  if (job?.status === 'completed') return 1
  if (!job || job.totalVolumes <= 0) return 0
  return Math.min(0.99, job.completedVolumes / job.totalVolumes)
}

/** The files of one category. */
export interface FileGroup {
  category: string
  outputs: RecipePdfExportOutput[]
}

/** In the user's order of categories; those that have left the library come after them, and what has none comes last. */
export function groupFiles(
  outputs: RecipePdfExportOutput[],
  categories: string[],
  uncategorized: string,
): FileGroup[] {
  const groups = new Map<string, RecipePdfExportOutput[]>()
  for (const output of outputs) {
    const category = output.category || uncategorized
    groups.set(category, [...(groups.get(category) ?? []), output])
  }
  const placeOf = ({ category }: FileGroup) => {
    const place = categories.indexOf(category)
    if (place >= 0) return place
    return categories.length + (category === uncategorized ? 1 : 0)
  }
  const listed = [...groups].map(([category, files]) => ({ category, outputs: files }))
  return listed.sort((a, b) => placeOf(a) - placeOf(b))
}

type NamedOutput = Pick<
  RecipePdfExportOutput,
  'category' | 'categoryVolumeNumber' | 'categoryTotalVolumes' | 'volumeNumber'
>

export function outputName(t: Translate, output: NamedOutput): string {
  const { category, categoryVolumeNumber = 1, categoryTotalVolumes = 1, volumeNumber } = output
  if (!category) return t('recipePdf.volumeName', volumeNumber)
  const name = recipeLabel(t, category)
  return categoryTotalVolumes > 1
    ? t('recipePdf.categoryVolumeName', name, categoryVolumeNumber, categoryTotalVolumes)
    : name
}

const MOST_NAMED = 5

/** Says which recipes the files show without a picture of theirs. */
export function namePicturesLeftOut(t: Translate, recipes: string[]): string {
  const names = recipes.slice(0, MOST_NAMED).join(t('common.listComma'))
  return recipes.length > MOST_NAMED
    ? t('recipePdf.picturesLackingMore', recipes.length, names)
    : t('recipePdf.picturesLacking', names)
}

/** "2026/03/07 18:05", in local time. */
export function formatGeneratedTime(time: string): string {
  const date = new Date(time)
  if (Number.isNaN(date.getTime())) return ''
  const [month, day, hour, minute] = [
    date.getMonth() + 1,
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
  ].map(part => String(part).padStart(2, '0'))
  return `${date.getFullYear()}/${month}/${day} ${hour}:${minute}`
}
