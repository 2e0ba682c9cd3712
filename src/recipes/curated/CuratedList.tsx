/*
 * Shows a pack's recipes as a scrolling list of cards and fetches more as the end comes near. The
 * list object holds the recipes together with the state of loading, failure and search, and this
 * code turns that into one of four views: error, loading, empty or cards. Once there are cards,
 * later loading and failures show only in the footer. Adding and opening are passed up to the
 * parent.
 */
import { ActivityIndicator, FlatList, Keyboard, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { CuratedRecipe, CuratedRecipePack } from '../../curated/catalog/records'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { firstTouchOnly } from '../../platform/doubleTouch'
import { useBackToTop } from '../library/useBackToTop'
import { CuratedCard } from './CuratedCard'
import { CuratedLoading, CuratedUnreadable } from './CuratedStates'
import { PackIntroduction } from './PackIntroduction'
import type { CuratedRecipes } from './useCuratedRecipes'

/** An added recipe may leave the list, and the next one takes its place under the finger. */
const onFirstTouch = firstTouchOnly()

interface CuratedListProps {
  pack: CuratedRecipePack
  list: CuratedRecipes
  hidesAdded: boolean
  isAdded: (recipe: CuratedRecipe) => boolean
  isAdding: (recipe: CuratedRecipe) => boolean
  onAdd: (recipe: CuratedRecipe) => void
  onOpen: (recipe: CuratedRecipe) => void
}

/** The recipes of a booklet, or what there is to say in their place. */
export function CuratedList({ pack, list, hidesAdded, isAdded, isAdding, onAdd, onOpen }: CuratedListProps) {
  const { t } = useLanguage()
  const { themeStyle } = useTheme()
  const insets = useSafeAreaInsets()
  // Failure and loading say nothing about whether recipes are present: either can be true with
  // cards already on screen.
  const { recipes, isWhole, selection, isLoading, hasFailed, isSearching, loadMore, retry } = list
  // Tied to selection, and handed to the FlatList as its ref.
  const scroller = useBackToTop(selection)

  // Failure is checked first, then loading, so the empty message appears only when neither holds.
  if (recipes.length === 0) {
    if (hasFailed) return <CuratedUnreadable onRetry={retry} />
    if (isLoading) return <CuratedLoading />
    const allAdded = isWhole ? 'recipes.curatedAllAddedHidden' : 'recipes.curatedGroupAddedHidden'
    // With added recipes hidden and no search running, an empty list is taken to mean that all
    // have been added. During a search it may just mean no match, so the general text is used.
    const isAllAdded = hidesAdded && !isSearching
    return (
      <NothingHere
        icon="restaurant"
        drawing="bowl"
        title={t(isAllAdded ? allAdded : 'recipes.curatedEmpty')}
        hint={t(isAllAdded ? 'recipes.curatedAllAddedHiddenDesc' : 'recipes.curatedEmptyDesc')}
      />
    )
  }
  // The key joins pack and theme style, so changing either builds a new list instead of reusing
  // the old one and its scroll position. More is loaded within 0.35 of a visible height from the
  // end, which is 280 in a list 800 high. After a failure onEndReached is removed, so scrolling
  // doesn't repeat the request and only the footer's retry does. The bottom padding adds 140 to
  // the inset: 34 gives 174.
  return (
    <View style={styles.list}>
      <SoftEdge />
      <FlatList
        ref={scroller}
        key={`${pack.id} ${themeStyle}`}
        data={recipes}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <CuratedCard
            recipe={item}
            isAdded={isAdded(item)}
            isAdding={isAdding(item)}
            onOpen={() => onOpen(item)}
            onAdd={() => onFirstTouch(() => onAdd(item))}
          />
        )}
        ListHeaderComponent={isWhole ? <PackIntroduction pack={pack} /> : null}
        ListFooterComponent={<ListEnd isLoading={isLoading} onRetry={hasFailed ? retry : undefined} />}
        initialNumToRender={6}
        windowSize={7}
        onEndReached={hasFailed ? undefined : loadMore}
        onEndReachedThreshold={0.35}
        onScrollBeginDrag={Keyboard.dismiss}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.cards, { paddingBottom: insets.bottom + 140 }]}
      />
    </View>
  )
}

/**
 * Loading comes before retry, so the retry text gives way to the spinner while a new attempt runs.
 * With neither, the footer is empty.
 */
function ListEnd({ isLoading, onRetry }: { isLoading: boolean; onRetry?: () => void }) {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  if (isLoading) return <ActivityIndicator size="small" color={primary} style={styles.end} />
  if (!onRetry) return null
  return (
    <Pressable role="button" onPress={onRetry} style={styles.end}>
      <ThemedText style={[styles.retry, { color: primary }]}>{t('recipes.curatedLoadMoreFailed')}</ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  cards: { gap: 12, paddingLeft: 8, paddingRight: 16, paddingTop: SOFT_EDGE },
  end: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  retry: { fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'center' },
})
