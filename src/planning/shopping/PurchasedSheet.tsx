/*
 * Shows the bought rows in a sheet, beside the planned recipes they make ready. `PurchasedSheet`
 * sets up the sheet and passes the rest of its props to `Purchased`, which lays out two columns
 * between a button that closes and one that clears. The rows feed both columns: grouped by
 * category on the left, and on the right combined with plans and database records by
 * `listReadyRecipes`. Nothing is written here; presses go back to the owner through callbacks.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Plan, ShoppingItem } from '../../domain/records'
import { IngredientCategoryHeading } from '../../frame/controls/IngredientCategoryHeading'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { listReadyRecipes } from './readyRecipes'
import { groupShoppingRows } from './shoppingList'

interface PurchasedProps {
  rows: ShoppingItem[]
  plans: Plan[]
  /**
   * Called with the id of a bought row when it is tapped.
   */
  onPutBack: (id: number) => void
  onClear: () => void
  onClose: () => void
}

/** What was bought, and which of the planned recipes can be cooked with it. */
export function PurchasedSheet({ visible, ...purchased }: PurchasedProps & { visible: boolean }) {
  // `visible` is split off because it concerns the sheet alone. `onClose` is used twice, by the
  // sheet itself and by the button inside it.
  const { t } = useLanguage()
  // The sheet's own bottom safe area is turned off because `Purchased` pads for it. Turning it on
  // again would leave the space there twice.
  return (
    <Sheet
      visible={visible}
      label={t('shopping.purchasedSection')}
      onClose={purchased.onClose}
      height="70%"
      handle={false}
      bottomSafeArea={false}
      testID="shopping-purchased-modal"
    >
      <Purchased {...purchased} />
    </Sheet>
  )
}

/**
 * The two text buttons stand outside the scroll view, so they stay in reach however long the
 * columns grow. Both columns scroll together as one body.
 */
function Purchased({ rows, plans, onPutBack, onClear, onClose }: PurchasedProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The bottom padding is the larger of the device's inset and 10: an inset of 34 gives 34, an
  // inset of 0 gives 10, so the last button never touches the edge.
  const insets = useSafeAreaInsets()
  // Decides two things at once: the notice in the left column and whether clearing can be pressed.
  const isEmpty = rows.length === 0
  // Groups arrive as pairs of category and rows, and the category is the React key, so it may
  // occur once among the groups. `aria-checked` is fixed because each row here counts as bought; a
  // tap means putting it back.
  return (
    <View style={[styles.content, { paddingBottom: Math.max(insets.bottom, 10) }]}>
      <TextButton label={t('common.done')} onPress={onClose} style={styles.done} />
      <SoftEdge onSheet />
      <SheetScrollView style={styles.body} contentContainerStyle={styles.columns}>
        <View style={styles.column}>
          <ColumnTitle>{t('shopping.purchasedIngredientsTitle')}</ColumnTitle>
          {isEmpty && <Nothing>{t('shopping.purchasedEmpty')}</Nothing>}
          {groupShoppingRows(rows).map(([category, bought]) => (
            <View key={category}>
              <IngredientCategoryHeading category={category} />
              {bought.map(({ id, text }) => (
                <Pressable
                  key={id}
                  role="checkbox"
                  aria-checked
                  onPress={() => onPutBack(id)}
                  style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                >
                  <ThemedText numberOfLines={2} style={[styles.bought, { color: colors.textMuted }]}>
                    {text}
                  </ThemedText>
                </Pressable>
              ))}
            </View>
          ))}
        </View>
        <View style={[styles.column, styles.secondColumn, { borderColor: colors.border }]}>
          <ColumnTitle>{t('shopping.purchasedRecipesTitle')}</ColumnTitle>
          <ReadyRecipes plans={plans} purchasedRows={rows} />
        </View>
      </SheetScrollView>
      <TextButton
        testID="shopping-clear-purchased-button"
        label={t('shopping.clearDoneTitle')}
        tone="danger"
        disabled={isEmpty}
        onPress={onClear}
        style={[styles.clear, { borderColor: colors.border }]}
      />
    </View>
  )
}

/**
 * Takes plans and rows from its parent, so that both columns speak of the same bought rows.
 * Recipes, pantry and meal settings come straight from the database context.
 */
function ReadyRecipes({ plans, purchasedRows }: { plans: Plan[]; purchasedRows: ShoppingItem[] }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { recipes, pantryItems, mealSettings } = useDatabase()
  // Worked out on each render, so a row put back is taken into account as soon as the new `rows`
  // arrive. `t` goes along because the result holds text ready to show.
  const ready = listReadyRecipes(plans, { recipes, purchasedRows, pantryItems, mealSettings }, t)
  if (ready.length === 0) return <Nothing>{t('shopping.completedRecipesEmpty')}</Nothing>
  // Returns the entries without a view around them, which makes them direct children of the column
  // and lets its `gap` space them. The second line joins its parts with a dot: A, B and C read "A
  // · B · C".
  return ready.map(({ id, name, date, weekday, mealName }) => (
    <View key={id} style={styles.recipe}>
      <ThemedText numberOfLines={2} style={[styles.recipeName, { color: colors.text }]}>
        {name}
      </ThemedText>
      <ThemedText numberOfLines={1} style={[styles.meal, { color: colors.textMuted }]}>
        {[date, weekday, mealName].join(' · ')}
      </ThemedText>
    </View>
  ))
}

function ColumnTitle({ children }: { children: string }) {
  const colors = useThemeColors()
  return (
    <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
      {children}
    </ThemeHeading>
  )
}

/**
 * The notice for a column with nothing in it, shared by the bought rows and the recipes so that
 * both look alike.
 */
function Nothing({ children }: { children: string }) {
  const colors = useThemeColors()
  return <ThemedText style={[styles.nothing, { color: colors.textMuted }]}>{children}</ThemedText>
}

/**
 * Both columns have `flex: 1` and `minWidth: 0`, so they stay equally wide and long text wraps or
 * is cut instead of pushing the other aside. The dividing line has 12 on either side: the first
 * column's right padding and the second one's left. `SOFT_EDGE` as top padding ties the start of
 * the content to the edge drawn above it.
 */
const styles = StyleSheet.create({
  content: { flex: 1 },
  done: { alignSelf: 'flex-end', marginTop: 8, marginRight: 8 },
  pressed: { opacity: 0.6 },
  body: { flex: 1 },
  columns: { flexDirection: 'row', paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 16 },
  column: { flex: 1, minWidth: 0, gap: 12, paddingRight: 12 },
  secondColumn: { paddingRight: 0, paddingLeft: 12, borderLeftWidth: StyleSheet.hairlineWidth },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  row: { minHeight: 40, justifyContent: 'center' },
  bought: { fontSize: 15, lineHeight: 21, textDecorationLine: 'line-through' },
  nothing: { fontSize: 14, lineHeight: 20 },
  recipe: { gap: 2, paddingVertical: 4 },
  recipeName: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  meal: { fontSize: 12, lineHeight: 17 },
  clear: { minHeight: 48, borderTopWidth: StyleSheet.hairlineWidth },
})
