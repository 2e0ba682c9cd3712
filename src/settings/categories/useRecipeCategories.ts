import { Keyboard } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { useAfterKeyboard } from '../../frame/controls/useCloseAfterKeyboard'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { storingFailure } from '../../frame/texts/failureText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { type NamedRow, useNameFields } from '../nameList/useNameFields'
import { useSettingsMessages } from '../settingsMessages'
import { useShownAhead } from '../useShownAhead'
import { listCategoryRenames, storedCategoryName } from './categoryNames'

/** The user's recipe categories, and everything that the settings do to them. */
export function useRecipeCategories() {
  const { t } = useLanguage()
  const { showSheetSuccess } = useSettingsMessages()
  const { recipes, isLoading, failures, ...database } = useDatabase()
  const [categories, showWhile] = useShownAhead(database.categories)
  const rows = categories.map((name): NamedRow => ({ id: name, name: recipeLabel(t, name) }))
  const fields = useNameFields(rows)
  const afterKeyboard = useAfterKeyboard()
  const adding = useOneAtATime()
  const renaming = useOneAtATime()

  const sayExists = () => showAlert(t('common.notice'), t('settings.categoryExists'))
  const sayFailed = (error: unknown) =>
    showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))

  async function handleAddCategory() {
    const typed = fields.readNewName()
    if (!typed) return fields.stopAdding()
    Keyboard.dismiss()
    const name = storedCategoryName(typed, categories, t)
    if (categories.includes(name)) return sayExists()
    try {
      await database.addCategory(name)
    } catch (error) {
      return sayFailed(error)
    }
    fields.stopAdding()
    showSheetSuccess(t('common.success'), t('settings.categoryAdded'))
  }

  async function deleteCategory(name: string) {
    const label = recipeLabel(t, name)
    const recipeCount = recipes.filter(recipe => recipe.category?.trim() === name).length
    const message =
      recipeCount > 0
        ? t('settings.deleteCategoryWithRecipesConfirm', label, recipeCount)
        : t('settings.deleteCategoryConfirm', label)
    if (!(await askBeforeLoss(t, t('settings.deleteCategory'), message))) return
    await database.removeCategory(name).catch(sayFailed)
  }

  async function handleToggleCategoryActions() {
    Keyboard.dismiss()
    if (!fields.isEditing) return fields.startEditing()
    fields.stopAdding()
    const names = fields.readNames()
    if (names.includes('')) return showAlert(t('common.notice'), t('settings.enterCategoryName'))
    const renames = listCategoryRenames(names, categories, t)
    try {
      if (renames.length > 0) await database.renameCategories(renames)
    } catch (error) {
      return error instanceof Error && error.message === 'CATEGORY_EXISTS' ? sayExists() : sayFailed(error)
    }
    fields.stopEditing()
  }

  return {
    rows,
    fields,
    isUnreadable: !!(failures.categories || failures.recipes),
    isLoading,
    handleAddCategory: () => adding.run(handleAddCategory),
    handleDeleteCategory: (name: string) => afterKeyboard(() => void deleteCategory(name)),
    handleToggleCategoryActions: () => renaming.run(handleToggleCategoryActions),
    handleCategoryDragEnd({ data }: { data: NamedRow[] }) {
      const names = data.map(row => row.id)
      showWhile(names, () => database.reorderCategories(names)).catch(sayFailed)
    },
  }
}
