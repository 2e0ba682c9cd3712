import type { PrintedPdf } from './printing'

export type { PrintedPdf }

/** A browser prints to paper, or asks its user where to: no file comes of it. */
export async function printToPdf(): Promise<PrintedPdf> {
  throw new Error('A browser prints to no file')
}
