import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SearchField } from '../../frame/controls/SearchField'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { FilterPicker } from './FilterPicker'
import { type ShoppingFilterOption, type ShoppingFilters, searchRecipeOptions } from './shoppingSources'

// These texts are the same in every language, as are the days' names that they stand with.
const ALL_DATES: ShoppingFilterOption = { value: 'all', label: '全部日期' }
const ALL_RECIPES: ShoppingFilterOption = { value: 'all', label: '全部食谱' }

interface RecipeFiltersProps {
  filters: ShoppingFilters
  dateOptions: ShoppingFilterOption[]
  recipeOptions: ShoppingFilterOption[]
  onChoose: (choice: Partial<ShoppingFilters>) => void
}

/** Narrows the list to what one day or one recipe needs. */
export function RecipeFilters({ filters, dateOptions, recipeOptions, onChoose }: RecipeFiltersProps) {
  const [openPicker, setOpenPicker] = useState<'date' | 'recipe' | null>(null)
  const [search, setSearch] = useState('')
  const found = searchRecipeOptions(recipeOptions, search)
  const close = () => setOpenPicker(null)
  const labelOf = (value: string, options: ShoppingFilterOption[], all: ShoppingFilterOption) =>
    (options.find(option => option.value === value) ?? all).label

  function choose(choice: Partial<ShoppingFilters>) {
    onChoose(choice)
    if (choice.recipe && choice.recipe !== 'all') setSearch('')
    close()
  }

  return (
    <View style={styles.bar}>
      <FilterPill
        label={labelOf(filters.date, dateOptions, ALL_DATES)}
        isSet={filters.date !== 'all'}
        onPress={() => setOpenPicker('date')}
        style={styles.date}
      />
      <FilterPill
        label={labelOf(filters.recipe, recipeOptions, ALL_RECIPES)}
        isSet={filters.recipe !== 'all'}
        onPress={() => setOpenPicker('recipe')}
        style={styles.recipe}
      />
      <FilterPicker
        visible={openPicker === 'date'}
        title="选择日期"
        options={[ALL_DATES, ...dateOptions]}
        chosen={filters.date}
        onChoose={date => choose({ date })}
        onClose={close}
      />
      <FilterPicker
        visible={openPicker === 'recipe'}
        title="选择食谱"
        options={[ALL_RECIPES, ...found]}
        emptyText={found.length === 0 ? '没有找到食谱' : undefined}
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

function FilterPill({ label, isSet, onPress, style }: FilterPillProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const color = isSet ? colors.primary : colors.textSecondary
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
      <ThemedText numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </ThemedText>
      <MaterialIcons name="arrow-drop-down" size={20} color={color} />
    </Pressable>
  )
}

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
})
