/*
 * Shows the food at home as checkbox chips, with a count of how many are chosen. The selection
 * belongs to the parent: chips read it through isSelected and report taps through onToggle, and
 * only the folding of a long list is kept here. Up to eight foods appear as plain chips; from the
 * ninth on, a row below adds buttons to unfold the list and to choose all or none.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { PantryItem } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { Icon } from '../../frame/controls/Icon'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { foodName } from '../../frame/texts/foodName'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** More food than this shows only on request, or the matches would start below the screen. */
const PANTRY_MATCH_CHIP_LIMIT = 8

/**
 * The component keeps no copy of the selection, so the parent has to render it again after a
 * toggle for chips and count to change.
 */
interface SelectedIngredientsProps {
  items: PantryItem[]
  /**
   * Asked for every item on each render, hidden ones included, and again for each visible chip, so
   * it should be a cheap lookup.
   */
  isSelected: (id: number) => boolean
  /**
   * Locks the chips and the button for all or none. Unfolding stays possible, as it changes only
   * what is visible.
   */
  disabled: boolean
  onToggle: (id: number) => void
  /**
   * Gets no hint of the direction. The button's label is worked out here from the count, so the
   * parent has to follow the same rule: clear when anything is chosen, otherwise choose all.
   */
  onToggleAll: () => void
}

/** All that is at home, where the user takes out what this meal shall not use. */
export function SelectedIngredients({
  items,
  isSelected,
  disabled,
  onToggle,
  onToggleAll,
}: SelectedIngredientsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Kept even if the list shrinks to eight or fewer. The button then disappears, and the flag
  // makes no difference because all the chips fit anyway.
  const [showsAll, setShowsAll] = useState(false)
  // Counts all items and not just the visible chips: with 12 foods, all chosen and folded, 8 chips
  // show but the count says 12.
  const selectedCount = items.filter(({ id }) => isSelected(id)).length
  // Used both as visible text and as the accessibility label, so that what is read aloud matches
  // what is seen.
  const toggleLabel = t(showsAll ? 'pantryMeal.showFewer' : 'pantryMeal.showAll')
  // An undefined end makes slice return the whole list, while the limit cuts it to the first eight
  // in the order given. Chosen foods aren't moved forward, so one in tenth place is hidden until
  // the list is unfolded. The label for all or none turns to none as soon as a single food is
  // chosen.
  return (
    <Card onSheet style={styles.card}>
      <View style={styles.heading}>
        <SectionHeading>{t('pantryMeal.selected')}</SectionHeading>
        <ThemedText style={[styles.count, { color: colors.textSecondary }]}>
          {t('pantryMeal.selectedCount', selectedCount)}
        </ThemedText>
      </View>
      <View style={styles.chips}>
        {items.slice(0, showsAll ? undefined : PANTRY_MATCH_CHIP_LIMIT).map(({ id, canonicalName }) => (
          <ChoiceChip
            key={id}
            role="checkbox"
            label={foodName(t, canonicalName)}
            isChosen={isSelected(id)}
            disabled={disabled}
            onPress={() => onToggle(id)}
            style={styles.chip}
          >
            <Icon
              name={isSelected(id) ? 'check-circle' : 'radio-button-unchecked'}
              size={16}
              color={isSelected(id) ? colors.primary : colors.textMuted}
            />
          </ChoiceChip>
        ))}
      </View>
      {items.length > PANTRY_MATCH_CHIP_LIMIT && (
        <View style={styles.forMany}>
          <Pressable
            role="button"
            accessibilityLabel={toggleLabel}
            aria-expanded={showsAll}
            onPress={() => setShowsAll(!showsAll)}
            style={({ pressed }) => [styles.toggle, pressed && styles.pressed]}
          >
            <ThemedText style={[styles.toggleText, { color: colors.primary }]}>{toggleLabel} </ThemedText>
            <Icon name={showsAll ? 'expand-less' : 'expand-more'} size={20} color={colors.primary} />
          </Pressable>
          <TextButton
            label={t(selectedCount > 0 ? 'pantryMeal.selectNone' : 'pantryMeal.selectAll')}
            disabled={disabled}
            onPress={onToggleAll}
            style={styles.all}
          />
        </View>
      )}
    </Card>
  )
}

/**
 * The negative margins of forMany take back spacing from the card, since its 40 high buttons
 * already bring room of their own. Above it, the gap of 12 less 8 plus the 4 below the chips
 * leaves 8; beneath it, the card's padding of 12 less 4 leaves 8 too.
 */
const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  count: { flexShrink: 0, fontSize: 13, lineHeight: 19 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 4 },
  chip: { paddingHorizontal: 10 },
  forMany: {
    minHeight: 40,
    marginTop: -8,
    marginBottom: -4,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  all: { marginRight: -8 },
  toggle: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 2 },
  toggleText: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
