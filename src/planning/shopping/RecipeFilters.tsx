/*
 * Offers two pills, one for the day and one for the recipe, each opening a picker. The filters
 * themselves belong to the parent: a choice goes out through `onChoose` and comes back as
 * `filters`. Local state covers which picker is open and what was typed into the recipe search.
 */
import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { SearchField } from '../../frame/controls/SearchField'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { translateWeekday } from '../storedWeekdays'
import { FilterPicker } from './FilterPicker'
import { type ShoppingFilterOption, type ShoppingFilters, searchRecipeOptions } from './shoppingSources'

interface RecipeFiltersProps {
  filters: ShoppingFilters
  dateOptions: ShoppingFilterOption[]
  recipeOptions: ShoppingFilterOption[]
  /**
   * Gets just the field that was chosen, such as `{ date }`, so the receiver has to keep the other
   * one as it was.
   */
  onChoose: (choice: Partial<ShoppingFilters>) => void
}

/** Narrows the list to what one day or one recipe needs. */
export function RecipeFilters({ filters, dateOptions, recipeOptions, onChoose }: RecipeFiltersProps) {
  const { t } = useLanguage()
  // One value for both pickers, so they can't be open at the same time.
  const [openPicker, setOpenPicker] = useState<'date' | 'recipe' | null>(null)
  const [search, setSearch] = useState('')
  // Narrows what the picker offers. The pill looks its label up in the full `recipeOptions`
  // instead, so a search that hides the chosen recipe doesn't change the pill.
  const found = searchRecipeOptions(recipeOptions, search)
  // The value 'all' stands for no filter. The pills compare with this very word to decide whether
  // they look set.
  const allDates = { value: 'all', label: t('shopping.allDates') }
  const allRecipes = { value: 'all', label: t('shopping.allRecipes') }
  // Translates the labels on copies; the values stay untouched, since they are what the filter is
  // compared with.
  const days = dateOptions.map(day => ({ ...day, label: translateWeekday(day.label, t) }))
  const close = () => setOpenPicker(null)
  // Falls back to the "all" entry when the value isn't among the options. 'all' itself takes this
  // way too, as it isn't part of the lists passed in.
  const labelOf = (value: string, options: ShoppingFilterOption[], all: ShoppingFilterOption) =>
    (options.find(option => option.value === value) ?? all).label

  // Passes the choice on, then closes the picker.
  function choose(choice: Partial<ShoppingFilters>) {
    onChoose(choice)
    // The search is emptied after a particular recipe was picked. A day has no `recipe` field, and
    // 'all' is excluded, so in both cases the typed text stays for the next opening.
    if (choice.recipe && choice.recipe !== 'all') setSearch('')
    close()
  }

  // The "all" entry is put before the search results, so the filter can be lifted even when
  // nothing was found.
  return (
    <View style={styles.bar}>
      <FilterPill
        label={labelOf(filters.date, days, allDates)}
        isSet={filters.date !== 'all'}
        onPress={() => setOpenPicker('date')}
        style={styles.date}
      />
      <FilterPill
        label={labelOf(filters.recipe, recipeOptions, allRecipes)}
        isSet={filters.recipe !== 'all'}
        onPress={() => setOpenPicker('recipe')}
        style={styles.recipe}
      />
      <FilterPicker
        visible={openPicker === 'date'}
        title={t('shopping.chooseDate')}
        options={[allDates, ...days]}
        chosen={filters.date}
        onChoose={date => choose({ date })}
        onClose={close}
      />
      <FilterPicker
        visible={openPicker === 'recipe'}
        title={t('shopping.chooseRecipe')}
        options={[allRecipes, ...found]}
        emptyText={found.length === 0 ? t('shopping.noRecipeFound') : undefined}
        chosen={filters.recipe}
        onChoose={recipe => choose({ recipe })}
        onClose={close}
      >
        <SearchField text={search} onType={setSearch} style={styles.search} />
      </FilterPicker>
    </View>
  )
}

interface FilterPillProps {
  label: string
  isSet: boolean
  onPress: () => void
  style: StyleProp<ViewStyle>
}

/**
 * The order of styles counts: `chipStyle` from the theme may override the pill's shape and colour,
 * the caller's width comes after it, and the pressed look comes last.
 */
function FilterPill({ label, isSet, onPress, style }: FilterPillProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        { backgroundColor: isSet ? colors.primarySoft : colors.surfaceAlt },
        chipStyle,
        style,
        pressed && styles.pressed,
      ]}
    >
      <ThemedText
        numberOfLines={1}
        style={[styles.label, isSet ? [styles.set, { color: colors.text }] : { color: colors.textSecondary }]}
      >
        {label}
      </ThemedText>
      <Icon name="arrow-drop-down" size={20} color={isSet ? colors.primary : colors.icon} />
    </Pressable>
  )
}

/**
 * The day takes at most 45% of the bar and the recipe fills what is left.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 8 },
  date: { maxWidth: '45%' },
  recipe: { flex: 1, minWidth: 0 },
  pill: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    paddingLeft: 14,
    paddingRight: 8,
    borderRadius: 20,
  },
  search: { marginTop: 12 },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
  set: { fontWeight: '600' },
})
