import { useLanguage } from '../../frame/LanguageProvider'
import { NameListSheet } from '../nameList/NameListSheet'
import { NameRow } from '../nameList/NameRow'
import { SettingItem } from '../SettingItem'
import { useSettingsSheet } from '../SettingsSheet'
import { trackSettingsEvent } from '../settingsEvents'
import { useRecipeCategories } from './useRecipeCategories'

/** What the recipes are filed under. */
export function CategorySetting() {
  const { t } = useLanguage()
  const sheet = useSettingsSheet()
  const categories = useRecipeCategories()
  const { rows, fields, isUnreadable, isLoading } = categories
  const isCounted = !isUnreadable && (!isLoading || rows.length > 0)
  return (
    <>
      <SettingItem
        icon="bookmark"
        title={t('settings.recipeCategories')}
        subtitle={isCounted ? rows.length + t('settings.categoriesCount', rows.length) : undefined}
        onPress={() => {
          trackSettingsEvent('settings_open_category_settings')
          sheet.open()
        }}
      />
      <NameListSheet
        sheet={sheet}
        title={t('settings.categoryManagement')}
        share={0.8}
        rows={rows}
        fields={fields}
        isUnreadable={isUnreadable}
        addLabel={t('settings.addNewCategory')}
        nameLabel={t('settings.enterCategoryName')}
        renderRow={row => (
          <NameRow
            row={row}
            fields={fields}
            nameLabel={t('settings.enterCategoryName')}
            reorderLabel={t('settings.reorderCategory', row.name)}
            // It takes its recipes along, so they must be known first.
            canDelete={!isLoading}
            onDelete={() => categories.handleDeleteCategory(row.id)}
          />
        )}
        onAdd={categories.handleAddCategory}
        onToggleEditing={categories.handleToggleCategoryActions}
        onDragEnd={categories.handleCategoryDragEnd}
      />
    </>
  )
}
