import { useEffect, useState } from 'react'
import { isStorageFull } from '../../domain/storageFull'
import { useLanguage } from '../../frame/LanguageProvider'
import { foodName } from '../../frame/texts/foodName'
import { useOneAtATime } from '../../frame/useOneAtATime'
import {
  canonicalNameOf,
  detailsOfForm,
  type EditedPantryItem,
  findProblem,
  hasChanged,
  NameTakenError,
  newIdentity,
  openPantryItemForm,
  type PantryItemDetails,
  type PantryItemForm,
  type PantryItemIdentity,
} from './pantryItemForm'

export interface PantryItemEditing {
  item: EditedPantryItem
  /** Stores the food. The identity comes with a new food and with one that was renamed. */
  onSave: (details: PantryItemDetails, identity?: PantryItemIdentity) => Promise<void>
  onBusyChange?: (busy: boolean) => void
  /** Tells whether closing the form would lose something. */
  onUnsavedChange?: (isUnsaved: boolean) => void
  /** The food is a new one. */
  editableName?: boolean
  /** Names that the food may not take. */
  existingNames?: string[]
}

const PROBLEM_TEXTS = {
  nameRequired: 'pantryDetail.nameRequired',
  nameTaken: 'shopping.pantryAlreadyExists',
  invalidDate: 'pantryDetail.invalidDate',
  notStored: 'pantryMeal.writeFailed',
  storageFull: 'common.storageFull',
} as const

/** What the editor of one food holds, and how it is handed over. */
export function usePantryItemEditor({
  item,
  onSave,
  onBusyChange,
  onUnsavedChange,
  editableName = false,
  existingNames = [],
}: PantryItemEditing) {
  const { t } = useLanguage()
  const [openedForm] = useState(() => openPantryItemForm(item, editableName, new Date()))
  const [form, setForm] = useState(openedForm)
  const [problem, setProblem] = useState<keyof typeof PROBLEM_TEXTS>()
  const { run, isBusy: isSaving } = useOneAtATime(onBusyChange)

  const isUnsaved = hasChanged(form, openedForm)
  useEffect(() => {
    onUnsavedChange?.(isUnsaved)
    return () => onUnsavedChange?.(false)
  }, [isUnsaved, onUnsavedChange])

  async function save() {
    const found = findProblem(form, existingNames)
    setProblem(found)
    if (found) return
    await run(() =>
      onSave(detailsOfForm(form), newIdentity(form, item, editableName)).catch(error => {
        const otherwise = isStorageFull(error) ? 'storageFull' : 'notStored'
        setProblem(error instanceof NameTakenError ? 'nameTaken' : otherwise)
      }),
    )
  }

  return {
    form,
    isSaving,
    problemText: problem && t(PROBLEM_TEXTS[problem], foodName(t, canonicalNameOf(form.name))),
    change: (step: (form: PantryItemForm) => PantryItemForm) => setForm(step),
    /** For changes that may have mended what was wrong. */
    correct(step: (form: PantryItemForm) => PantryItemForm) {
      setForm(step)
      setProblem(undefined)
    },
    save,
  }
}

export type PantryItemEditorState = ReturnType<typeof usePantryItemEditor>
