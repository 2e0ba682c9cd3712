import { printToFileAsync } from 'expo-print'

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
  return { uri, pageCount: numberOfPages }
}
