import { printAsync, printToFileAsync } from 'expo-print'
import { countPdfPages } from './printedPages'

export interface PrintedPdf {
  /** A new file in the cache folder. */
  uri: string
  pageCount: number
}

/** Prints a page to a PDF. The paper is measured in points, 72 to the inch. */
export async function printToPdf(
  html: string,
  paper: { width: number; height: number },
): Promise<PrintedPdf> {
  // The phone's text size is for screens.
  const { uri, numberOfPages } = await printToFileAsync({ html, ...paper, textZoom: 100 })
  // That number is a guess.
  return { uri, pageCount: (await countPdfPages(uri).catch(() => undefined)) ?? numberOfPages }
}

/** Hands a page to the system's print dialog. What the user does there stays unknown. */
export async function openPrintDialog(html: string, _title: string): Promise<void> {
  await printAsync({ html })
}
