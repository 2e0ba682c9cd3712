import { randomUUID } from 'node:crypto'
import { cacheDirectory, writeText } from './files.node'
import type { PrintedPdf } from './printing'

export type { PrintedPdf }

/** Nothing is printed on Node: the file holds the page itself. */
export async function printToPdf(html: string): Promise<PrintedPdf> {
  const uri = `${cacheDirectory()}${randomUUID()}.pdf`
  await writeText(uri, html)
  return { uri, pageCount: 1 }
}

export async function openPrintDialog(): Promise<void> {}
