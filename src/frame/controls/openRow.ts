export interface SwipedRow {
  close: () => void
}

/** Lets at most one row of a screen show what lies beside it. */
export function createOpenRow() {
  let open: SwipedRow | null = null
  return {
    opens(row: SwipedRow | null) {
      if (row !== open) open?.close()
      open = row
    },
    closes(row: SwipedRow | null) {
      if (row === open) open = null
    },
    close() {
      open?.close()
      open = null
    },
  }
}

export type OpenRow = ReturnType<typeof createOpenRow>
