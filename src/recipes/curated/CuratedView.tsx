/*
 * Lets the user pick a booklet and one of its groups, and shows the matching recipes with a detail
 * sheet. The catalog gives the packs, hidden ones are dropped, and the pack left as current feeds
 * both the hook for added recipes and the one that lists recipes. What counts as added is asked in
 * one place and shared by the list's filter, the cards and the sheet. Sort, search text and
 * visibility come from outside, and swipes go back out.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { reportAction } from '../../backend/usageEvents'
import type { CuratedRecipe } from '../../curated/catalog/records'
import { useCuratedCatalog } from '../../curated/catalog/useCuratedCatalog'
import type { CuratedRecipeVisibilityPreferences } from '../../data/curatedPreferences'
import { NothingHere } from '../../frame/controls/NothingHere'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { bookletText } from '../../frame/texts/bookletText'
import { type Swipe, SwipeSurface } from '../../platform/SwipeSurface'
import { ChoiceChips, ChoiceSidebar } from '../library/ListChoices'
import { CuratedDetailSheet } from './CuratedDetailSheet'
import { CuratedList } from './CuratedList'
import { CuratedLoading, MissingPacks } from './CuratedStates'
import { useAddedRecipes } from './useAddedRecipes'
import { useCuratedRecipes } from './useCuratedRecipes'
import type { CuratedSort } from './useCuratedSort'

interface CuratedViewProps {
  sort: CuratedSort
  searchText: string
  visibility: CuratedRecipeVisibilityPreferences
  onSwipe: (swipe: Swipe) => void
}

/** Stands for all groups of a pack. */
const ALL_GROUPS = ''

/** The booklets of curated recipes, to look through and to copy from. */
export function CuratedView({ sort, searchText, visibility, onSwipe }: CuratedViewProps) {
  const { t } = useLanguage()
  const catalog = useCuratedCatalog()
  // Pack and group are kept in one state, since a group only has meaning within its pack. Whoever
  // changes the pack must reset the group with it.
  const [chosen, setChosen] = useState({ packId: '', groupId: ALL_GROUPS })
  // Holds the recipe itself, not its place in the list, so the sheet stays open when adding makes
  // the recipe drop out of a list that hides added ones.
  const [detail, setDetail] = useState<CuratedRecipe>()

  // Falls back to an empty array while the catalog has no packs, so the hooks below can run on
  // every render.
  const packs = catalog.packs?.filter(({ id }) => !visibility.hiddenPackIds.includes(id)) ?? []
  // At first none is chosen, and the settings may hide the one that was. The first then stays, whatever comes before it.
  const pack = packs.find(({ id }) => id === chosen.packId) ?? packs[0]
  // Setting state while rendering makes React run this component again before anything is shown,
  // so the old group never appears with the new pack. If 'a' was chosen and only 'b' and 'c'
  // remain, 'b' is stored, and on the next pass the ids match and the condition is false. Without
  // that condition the rendering would loop.
  if (pack && pack.id !== chosen.packId) setChosen({ packId: pack.id, groupId: ALL_GROUPS })
  const { groupId } = chosen
  const { isCuratedRecipeAdded, isAdding, addCuratedRecipe } = useAddedRecipes(pack?.id)
  const list = useCuratedRecipes({
    pack,
    groupId: groupId || undefined,
    sort,
    searchText,
    // With the setting off, no recipe is hidden and added ones stay in the list with their check
    // mark.
    isHidden: recipe => visibility.hideAddedRecipes && isCuratedRecipeAdded(recipe),
  })

  // Every press on a listed booklet is reported, even on the current one. An id that is no longer
  // among the visible packs is ignored.
  function selectCuratedPack(packId: string) {
    const next = packs.find(({ id }) => id === packId)
    if (!next) return
    reportAction('recipes_select_category', {
      route: '/(tabs)/index',
      source: 'curated_booklet',
      target: packId,
      params: { category: next.title, pack_id: packId },
    })
    // A different booklet starts with all its groups. Pressing the current one again does nothing,
    // unless its recipes failed to load and none are shown; then it tries again.
    if (packId !== pack?.id) {
      haptics.selection()
      setChosen({ packId, groupId: ALL_GROUPS })
    } else if (list.hasFailed && list.recipes.length === 0) list.retry()
  }

  // Has to come after all the hooks, because React needs them called in the same order on each
  // render. Only a catalog without packs counts as loading: an empty array goes on to the view
  // below.
  if (!catalog.packs) return <CuratedLoading />
  return (
    <View style={styles.view}>
      {packs.length > 0 && (
        <ChoiceSidebar
          choices={packs.map(({ id, title, recipeCount }) => ({
            value: id,
            label: bookletText(t, title),
            spoken: t('recipes.curatedPack', bookletText(t, title), recipeCount),
          }))}
          chosen={pack?.id}
          onChoose={selectCuratedPack}
        >
          {catalog.isIncomplete && (
            <MissingPacks isLoading={catalog.isLoading} onRetry={catalog.loadCuratedCatalog} />
          )}
        </ChoiceSidebar>
      )}
      <View style={styles.pack}>
        {pack?.groups && (
          <ChoiceChips
            key={pack.id}
            choices={[
              { value: ALL_GROUPS, label: t('recipes.categoryAll') },
              ...pack.groups.map(({ id, title }) => ({ value: id, label: bookletText(t, title) })),
            ]}
            chosen={groupId}
            onChoose={groupId => setChosen({ packId: pack.id, groupId })}
          />
        )}
        <SwipeSurface enabled onSwipe={onSwipe}>
          {pack ? (
            <CuratedList
              pack={pack}
              list={list}
              hidesAdded={visibility.hideAddedRecipes}
              isAdded={isCuratedRecipeAdded}
              isAdding={isAdding}
              onAdd={addCuratedRecipe}
              onOpen={setDetail}
            />
          ) : (
            <NothingHere icon="menu-book" drawing="book" title={t('recipes.curatedSelectPack')} />
          )}
        </SwipeSurface>
      </View>
      <CuratedDetailSheet
        recipe={detail}
        isAdded={!!detail && isCuratedRecipeAdded(detail)}
        isAdding={!!detail && isAdding(detail)}
        onAdd={() => detail && addCuratedRecipe(detail)}
        onClose={() => setDetail(undefined)}
      />
    </View>
  )
}

/**
 * The zero minWidth lets the recipe column shrink beside the sidebar instead of being pushed wider
 * by long texts.
 */
const styles = StyleSheet.create({
  view: { flex: 1, flexDirection: 'row' },
  pack: { flex: 1, minWidth: 0 },
})
