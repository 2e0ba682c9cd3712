import { useState } from 'react'

export interface NamedRow {
  id: string
  /** As it is shown. */
  name: string
}

export type NameFields = ReturnType<typeof useNameFields>

/** What the user types into a list of names. None of it is stored yet. */
export function useNameFields(rows: NamedRow[]) {
  const [isEditing, setIsEditing] = useState(false)
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map())
  const [focusedId, setFocusedId] = useState<string | null>(null)
  /** The name of a row to be; null while there is no field for one. */
  const [newName, setNewName] = useState<string | null>(null)

  const textOf = ({ id, name }: NamedRow) => typed.get(id) ?? name
  const isNewNameTyped = !!newName?.trim()
  const isChanged = rows.some(row => textOf(row) !== row.name)

  return {
    isEditing,
    startEditing: () => setIsEditing(true),
    textOf,
    typeName: (id: string, text: string) => setTyped(before => new Map(before).set(id, text)),
    /** The row is gone, and what was typed into it. */
    forgetName: (id: string) => setTyped(before => new Map([...before].filter(([other]) => other !== id))),
    /** What the names would become, in the order of the rows. */
    names: rows.map(row => textOf(row).trim()),
    isChanged,
    focusedId,
    focus: setFocusedId,
    blur: (id: string) => setFocusedId(focused => (focused === id ? null : focused)),
    newName,
    setNewName,
    isNewNameTyped,
    hasUnsavedInput: isNewNameTyped || isChanged,
    /** The typed names are stored, or given up. */
    stopEditing() {
      setIsEditing(false)
      setTyped(new Map())
      setFocusedId(null)
    },
  }
}
