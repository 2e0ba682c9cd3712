import { useEffect, useState } from 'react'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { createTasteStore } from './tasteStore'
import {
  type AiTasteOption,
  addCustomTaste,
  deleteTaste,
  listTasteOptions,
  NO_TASTES,
  type Tastes,
} from './tastes'

interface TastesOptions {
  /** They are read anew whenever they come into view. */
  visible: boolean
  /** Asked before each change. */
  mayChange: () => boolean
}

/** The tastes that there are to choose from, and those that the user has chosen. */
export function useTastes({ visible, mayChange }: TastesOptions) {
  const { t } = useLanguage()
  const [tastes, setTastes] = useState(NO_TASTES)
  /** What is written into the field for a new one, while that is open. */
  const [newTaste, setNewTaste] = useState<string>()
  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    setWasVisible(visible)
    setNewTaste(undefined)
  }
  const [store] = useState(() => createTasteStore(setTastes))
  useEffect(() => {
    if (visible) void store.load()
  }, [visible, store])

  function changeTastes(edit: (tastes: Tastes) => Partial<Tastes>) {
    if (mayChange()) void store.change(edit)
  }

  /** The tastes with the one that was written; none when there is no such taste to add. */
  function submitNewTaste(): Tastes | undefined {
    const label = newTaste?.trim() ?? ''
    const isSame = (option: AiTasteOption) => option.label.trim().toLowerCase() === label.toLowerCase()
    const refusal = !label
      ? 'plan.aiTaste.nameRequired'
      : listTasteOptions(tastes, t).some(isSame) && 'plan.aiTaste.exists'
    if (refusal) return void showAlert(t('common.notice'), t(refusal))
    changeTastes(current => addCustomTaste(current, label))
    setNewTaste(undefined)
    return { ...tastes, ...addCustomTaste(tastes, label) }
  }

  /** What was written isn't lost to a button that closes the field. */
  function closeNewTaste(): Tastes | undefined {
    if (newTaste?.trim()) return submitNewTaste()
    setNewTaste(undefined)
    return tastes
  }

  async function askToDeleteTaste({ id, label }: AiTasteOption) {
    if (await askBeforeLoss(t, t('plan.aiTaste.deleteTitle'), t('plan.aiTaste.deleteConfirm', label)))
      changeTastes(current => deleteTaste(current, id))
  }

  return { tastes, changeTastes, newTaste, setNewTaste, submitNewTaste, closeNewTaste, askToDeleteTaste }
}
