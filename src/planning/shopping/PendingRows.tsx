import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { IngredientCategoryHeading } from '../../frame/controls/IngredientCategoryHeading'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { ignoreClickOfDrag } from '../../platform/dragClick'
import { isTyping } from '../../platform/typing'
import { turnsSubTab } from '../week/subTabs'
import { RowEditLine } from './RowEditLine'
import { ShoppingRow, type ShoppingRowActions } from './ShoppingRow'
import type { ShoppingCategoryGroup } from './shoppingList'
import { listSourceNames, type ShoppingSourceMeta } from './shoppingSources'
import type { RowEditing } from './useRowEdit'

interface PendingRowsProps {
  groups: ShoppingCategoryGroup[]
  tickedIds: ReadonlySet<number>
  /** What each row is needed for, where that is to be shown. */
  sources: Map<number, ShoppingSourceMeta>
  editing: RowEditing
  actions: ShoppingRowActions
  /** A swipe to the right that no open row wants. */
  onSwipeBack?: () => void
}

/** What is still to buy, a card for each category. */
export function PendingRows({ groups, tickedIds, sources, editing, actions, onSwipeBack }: PendingRowsProps) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX(20)
    .failOffsetX(-12)
    .failOffsetY([-16, 16])
    .onEnd(({ translationX: x, translationY: y, velocityX: speedX }) => {
      ignoreClickOfDrag()
      // Someone who is typing drags to mark text.
      if (turnsSubTab({ x, y, speedX }) && !isTyping()) onSwipeBack?.()
    })

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View collapsable={false} style={styles.groups}>
        {groups.map(([category, rows]) => (
          <View key={category} style={styles.group}>
            <IngredientCategoryHeading category={category} />
            <ThemedSurface style={[styles.card, { backgroundColor: colors.card }, cardStyle]}>
              {rows.map((row, place) => (
                <View key={row.id} style={place > 0 && [styles.divider, { borderColor: colors.border }]}>
                  {row.id === editing.edit?.id ? (
                    <RowEditLine
                      text={editing.edit.text}
                      isTicked={tickedIds.has(row.id)}
                      editing={editing}
                    />
                  ) : (
                    <ShoppingRow
                      row={row}
                      isTicked={tickedIds.has(row.id)}
                      recipeNames={listSourceNames(sources.get(row.id))}
                      actions={actions}
                    />
                  )}
                </View>
              ))}
            </ThemedSurface>
          </View>
        ))}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  groups: { gap: 16 },
  group: { gap: 8 },
  card: { borderRadius: 16, overflow: 'hidden' },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
})
