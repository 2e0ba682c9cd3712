interface ScrolledRows {
  index: number
  count: number
  /** Of all rows together. */
  rowsHeight: number
  /** Of the part that is in sight. */
  listHeight: number
}

/** How far to scroll so that a row being written in stands well inside the list, with its neighbours around it. */
export function scrollOffsetOfRow({ index, count, rowsHeight, listHeight }: ScrolledRows): number {
  const rowHeight = rowsHeight / count
  const place = index >= count - 3 ? 0.7 : index <= 2 ? 0.3 : 0.5
  return Math.max(0, index * rowHeight - place * (listHeight - rowHeight))
}
