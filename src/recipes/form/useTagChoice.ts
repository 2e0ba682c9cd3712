import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import type { ChangeForm } from './useRecipeForm'

const without = (tag: string) => (tags: string[]) => tags.filter(other => other !== tag)
const withTag = (tag: string) => (tags: string[]) => (tags.includes(tag) ? tags : [...tags, tag])

/** Chooses among the user's tags for one recipe, and adds or deletes tags. */
export function useTagChoice(change: ChangeForm) {
  const { t } = useLanguage()
  const { tags, addTag, removeTag } = useDatabase()
  /** The name being typed; null while there is no field for it. */
  const [newTag, setNewTag] = useState<string | null>(null)

  const select = (edit: (selected: string[]) => string[]) =>
    change(({ selectedTags }) => ({ selectedTags: edit(selectedTags) }))
  const sayFailed = () => showAlert(t('common.error'), t('recipes.saveFailed'))

  function handleSelectTag(tag: string) {
    select(selected => (selected.includes(tag) ? without(tag) : withTag(tag))(selected))
  }

  async function handleAddTag() {
    const tag = newTag?.trim()
    if (!tag) return showAlert(t('common.notice'), t('recipes.tagNameRequired'))
    if (tags.includes(tag)) return showAlert(t('common.notice'), t('settings.tagExists'))
    try {
      await addTag(tag)
    } catch {
      return sayFailed()
    }
    select(withTag(tag))
    setNewTag(null)
  }

  function handleDeleteTag(tag: string) {
    showAlert(t('settings.deleteTag'), t('settings.deleteTagConfirm', tag), [
      { text: t('common.cancel'), style: 'cancel' },
      {
        text: t('common.delete'),
        style: 'destructive',
        onPress: () => void removeTag(tag).then(() => select(without(tag)), sayFailed),
      },
    ])
  }

  return { tags, newTag, setNewTag, handleSelectTag, handleAddTag, handleDeleteTag }
}
