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
  const [store] = useState(() => createTasteStore(setTastes))
  useEffect(() => {
    if (visible) void store.load()
  }, [visible, store])

  function changeTastes(edit: (tastes: Tastes) => Partial<Tastes>) {
    if (mayChange()) void store.change(edit)
  }

  /** False when there is no such taste to add. */
  function addTaste(text: string): boolean {
    const label = text.trim()
    const isSame = (option: AiTasteOption) => option.label.trim().toLowerCase() === label.toLowerCase()
    const refusal = !label
      ? 'plan.aiTaste.nameRequired'
      : listTasteOptions(tastes, t).some(isSame) && 'plan.aiTaste.exists'
    if (refusal) showAlert(t('common.notice'), t(refusal))
    else changeTastes(current => addCustomTaste(current, label))
    return !refusal
  }

  async function askToDeleteTaste({ id, label }: AiTasteOption) {
    if (await askBeforeLoss(t, t('plan.aiTaste.deleteTitle'), t('plan.aiTaste.deleteConfirm', label)))
      changeTastes(current => deleteTaste(current, id))
  }

  return { tastes, changeTastes, addTaste, askToDeleteTaste }
}
