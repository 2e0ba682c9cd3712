/** The ingredient rows and the steps of a form are changed by their id: a picture may arrive when others moved. */
interface Row {
  id: string
}

/** Changes the rows as they are when the change is carried out. */
export type ChangeRows<R extends Row> = (change: (rows: R[]) => R[]) => void

export const withChangedRow =
  <Changes extends object>(id: string, changes: Changes) =>
  <R extends Row & Partial<Changes>>(rows: R[]): R[] =>
    rows.map(row => (row.id === id ? { ...row, ...changes } : row))

export const withoutRow =
  (id: string) =>
  <R extends Row>(rows: R[]): R[] =>
    rows.filter(row => row.id !== id)

export const inOrderOf =
  (ids: string[]) =>
  <R extends Row>(rows: R[]): R[] =>
    [...rows].sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id))
