/** Rows of equal length: what the last one lacks stays empty. */
export function inRows(uris: string[]): (string | undefined)[][] {
  const columns = uris.length === 4 ? 2 : Math.min(uris.length, 3)
  return Array.from({ length: Math.ceil(uris.length / columns) }, (_, row) =>
    Array.from({ length: columns }, (_, column) => uris[row * columns + column]),
  )
}
