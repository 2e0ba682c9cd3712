import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { ALL_CATEGORIES, listCategoryChoices } from '../../domain/recipeCategories'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SearchField } from '../../frame/controls/SearchField'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetFlatList, SheetTextInput } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecipeLine } from '../RecipeLine'
import { useIsLibraryUnread } from '../useIsLibraryUnread'
import { CategoryRow } from './CategoryRow'
import { findOfferedRecipes, type RecipeSelectOption, toggleRecipe } from './offeredRecipes'

interface RecipePickerProps {
  /** Listed in this order. */
  recipes: RecipeSelectOption[]
  /** The ticked recipes. Those that aren't offered stay among them. */
  selected: number[]
  onSelect: (ids: number[]) => void
  onDone: () => void
  /** The user left the sheet without confirming. */
  onClose: () => void
  /** Left out, the sheet starts with all categories and keeps the choice itself. */
  selectedCategory?: string
  onCategoryChange?: (category: string) => void
}

/** Ticks several recipes of the library at once. */
export function RecipeSelectModal({ visible, ...picker }: RecipePickerProps & { visible: boolean }) {
  const { t } = useLanguage()
  return (
    <Sheet
      visible={visible}
      label={t('plan.selectRecipes')}
      onClose={picker.onClose}
      height="70%"
      bottomSafeArea={false}
    >
      <RecipePicker {...picker} />
    </Sheet>
  )
}

function RecipePicker({
  recipes,
  selected,
  onSelect,
  onDone,
  onClose,
  selectedCategory,
  onCategoryChange,
}: RecipePickerProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { categories } = useDatabase()
  const isLibraryUnread = useIsLibraryUnread()
  const [searchText, setSearchText] = useState('')
  const [ownCategory, setOwnCategory] = useState(ALL_CATEGORIES)

  const choices = listCategoryChoices([...categories, ...recipes.map(recipe => recipe.category)])
  const requested = selectedCategory ?? ownCategory
  const category = choices.includes(requested) ? requested : ALL_CATEGORIES
  function chooseCategory(chosen: string) {
    setOwnCategory(chosen)
    onCategoryChange?.(chosen)
  }
  // The category was renamed or deleted since it was chosen.
  useEffect(() => {
    if (category !== requested) onCategoryChange?.(category)
  }, [category, requested, onCategoryChange])

  return (
    <>
      <TitleBar
        title={t('plan.selectRecipes')}
        left={
          <IconButton
            icon="arrow-back"
            label={t('common.back')}
            color={colors.primary}
            disc="onCard"
            onPress={onClose}
          />
        }
        right={<TextButton label={t('common.confirm')} onPress={onDone} />}
      />
      <SearchField text={searchText} onType={setSearchText} Input={SheetTextInput} />
      <CategoryRow choices={choices} chosen={category} onChoose={chooseCategory} />
      <SoftEdge onSheet />
      <SheetFlatList
        data={findOfferedRecipes(recipes, category, searchText)}
        keyExtractor={({ id }: RecipeSelectOption) => String(id)}
        renderItem={({ item }: { item: RecipeSelectOption }) => (
          <RecipeChoice
            recipe={item}
            isTicked={selected.includes(item.id)}
            onToggle={() => onSelect(toggleRecipe(selected, item.id))}
          />
        )}
        ListEmptyComponent={
          isLibraryUnread ? null : (
            <NothingHere
              icon="restaurant"
              drawing="bowl"
              title={t(recipes.length > 0 ? 'recipes.notFound' : 'plan.aiPlanNoRecipes')}
            />
          )
        }
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingTop: SOFT_EDGE - ROW_PADDING, paddingBottom: insets.bottom + 16 }}
      />
    </>
  )
}

interface RecipeChoiceProps {
  recipe: RecipeSelectOption
  isTicked: boolean
  onToggle: () => void
}

function RecipeChoice({ recipe, isTicked, onToggle }: RecipeChoiceProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={isTicked}
      accessibilityLabel={recipe.name}
      onPress={onToggle}
      style={({ pressed }) => [styles.choice, pressed && { backgroundColor: colors.surfaceAlt }]}
    >
      <Icon
        name={isTicked ? 'check-box' : 'check-box-outline-blank'}
        size={24}
        color={isTicked ? colors.primary : colors.textMuted}
      />
      <RecipeLine recipe={recipe} pictureSize={52} />
    </Pressable>
  )
}

const ROW_PADDING = 8

const styles = StyleSheet.create({
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: ROW_PADDING,
  },
})
