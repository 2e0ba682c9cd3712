import { FlatList, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { PlannedRecipe } from '../../domain/records'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { RecipeItem } from '../RecipeItem'
import { recipeRowHeight, recipeTileHeight } from '../recipeCardSize'
import { useBackToTop } from './useBackToTop'
import type { LayoutMode } from './useLayoutMode'
import type { RecipeActions } from './useRecipeActions'

interface RecipeListProps {
  recipes: PlannedRecipe[]
  /** Says which recipes these are and in what order; the list goes back to its top when it changes. */
  selection: string
  layout: LayoutMode
  actions: RecipeActions
}

const GAP = 12

export function RecipeList({ recipes, selection, layout, actions }: RecipeListProps) {
  const { themeStyle } = useTheme()
  const { cardStyle } = useThemeStyles()
  const { width: windowWidth, fontScale } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const list = useBackToTop(selection)
  const isGrid = layout === 'grid'
  const gridCardWidth = Math.max(140, Math.floor((windowWidth - 32 - GAP) / 2))
  const surroundings = { fontScale, outlined: cardStyle !== undefined }
  const cardHeight = isGrid ? recipeTileHeight(gridCardWidth, surroundings) : recipeRowHeight(surroundings)
  const rowHeight = cardHeight + GAP

  return (
    <View style={styles.list}>
      <SoftEdge />
      <FlatList
        ref={list}
        // The rows of another layout or style have other heights than those already measured.
        key={`${layout} ${themeStyle}`}
        data={recipes}
        // By place: a search then changes the rows on the screen, where it would have to build new ones.
        keyExtractor={(_, place) => String(place)}
        renderItem={({ item }) => (
          <View style={styles.place}>
            <RecipeItem
              item={item}
              isGridLayout={isGrid}
              gridCardWidth={gridCardWidth}
              height={cardHeight}
              onPress={actions.open}
              onEdit={actions.edit}
              onDelete={actions.remove}
              onAddToPlan={actions.addToPlan}
            />
          </View>
        )}
        getItemLayout={(_, row) => ({ length: rowHeight, offset: rowHeight * row, index: row })}
        numColumns={isGrid ? 2 : 1}
        columnWrapperStyle={isGrid && styles.columns}
        initialNumToRender={8}
        maxToRenderPerBatch={8}
        windowSize={5}
        // Not keyboardDismissMode: in the browser that also follows the way back to the top, in the middle of a word.
        onScrollBeginDrag={Keyboard.dismiss}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[
          isGrid ? styles.gridContent : styles.listContent,
          // The last card can be scrolled clear of the add button.
          { paddingBottom: insets.bottom + 140 },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  place: { paddingBottom: GAP },
  columns: { gap: GAP },
  gridContent: { paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  listContent: { paddingLeft: 8, paddingRight: 16, paddingTop: SOFT_EDGE },
})
