import { useRouter } from 'expo-router'
import { useState } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../data/DatabaseProvider'
import { FloatingAddButton } from '../frame/controls/FloatingAddButton'
import { KitchenAvatar } from '../frame/controls/KitchenAvatar'
import { ListUnreadable } from '../frame/controls/ListUnreadable'
import { TabScreen, TabTitle } from '../frame/controls/TabScreen'
import { haptics } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import { useTabHapticFeedback } from '../frame/tabMotion'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useKitchenProfile } from '../frame/useKitchenProfile'
import { AddRecipeToPlanSheet } from '../planning/addRecipe/AddRecipeToPlanSheet'
import { CategoryChips, CategorySidebar } from './library/CategoryChoices'
import { EmptyLibrary, LibraryLoading } from './library/EmptyLibrary'
import { LibraryToolRow } from './library/LibraryToolRow'
import { RecipeList } from './library/RecipeList'
import { SortMenu } from './library/SortMenu'
import { DEFAULT_SORT_KEY } from './library/sortChoices'
import { placeSortMenu, type SortMenuPlace } from './library/sortMenuLayout'
import { useLayoutMode } from './library/useLayoutMode'
import { trackLibraryEvent, useRecipeActions } from './library/useRecipeActions'
import { useRecipeLibrary } from './library/useRecipeLibrary'

/** The first tab: the user's own recipes. */
export function RecipesPage() {
  const router = useRouter()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const window = useWindowDimensions()
  const { recipes, failures, refreshAll } = useDatabase()
  const kitchen = useKitchenProfile()
  const library = useRecipeLibrary()
  const actions = useRecipeActions()
  const { layout, changing, changeLayout, fade } = useLayoutMode()
  const [sortMenu, setSortMenu] = useState<{ open: boolean; place: SortMenuPlace }>()
  useTabHapticFeedback('index')

  function openSortMenu({ nativeEvent }: GestureResponderEvent) {
    haptics.light()
    trackLibraryEvent('recipes_open_sort_menu', { source: 'mine' })
    setSortMenu({ open: true, place: placeSortMenu(nativeEvent, window, insets) })
  }
  function closeSortMenu() {
    setSortMenu(menu => menu && { ...menu, open: false })
  }
  function toggleLayout() {
    const next = layout === 'grid' ? 'list' : 'grid'
    haptics.selection()
    trackLibraryEvent('recipes_toggle_layout', { next_mode: next })
    changeLayout(next)
  }
  function chooseCategory(category: string) {
    if (category !== library.category) haptics.selection()
    trackLibraryEvent('recipes_select_category', { category })
    library.setCategory(category)
  }

  function content() {
    const { shownRecipes, selection, isReading, isFiltered } = library
    if (layout && shownRecipes.length > 0) {
      return <RecipeList recipes={shownRecipes} selection={selection} layout={layout} actions={actions} />
    }
    if (!layout || isReading) return <LibraryLoading />
    if (failures.recipes && recipes.length === 0) return <ListUnreadable onRetry={refreshAll} />
    return <EmptyLibrary isFiltered={isFiltered} />
  }

  const categories = {
    choices: library.categoryChoices,
    chosen: library.category,
    onChoose: chooseCategory,
  }
  return (
    <TabScreen>
      <View style={styles.header}>
        <View style={styles.kitchen}>
          <TabTitle icon="book">{kitchen.name || t('recipes.sourceMine')}</TabTitle>
          <View
            style={[
              styles.titleBar,
              illustrated && styles.besideDrawing,
              { backgroundColor: colors.primary },
            ]}
          />
        </View>
        <Pressable
          role="button"
          accessibilityLabel={t('pantryMeal.openSettings')}
          onPress={() => router.navigate('/profile-settings')}
          hitSlop={2}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <KitchenAvatar avatarUri={kitchen.avatarUri} style={styles.avatar} />
        </Pressable>
      </View>
      <LibraryToolRow
        searchText={library.searchText}
        onSearch={library.setSearchText}
        isSorted={library.sortKey !== DEFAULT_SORT_KEY}
        onSortPress={openSortMenu}
        layout={layout ?? 'list'}
        isChangingLayout={changing || !layout}
        onToggleLayout={toggleLayout}
      />
      <Animated.View style={[styles.content, layout !== 'grid' && styles.sideBySide, fade]}>
        {layout === 'grid' && <CategoryChips {...categories} />}
        {layout === 'list' && <CategorySidebar {...categories} />}
        {content()}
      </Animated.View>
      <FloatingAddButton accessibilityLabel={t('recipes.addTitle')} onPress={actions.add} />
      {sortMenu && (
        <SortMenu
          visible={sortMenu.open}
          place={sortMenu.place}
          sortKey={library.sortKey}
          onChoose={sortKey => {
            library.setSortKey(sortKey)
            closeSortMenu()
          }}
          onClose={closeSortMenu}
        />
      )}
      {actions.planTarget && (
        <AddRecipeToPlanSheet visible recipe={actions.planTarget} onClose={actions.closePlan} />
      )}
    </TabScreen>
  )
}

const styles = StyleSheet.create({
  header: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 12,
    paddingHorizontal: 16,
  },
  kitchen: { flex: 1, alignItems: 'flex-start' },
  pressed: { opacity: 0.75 },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  titleBar: { position: 'absolute', left: 0, bottom: -5, width: 24, height: 3, borderRadius: 2 },
  besideDrawing: { left: 40 },
  content: { flex: 1 },
  sideBySide: { flexDirection: 'row' },
})
