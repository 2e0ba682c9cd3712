import { readInPieces } from './files'

const OVERLAP = 100

/** How many pages a PDF holds. Android's printer only guesses. */
export async function countPdfPages(uri: string): Promise<number | undefined> {
  let most: number | undefined
  let end = ''
  await readInPieces(uri, piece => {
    // The bytes as letters: only the file's own words matter, not its pictures.
    let text = end
    for (let start = 0; start < piece.length; start += 8192) {
      text += String.fromCharCode(...piece.subarray(start, start + 8192))
    }
    for (const [, count] of text.matchAll(/\/Type\s*\/Pages\b[^>]*?\/Count\s+(\d+)/g)) {
      most = Math.max(most ?? 0, Number(count))
    }
    end = text.slice(-OVERLAP)
  })
  return most
}
