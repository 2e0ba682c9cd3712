import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { storingFailure } from '../../frame/texts/failureText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { ChangeForm } from './useRecipeForm'

const without = (tag: string) => (tags: string[]) => tags.filter(other => other !== tag)
const withTag = (tag: string) => (tags: string[]) => (tags.includes(tag) ? tags : [...tags, tag])

/** Chooses among the user's tags for one recipe, and adds or deletes tags. */
export function useTagChoice(change: ChangeForm) {
  const { t } = useLanguage()
  const { tags, addTag, removeTag } = useDatabase()
  const { run } = useOneAtATime()
  /** The name being typed; null while there is no field for it. */
  const [newTag, setNewTag] = useState<string | null>(null)

  const select = (edit: (selected: string[]) => string[]) =>
    change(({ selectedTags }) => ({ selectedTags: edit(selectedTags) }))
  const sayFailed = (error: unknown) =>
    showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))

  /** By its name as the user reads it, too. */
  const findTag = (name: string) => tags.find(tag => tag === name || recipeLabel(t, tag) === name)

  function handleSelectTag(tag: string) {
    select(selected => (selected.includes(tag) ? without(tag) : withTag(tag))(selected))
  }

  /** Answers whether the tag was added. */
  async function handleAddTag(): Promise<boolean> {
    const tag = newTag?.trim()
    if (!tag) {
      showAlert(t('common.notice'), t('recipes.tagNameRequired'))
      return false
    }
    if (findTag(tag)) {
      showAlert(t('common.notice'), t('settings.tagExists'))
      return false
    }
    try {
      await addTag(tag)
    } catch (error) {
      sayFailed(error)
      return false
    }
    select(withTag(tag))
    setNewTag(null)
    return true
  }

  /** A name that still stands in the field is a tag that was meant for the recipe. */
  async function handleConfirm(close: () => void) {
    const name = newTag?.trim()
    const known = name && findTag(name)
    if (known) select(withTag(known))
    if (!name || known || (await handleAddTag())) close()
  }

  async function handleDeleteTag(tag: string) {
    const message = t('settings.deleteTagConfirm', recipeLabel(t, tag))
    if (!(await askBeforeLoss(t, t('settings.deleteTag'), message))) return
    await removeTag(tag).then(() => select(without(tag)), sayFailed)
  }

  return {
    tags,
    newTag,
    setNewTag,
    handleSelectTag,
    handleAddTag: () => run(handleAddTag),
    handleConfirm: (close: () => void) => run(() => handleConfirm(close)),
    handleDeleteTag,
  }
}
