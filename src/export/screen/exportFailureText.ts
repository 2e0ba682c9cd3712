/*
 * Turns the error code of a job into a sentence for the user, by a check for full storage and then
 * a table.
 */
import { isStorageFull } from '../../domain/storageFull'
import type { TextKey, Translate } from '../../frame/texts'
import {
  PRINTER_BUSY,
  PRINTER_MISSING,
  PRINTER_PRIVATE,
  PRINTER_UNREACHABLE,
} from '../../platform/printingFailures'
import type { RecipePdfExportJob } from '../job/exportJob'

/**
 * Keys are the exact codes a job stores. A new code needs an entry here, or it gets the general
 * text.
 */
const FAILURES: Record<string, TextKey> = {
  [PRINTER_MISSING]: 'recipePdf.failedPrinterMissing',
  [PRINTER_PRIVATE]: 'recipePdf.failedPrinterPrivate',
  [PRINTER_BUSY]: 'backEnd.busy',
  [PRINTER_UNREACHABLE]: 'recipePdf.failedPrinterUnreachable',
  RECIPE_PDF_PRINTER_SILENT: 'recipePdf.failedPrinterSilent',
  RECIPE_PDF_PRINTING_BREAKS_OFF: 'recipePdf.failedBreaksOff',
  RECIPE_PDF_IMAGES_UNAVAILABLE: 'recipePdf.failedImages',
  RECIPE_PDF_NO_RECIPES: 'recipePdf.failedNoRecipes',
}

/** What stopped an export, and what helps. */
export function exportFailureText(
  t: Translate,
  { errorCode, currentVolume }: Pick<RecipePdfExportJob, 'errorCode' | 'currentVolume'>,
): string {
  const code = errorCode ?? ''
  if (isStorageFull(code)) return t('recipePdf.failedStorageFull')
  // The volume goes along with each of these texts, so a failure at volume 3 passes 3.
  return t(FAILURES[code] ?? 'recipePdf.failedOtherwise', currentVolume)
}
