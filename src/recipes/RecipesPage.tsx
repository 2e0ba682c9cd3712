import { useRouter } from 'expo-router'
import { Activity, useState } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../data/DatabaseProvider'
import { FloatingAddButton } from '../frame/controls/FloatingAddButton'
import { KitchenAvatar } from '../frame/controls/KitchenAvatar'
import { ListUnreadable } from '../frame/controls/ListUnreadable'
import { TabScreen } from '../frame/controls/TabScreen'
import { haptics } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import { useTabHapticFeedback } from '../frame/tabMotion'
import { recipeLabel } from '../frame/texts/recipeLabel'
import { useKitchenProfile } from '../frame/useKitchenProfile'
import { AddRecipeToPlanSheet } from '../planning/addRecipe/AddRecipeToPlanSheet'
import { SwipeSurface } from '../platform/SwipeSurface'
import { CuratedSortMenu } from './curated/CuratedSortMenu'
import { CuratedSource, useBookletsWithinReach } from './curated/CuratedSource'
import { useCuratedSort } from './curated/useCuratedSort'
import { EmptyLibrary, LibraryLoading } from './library/EmptyLibrary'
import { LibraryToolRow } from './library/LibraryToolRow'
import { ChoiceChips, ChoiceSidebar } from './library/ListChoices'
import { RecipeList } from './library/RecipeList'
import { SortMenu } from './library/SortMenu'
import { DEFAULT_SORT_KEY } from './library/sortChoices'
import { placeSortMenu, type SortMenuPlace } from './library/sortMenuLayout'
import { useLayoutMode } from './library/useLayoutMode'
import { useRecipeActions } from './library/useRecipeActions'
import { useRecipeLibrary } from './library/useRecipeLibrary'
import { trackLibraryEvent } from './libraryEvents'
import { SourceSwitch } from './SourceSwitch'
import { type RecipeSource, useRecipeSource } from './useRecipeSource'

/** The first tab: the user's own recipes, and the booklets to choose more from. */
export function RecipesPage() {
  const router = useRouter()
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  const window = useWindowDimensions()
  const { recipes, failures, refreshAll } = useDatabase()
  const kitchen = useKitchenProfile()
  const library = useRecipeLibrary()
  const actions = useRecipeActions()
  const { layout, changing, changeLayout, fade } = useLayoutMode()
  const { source, visibility, switchRecipeSource, swipe } = useRecipeSource()
  const curatedSort = useCuratedSort()
  const [sortMenu, setSortMenu] = useState<{ open: boolean; of: RecipeSource; place: SortMenuPlace }>()
  const isMine = source === 'mine'
  // What is out of sight stays as it was left.
  const [hasOpenedBooklets, setHasOpenedBooklets] = useState(false)
  if (!isMine && !hasOpenedBooklets) setHasOpenedBooklets(true)
  useBookletsWithinReach(!library.isReading)
  useTabHapticFeedback('index')

  function openSortMenu({ nativeEvent }: GestureResponderEvent) {
    haptics.light()
    trackLibraryEvent('recipes_open_sort_menu', { source })
    setSortMenu({ open: true, of: source, place: placeSortMenu(nativeEvent, window, insets, source) })
  }
  function closeSortMenu() {
    setSortMenu(menu => menu && { ...menu, open: false })
  }
  function openRecipeBook() {
    haptics.light()
    router.navigate({ pathname: '/recipe-book', params: { sort: library.sortKey } })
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
    return (
      <EmptyLibrary
        isFiltered={isFiltered}
        onOpenBooklets={visibility.showEntry ? () => switchRecipeSource('curated', 'tap') : undefined}
      />
    )
  }

  const categories = {
    choices: library.categoryChoices.map(category => ({ value: category, label: recipeLabel(t, category) })),
    chosen: library.category,
    onChoose: chooseCategory,
  }
  const menu = sortMenu && { visible: sortMenu.open, place: sortMenu.place, onClose: closeSortMenu }
  return (
    <TabScreen>
      <View style={styles.header}>
        <SourceSwitch
          sources={[
            { source: 'mine', label: kitchen.name || t('recipes.sourceMine') },
            ...(visibility.showEntry
              ? [{ source: 'curated', label: t('recipes.sourceCurated') } as const]
              : []),
          ]}
          shown={source}
          onChoose={source => switchRecipeSource(source, 'tap')}
        />
        <Pressable
          role="button"
          accessibilityLabel={t('pantryMeal.openSettings')}
          onPress={() => router.navigate('/profile-settings')}
          delayLongPress={450}
          onLongPress={openRecipeBook}
          hitSlop={2}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <KitchenAvatar avatarUri={kitchen.avatarUri} style={styles.avatar} />
        </Pressable>
      </View>
      <LibraryToolRow
        searchText={library.searchText}
        onSearch={library.setSearchText}
        isSorted={isMine ? library.sortKey !== DEFAULT_SORT_KEY : curatedSort.mode !== 'default'}
        onSortPress={openSortMenu}
        layout={
          isMine
            ? { shown: layout ?? 'list', isChanging: changing || !layout, onToggle: toggleLayout }
            : undefined
        }
      />
      <Activity mode={isMine ? 'visible' : 'hidden'}>
        <Animated.View style={[styles.content, layout !== 'grid' && styles.sideBySide, fade]}>
          {layout === 'grid' && <ChoiceChips {...categories} />}
          {layout === 'list' && <ChoiceSidebar {...categories} />}
          <SwipeSurface enabled={visibility.showEntry} towards="left" onSwipe={swipe}>
            {content()}
          </SwipeSurface>
        </Animated.View>
      </Activity>
      {hasOpenedBooklets && (
        <Activity mode={isMine ? 'hidden' : 'visible'}>
          <CuratedSource
            sort={curatedSort}
            searchText={library.searchText}
            visibility={visibility}
            onSwipe={swipe}
          />
        </Activity>
      )}
      {isMine && <FloatingAddButton accessibilityLabel={t('recipes.addTitle')} onPress={actions.add} />}
      {menu && sortMenu.of === 'mine' && (
        <SortMenu
          {...menu}
          sortKey={library.sortKey}
          onChoose={sortKey => {
            library.setSortKey(sortKey)
            closeSortMenu()
          }}
        />
      )}
      {menu && sortMenu.of === 'curated' && (
        <CuratedSortMenu
          {...menu}
          mode={curatedSort.mode}
          onChoose={mode => {
            curatedSort.choose(mode)
            closeSortMenu()
          }}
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
  pressed: { opacity: 0.75 },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  content: { flex: 1 },
  sideBySide: { flexDirection: 'row' },
})
