/*
 * Draws one row to buy, with its tick, its text and the recipes it is for. Taps, long presses and
 * swipes are all passed to the `actions` object along with the row or its id; the row writes
 * nothing itself. Because the component is memoised with its own comparison, a row is drawn again
 * when its content, tick, recipe names or `actions` differ.
 */
import { memo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { ShoppingItem } from '../../domain/records'
import { Icon } from '../../frame/controls/Icon'
import { createOpenRow } from '../../frame/controls/openRow'
import { type SwipeAction, SwipeRow } from '../../frame/controls/SwipeRow'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { formatRecipeSource } from './shoppingSources'

/**
 * Some callbacks take the id and others the whole row, depending on what the receiver works with.
 * `edit` also gets the current text, which the field starts from.
 */
export interface ShoppingRowActions {
  complete: (id: number) => void
  showActions: (row: ShoppingItem) => void
  moveToPantry: (row: ShoppingItem) => void
  edit: (id: number, text: string) => void
  askToRemove: (row: ShoppingItem) => void
  showRecipes: (names: string[]) => void
}

interface ShoppingRowProps {
  row: ShoppingItem
  isTicked: boolean
  /** The recipes to name under the row. */
  recipeNames: string[]
  /**
   * Compared by identity, unlike the row, which is compared by content. Passing a different object
   * draws the row again even if nothing in it reads differently.
   */
  actions: ShoppingRowActions
}

/** Every write loads the whole list anew; only rows that say something else are drawn again. */
const saysTheSame = (before: ShoppingRowProps, after: ShoppingRowProps) =>
  before.isTicked === after.isTicked &&
  before.actions === after.actions &&
  JSON.stringify([before.row, before.recipeNames]) === JSON.stringify([after.row, after.recipeNames])

/** Something to buy: a tap ticks it, a swipe to the left shows what else can be done with it. */
export const ShoppingRow = memo(function ShoppingRow({
  row,
  isTicked,
  recipeNames,
  actions,
}: ShoppingRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Of its own: other rows may stay open beside it.
  const [openRow] = useState(createOpenRow)
  // Serves twice: as the buttons behind the swipe and as the accessibility actions, so that a
  // screen reader user reaches the same three without swiping. The icon doubles as the action's
  // name, 'edit' for instance, and is what `find` looks for; two entries with the same icon would
  // both lead to the first.
  const panel: SwipeAction[] = [
    {
      icon: 'bookmark-outline',
      label: t('shopping.addToPantryAction'),
      color: colors.primary,
      // `row` is the one last drawn. It stays current because `saysTheSame` compares the whole
      // row; a comparison that left out a field could send an outdated row to the action.
      onPress: () => actions.moveToPantry(row),
    },
    {
      icon: 'edit',
      label: t('common.edit'),
      color: colors.textSecondary,
      onPress: () => actions.edit(row.id, row.text),
    },
    {
      icon: 'delete-outline',
      label: t('common.delete'),
      color: colors.danger,
      onPress: () => actions.askToRemove(row),
    },
  ]
  // The recipe label is a pressable beside the tick area, not inside it, so tapping it shows the
  // recipes without ticking the row. A press held for 450 ms opens the actions instead of ticking.
  return (
    <SwipeRow enabled friction={2.2} actions={panel} openRow={openRow}>
      <View style={[styles.face, { backgroundColor: colors.card }]}>
        <Pressable
          role="checkbox"
          aria-checked={isTicked}
          accessibilityLabel={row.text}
          accessibilityActions={panel.map(({ icon, label }) => ({ name: icon, label }))}
          onAccessibilityAction={({ nativeEvent }) =>
            panel.find(({ icon }) => icon === nativeEvent.actionName)?.onPress()
          }
          delayLongPress={450}
          onPress={() => actions.complete(row.id)}
          onLongPress={() => actions.showActions(row)}
          style={({ pressed }) => [styles.tickArea, pressed && { backgroundColor: colors.surfaceAlt }]}
        >
          <TickBox isTicked={isTicked} />
          <ThemedText
            style={[
              styles.text,
              { color: colors.text },
              isTicked && [styles.bought, { color: colors.textMuted }],
            ]}
          >
            {row.text}
          </ThemedText>
        </Pressable>
        {recipeNames.length > 0 && (
          <Pressable
            role="button"
            onPress={() => actions.showRecipes(recipeNames)}
            hitSlop={8}
            style={({ pressed }) => [
              styles.recipes,
              { backgroundColor: isTicked ? colors.surfaceMuted : colors.primarySoft },
              pressed && styles.pressed,
            ]}
          >
            <Icon name="menu-book" size={13} color={isTicked ? colors.textMuted : colors.primary} />
            <ThemedText
              numberOfLines={1}
              style={[styles.recipesText, { color: isTicked ? colors.textMuted : colors.text }]}
            >
              {formatRecipeSource(recipeNames)}
            </ThemedText>
          </Pressable>
        )}
      </View>
    </SwipeRow>
  )
}, saysTheSame)

/**
 * Draws the box and handles no press. `RowEditLine` uses it too, so a row looks the same while it
 * is edited.
 */
export function TickBox({ isTicked }: { isTicked: boolean }) {
  const colors = useThemeColors()
  return (
    <Icon
      name={isTicked ? 'check-box' : 'check-box-outline-blank'}
      size={24}
      color={isTicked ? colors.primary : colors.textMuted}
    />
  )
}

/**
 * The recipe label's left margin of 48 lines it up with the text above: 12 of padding, 24 of tick
 * box and 12 of gap. Its top margin of -6 draws it up into the tick area's bottom padding. A
 * change to any of these measures has to be carried over to the margin.
 */
const styles = StyleSheet.create({
  pressed: { opacity: 0.5 },
  face: { minHeight: 48, justifyContent: 'center' },
  tickArea: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  text: { flex: 1, minWidth: 0, fontSize: 16, lineHeight: 22 },
  bought: { textDecorationLine: 'line-through' },
  recipes: {
    alignSelf: 'flex-start',
    maxWidth: '80%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: -6,
    marginBottom: 10,
    marginLeft: 48,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 10,
  },
  recipesText: { flexShrink: 1, fontSize: 12, lineHeight: 17 },
})
