/*
 * Lists the cook's dishes by category and search text, and lets them be selected one by one or all
 * at once. The selection belongs to the form; the search text and the category are kept here. Both
 * filters go through useOfferableDishes, whose ids also feed the button for all, so that button
 * acts on the dishes found and not on the whole library. Two deferred values keep typing and
 * touching quick while the long list catches up.
 */
import { useDeferredValue, useEffect, useRef, useState } from 'react'
import {
  FlatList,
  Keyboard,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { ALL_CATEGORIES, listCategoryChoices } from '../../domain/recipeCategories'
import type { Recipe } from '../../domain/records'
import { Icon } from '../../frame/controls/Icon'
import { NothingHere } from '../../frame/controls/NothingHere'
import { RecipePicture } from '../../frame/controls/RecipePicture'
import { SearchField } from '../../frame/controls/SearchField'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { areAllSelected, findOfferableDishes } from './inviteForm'
import type { InviteForm } from './useInviteForm'

/** The library, from which the cook selects what guests can choose. */
export function DishPicker({ form: { selected, toggle, toggleAll } }: { form: InviteForm }) {
  const { t } = useLanguage()
  const { recipes, categories, isLoading } = useDatabase()
  const [searchText, setSearchText] = useState('')
  const [chosenCategory, setCategory] = useState(ALL_CATEGORIES)

  // Takes in categories that occur on recipes alone, so that those dishes can be filtered for as
  // well.
  const choices = listCategoryChoices([...categories, ...recipes.map(recipe => recipe.category)])
  // A chosen category can vanish from the data while the screen is open. The list then falls back
  // to all, but the choice is kept and counts again if the category returns.
  const category = choices.includes(chosenCategory) ? chosenCategory : ALL_CATEGORIES
  // The list may come a moment after the letter: the field never waits for it.
  const listedText = useDeferredValue(searchText)
  // The category takes effect at once, the text when the deferred render comes.
  const { dishes, ids } = useOfferableDishes(category, listedText)
  // Rows out of sight follow in small steps, between which the next touch counts.
  const shownSelection = useDeferredValue(selected)
  // Uses the selection itself and not the deferred one, so the button and the count answer a touch
  // at once, even if the rows follow later.
  const areAll = areAllSelected(selected, ids)
  // Changes the label alone: toggleAll gets the same ids whether it is to select or to clear.
  const selectAll = category === ALL_CATEGORIES ? 'invite.createSelectAll' : 'invite.createSelectCategory'

  // With no dishes to list there are three cases: nothing is shown while loading, "none found" if
  // the library has recipes, and "no recipes" if it is empty. The selection string is built from
  // listedText, not searchText, so the list jumps to its top together with the new rows and not a
  // moment before.
  return (
    <>
      <View style={styles.head}>
        <SectionHeading aria-live="polite">{t('invite.createSelected', selected.length)}</SectionHeading>
        <TextButton
          label={t(areAll ? 'invite.createClear' : selectAll)}
          disabled={ids.length === 0}
          onPress={() => toggleAll(ids)}
        />
      </View>
      <SearchField text={searchText} onType={setSearchText} hint={t('invite.createSearch')} canClear />
      <View style={styles.library}>
        <CategoryColumn choices={choices} chosen={category} onChoose={setCategory} />
        <View style={styles.listPlace}>
          <SoftEdge />
          {dishes.length > 0 ? (
            <DishList
              dishes={dishes}
              selected={shownSelection}
              onToggle={toggle}
              selection={`${category}\n${listedText}`}
            />
          ) : (
            !isLoading && (
              <NothingHere
                icon="restaurant"
                drawing="bowl"
                title={t(recipes.length > 0 ? 'invite.createNoneFound' : 'invite.createNoRecipes')}
              />
            )
          )}
        </View>
      </View>
    </>
  )
}

/** A hook of its own, so that thousands of recipes aren't searched again at every touch of a dish. */
function useOfferableDishes(category: string, searchText: string) {
  const { t } = useLanguage()
  const { recipes } = useDatabase()
  // Gets the labels in the cook's language as a function, as the stored names can differ from what
  // is shown.
  const dishes = findOfferableDishes(recipes, category, searchText, name => recipeLabel(t, name))
  // The ids keep the order of the dishes.
  return { dishes, ids: dishes.map(({ id }) => id) }
}

interface CategoryColumnProps {
  choices: string[]
  chosen: string
  onChoose: (category: string) => void
}

/**
 * Works with the stored names throughout: recipeLabel changes what is read, while comparing, keys
 * and onChoose use the category as it is. The names must be unique, since they serve as keys.
 */
function CategoryColumn({ choices, chosen, onChoose }: CategoryColumnProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <ScrollView
      role="radiogroup"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.categories}
      contentContainerStyle={styles.categoryList}
    >
      {choices.map(category => {
        const isChosen = category === chosen
        return (
          <Pressable
            key={category}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(category)}
            style={[styles.category, isChosen && { backgroundColor: colors.primarySoft }]}
          >
            <ThemedText
              numberOfLines={2}
              style={[
                styles.categoryName,
                { color: isChosen ? colors.text : colors.textSecondary },
                isChosen && styles.chosenName,
              ]}
            >
              {recipeLabel(t, category)}
            </ThemedText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

interface DishListProps {
  dishes: Recipe[]
  /**
   * May lag behind the form for a moment, as DishPicker passes the deferred selection.
   */
  selected: number[]
  onToggle: (id: number) => void
  /** Says which dishes these are; the list goes back to its top when it changes. */
  selection: string
}

function DishList({ dishes, selected, onToggle, selection }: DishListProps) {
  // Larger system text needs taller rows. The 40 is the name's line of 21, the gap of 2 and the
  // detail's line of 17. At scale 1 the picture wins, 47 + 16 = 63; at 1.5 the text does, 60 + 16
  // = 76.
  const { fontScale } = useWindowDimensions()
  const list = useRef<FlatList>(null)
  // A set, so that each row's check doesn't search the whole selection.
  const known = new Set(selected)
  // The cover, or two lines of text.
  const height = Math.max(PICTURE_SIZE, Math.ceil(40 * fontScale)) + 2 * ROW_PADDING
  // Without this a new search would keep the old scroll position and could start in the middle of
  // its results.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [selection])
  // Since keys go by place, a row is handed another dish when the list changes, so DishRow must
  // keep no state of its own. getItemLayout lets the list skip measuring, which holds as long as
  // rows have exactly this height and SOFT_EDGE is the list's top padding: at 63 a row, row 10
  // starts at 630 + SOFT_EDGE. renderItem closes over the set, so a changed selection reaches the
  // rows without extraData.
  return (
    <FlatList
      ref={list}
      data={dishes}
      // By place: a search then changes the rows on the screen, where it would have to build new ones.
      keyExtractor={(_, place) => String(place)}
      renderItem={({ item }) => (
        <DishRow dish={item} isSelected={known.has(item.id)} height={height} onToggle={onToggle} />
      )}
      getItemLayout={(_, row) => ({ length: height, offset: height * row + SOFT_EDGE, index: row })}
      initialNumToRender={10}
      maxToRenderPerBatch={10}
      windowSize={5}
      onScrollBeginDrag={Keyboard.dismiss}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
    />
  )
}

interface DishRowProps {
  dish: Recipe
  isSelected: boolean
  /**
   * Must be the height that getItemLayout reckons with, or scrolling lands in the wrong place.
   */
  height: number
  onToggle: (id: number) => void
}

/**
 * The whole row is one checkbox, and its icon just mirrors isSelected. A screen reader gets the
 * name as the label, without the category. An empty category shows as uncategorized.
 */
function DishRow({ dish: { id, name, category, image }, isSelected, height, onToggle }: DishRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={isSelected}
      accessibilityLabel={name}
      onPress={() => onToggle(id)}
      style={({ pressed }) => [styles.row, { height }, pressed && { backgroundColor: colors.surfaceAlt }]}
    >
      <RecipePicture uri={image} size={PICTURE_SIZE} />
      <View style={styles.texts}>
        <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
          {name}
        </ThemedText>
        <ThemedText numberOfLines={1} style={[styles.detail, { color: colors.textMuted }]}>
          {category ? recipeLabel(t, category) : t('record.uncategorized')}
        </ThemedText>
      </View>
      <Icon
        name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
        size={24}
        color={isSelected ? colors.primary : colors.textMuted}
      />
    </Pressable>
  )
}

/**
 * Used for the picture and for the least row height, so the two change together.
 */
const PICTURE_SIZE = 47
/**
 * Counted into the row's height above and below, not set as padding: centring the content leaves
 * this space.
 */
const ROW_PADDING = 8

/**
 * The line heights of name and detail and the gap in texts add up to the 40 in DishList; a change
 * to one of them has to be made there too.
 */
const styles = StyleSheet.create({
  head: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 6,
    paddingLeft: 16,
    paddingRight: 8,
  },
  library: { flex: 1, minHeight: 0, flexDirection: 'row', marginTop: 4 },
  categories: { flexGrow: 0, flexShrink: 0, width: 86 },
  categoryList: { gap: 2, paddingVertical: SOFT_EDGE },
  category: {
    minHeight: 44,
    justifyContent: 'center',
    paddingLeft: 16,
    paddingRight: 2,
    paddingVertical: 6,
    borderTopRightRadius: 12,
    borderBottomRightRadius: 12,
  },
  categoryName: { fontSize: 13, lineHeight: 18 },
  chosenName: { fontWeight: '700' },
  listPlace: { flex: 1, minWidth: 0 },
  list: { paddingVertical: SOFT_EDGE },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 10, paddingRight: 16 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  detail: { fontSize: 12, lineHeight: 17 },
})
