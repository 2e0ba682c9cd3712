import { useRef, useState } from 'react'

export interface NamedRow {
  id: string
  /** As it is shown. */
  name: string
}

export type NameFields = ReturnType<typeof useNameFields>

/** What the user types into a list of names. None of it is stored yet. */
export function useNameFields(rows: NamedRow[]) {
  const [isEditing, setIsEditing] = useState(false)
  const [isAdding, setIsAdding] = useState(false)
  const [focusedId, setFocusedId] = useState<string | null>(null)
  // The texts are no state: a keystroke would draw the whole list again.
  const typedNames = useRef(new Map<string, string>())
  const typedNewName = useRef('')
  const [isChanged, setIsChanged] = useState(false)
  const [isNewNameTyped, setIsNewNameTyped] = useState(false)

  function typeNewName(text: string) {
    typedNewName.current = text
    setIsNewNameTyped(!!text.trim())
  }

  return {
    isEditing,
    startEditing: () => setIsEditing(true),
    stopEditing: () => setIsEditing(false),
    typeName({ id, name }: NamedRow, text: string) {
      if (text === name) typedNames.current.delete(id)
      else typedNames.current.set(id, text)
      setIsChanged(typedNames.current.size > 0)
    },
    /** What the names would become, in the order of the rows. */
    readNames: () => rows.map(({ id, name }) => (typedNames.current.get(id) ?? name).trim()),
    isChanged,
    focusedId,
    focus: setFocusedId,
    blur: (id: string) => setFocusedId(focused => (focused === id ? null : focused)),

    /** There is a field for the name of another row. */
    isAdding,
    startAdding: () => setIsAdding(true),
    stopAdding() {
      typeNewName('')
      setIsAdding(false)
    },
    typeNewName,
    readNewName: () => typedNewName.current.trim(),
    isNewNameTyped,

    hasUnsavedInput: isChanged || isNewNameTyped,
  }
}
