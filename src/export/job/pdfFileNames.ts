import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import type { RecipePdfExportJob } from './exportJob'
import type { RecipePdfExportBatch } from './pdfBatches'

const LONGEST_NAME = 48

/** A category as a part of a file's name, on every system. All Chinese files are named in Simplified characters. */
export function safeCategoryFileName(name: string, language: ResolvedLanguage): string {
  const plain = recipeLabel(translators[language === 'en' ? 'en' : 'zh'], name)
    .replace(/\p{Cc}/gu, '')
    .replace(/[\\/:*?"<>|]/g, '-')
    .replace(/\s+/g, ' ')
    .replace(/-+/g, '-')
    .replace(/^[. -]+|[. -]+$/g, '')
  // A cut through an emoji would leave half of it.
  return plain.slice(0, LONGEST_NAME).replace(/\p{Cs}/gu, '') || 'uncategorized'
}

/** The file's name. Categories that read alike on disk are told apart by a number. */
export function pdfFileName(
  { language, createdAt, outputs }: Pick<RecipePdfExportJob, 'language' | 'createdAt' | 'outputs'>,
  batch: RecipePdfExportBatch,
): string {
  const { category, categoryVolumeNumber, categoryTotalVolumes, outputNumber } = batch
  const isEnglish = language === 'en'
  const [number, total] = [categoryVolumeNumber, categoryTotalVolumes].map(count =>
    String(count).padStart(2, '0'),
  )
  const part = category === undefined ? '' : `-${safeCategoryFileName(category, language)}`
  const numbers = isEnglish ? `-vol-${number}-of-${total}` : `-第${number}册-共${total}册`
  const isNumbered = category === undefined || categoryTotalVolumes > 1
  const date = createdAt.slice(0, 10)
  const name = (isEnglish ? `quorvel-${date}` : `${date}-Quorvel`) + part + (isNumbered ? numbers : '')

  const taken = new Set(
    outputs.filter(output => output.volumeNumber !== outputNumber).map(({ fileName }) => fileName),
  )
  let free = `${name}.pdf`
  for (let count = 2; taken.has(free); count++) free = `${name}-${count}.pdf`
  return free
}
