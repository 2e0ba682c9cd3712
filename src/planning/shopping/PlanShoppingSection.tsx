/*
 * Draws the shopping list: heading, optional recipe filters, pending rows, and the sheet and
 * dialog that open over them. Rows, ticks and counts come from `useShoppingList`, further writes
 * from `useShoppingActions`, and the text being edited from `useRowEdit`; the component ties these
 * together and hands them down as props and callbacks. Its own state is small: whether the
 * purchased sheet is open, and which row the action dialog is about.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { ShoppingItem } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { AddRow } from './AddRow'
import { type ItemAction, ItemActionsDialog } from './ItemActionsDialog'
import { PendingRows } from './PendingRows'
import { PurchasedSheet } from './PurchasedSheet'
import { RecipeFilters } from './RecipeFilters'
import { StatusSwitcher } from './StatusSwitcher'
import { useRowEdit } from './useRowEdit'
import { useShoppingActions } from './useShoppingActions'
import { useShoppingList } from './useShoppingList'

interface PlanShoppingSectionProps {
  /** What is around the list says already that it is one. */
  embeddedInTab?: boolean
  /** The source of rows for the whole week; left out, the list holds the rows of every week. */
  weekKey?: string
  /**
   * Goes to `useShoppingList` together with `weekKey`; when left out, the shared `NO_PLANS` stands
   * in.
   */
  currentWeekPlanIds?: string[]
  onSwipeBackToWeek?: () => void
  /** Puts what the week's plans need on the empty list. Left out when there are none. */
  onFill?: () => void
}

/**
 * Kept outside the component so that the default is the same array on each render. Writing `= []`
 * in the parameters would make a new one each time, and whatever compares it by identity would
 * take that for a change.
 */
const NO_PLANS: string[] = []

/** The shopping list of a week. It leaves scrolling to what is around it. */
export function PlanShoppingSection({
  embeddedInTab = false,
  weekKey,
  currentWeekPlanIds = NO_PLANS,
  onSwipeBackToWeek,
  onFill,
}: PlanShoppingSectionProps) {
  const { t } = useLanguage()
  // The list and the actions below get the same `weekKey`. Both must stay on the same week, or
  // rows would be shown from one source and written to another.
  const list = useShoppingList({ weekKey, currentWeekPlanIds })
  const actions = useShoppingActions(weekKey)
  const editing = useRowEdit()
  // The sheet opens over the pending list, which stays drawn beneath it. That is why showing the
  // pending rows means no more than setting this to false.
  const [isPurchasedOpen, setIsPurchasedOpen] = useState(false)
  // Holds the row as it was when its actions were asked for, not its id, and null while no dialog
  // is wanted. The dialog therefore keeps showing that object even if the list is loaded anew
  // meanwhile.
  const [rowInDialog, setRowInDialog] = useState<ShoppingItem | null>(null)
  const { rows, related, pendingGroups, purchasedRows } = list

  // Opens the dialog by remembering the row; `ItemActionsDialog` later passes a row and the choice
  // to `act`.
  function showActions(row: ShoppingItem) {
    haptics.light()
    setRowInDialog(row)
  }

  // Numbers the names from 1, one to a line: ['Soup', 'Rice'] becomes "1. Soup", then "2. Rice".
  function showRecipes(names: string[]) {
    const message = names.map((name, index) => `${index + 1}. ${name}`).join('\n')
    showAlert(t('shopping.relatedRecipesTitle'), message)
  }

  // Gathers from three places what a row can ask for. Ticking belongs to the list, which also
  // holds `tickedIds`; editing belongs to `useRowEdit`; the last two are local because they need
  // the dialog state and the translated title.
  const rowActions = {
    complete: list.complete,
    moveToPantry: actions.moveToPantry,
    edit: editing.start,
    askToRemove: actions.askToRemove,
    showActions,
    showRecipes,
  }

  // Carries out what was chosen in the dialog. Whatever is neither 'purchased' nor 'pantry'
  // removes the row, so a new kind of `ItemAction` needs its own branch before the last one.
  // Removal here calls `remove` directly, while the swipe panel goes through `askToRemove`.
  function act(action: ItemAction, row: ShoppingItem) {
    if (action === 'purchased') list.complete(row.id)
    else if (action === 'pantry') void actions.moveToPantry(row)
    else actions.remove(row.id)
  }

  // Two notices exclude each other: no rows at all gives the empty one, with the fill button if
  // `onFill` was passed; rows of which none is visible give the other. With 5 rows and a filter
  // that leaves 0, the second appears. Clearing everything is asked for with the full `rows`, not
  // with the visible ones, so a filter doesn't narrow it.
  return (
    <View style={styles.section}>
      <Head embedded={embeddedInTab} showsRecipes={related.isOn} onToggle={related.toggle} />
      {related.isOn && (
        <RecipeFilters
          filters={related.filters}
          dateOptions={related.dateOptions}
          recipeOptions={related.recipeOptions}
          onChoose={related.choose}
        />
      )}
      <StatusSwitcher
        pendingCount={list.pendingCount}
        purchasedCount={purchasedRows.length}
        canCopy={pendingGroups.length > 0}
        onCopy={() => void actions.copyPending(pendingGroups)}
        onShowPending={() => setIsPurchasedOpen(false)}
        onShowPurchased={() => setIsPurchasedOpen(true)}
      />
      <AddRow onAdd={list.add} />
      {rows.length === 0 && (
        <NothingHere
          icon="shopping-basket"
          drawing="carrot"
          title={t('shopping.empty')}
          hint={t('shopping.emptyHint')}
        >
          {onFill && (
            <MainButton
              icon="playlist-add-check"
              label={t('plan.generateShoppingList')}
              onPress={onFill}
              style={styles.fill}
            />
          )}
        </NothingHere>
      )}
      {rows.length > 0 && related.visibleRows.length === 0 && (
        <NothingHere
          icon="shopping-basket"
          drawing="carrot"
          title={t('shopping.nothingFits')}
          hint={t('shopping.nothingFitsHint')}
        />
      )}
      {pendingGroups.length > 0 && (
        <>
          <PendingRows
            groups={pendingGroups}
            tickedIds={list.tickedIds}
            sources={related.sources}
            editing={editing}
            actions={rowActions}
            onSwipeBack={onSwipeBackToWeek}
          />
          <TextButton
            label={t('shopping.completeAll')}
            disabled={!list.canCompleteAll}
            onPress={() => void list.completeAll()}
          />
          <TextButton
            label={t('shopping.clearAllLink')}
            tone="danger"
            onPress={() => actions.askToClearAll(rows)}
          />
        </>
      )}
      <PurchasedSheet
        visible={isPurchasedOpen}
        rows={purchasedRows}
        plans={list.plans}
        onPutBack={actions.putBack}
        onClear={() => actions.askToClearPurchased(purchasedRows)}
        onClose={() => setIsPurchasedOpen(false)}
      />
      <ItemActionsDialog row={rowInDialog} onChoose={act} onClose={() => setRowInDialog(null)} />
    </View>
  )
}

interface HeadProps {
  embedded: boolean
  /**
   * Owned by the parent as `related.isOn`; the switch reports a press and waits for the new value.
   */
  showsRecipes: boolean
  onToggle: () => void
}

/**
 * Embedded, it leaves out the icon and title and becomes a toolbar with a thin line beneath.
 * `styles.toolbar` has to come after `styles.head`, because its `flex-end` replaces
 * `space-between` and keeps the lone switch at the end of the row.
 */
function Head({ embedded, showsRecipes, onToggle }: HeadProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={[styles.head, embedded && [styles.toolbar, { borderColor: colors.border }]]}>
      {!embedded && (
        <View style={styles.name}>
          <Icon name="shopping-cart" size={22} color={colors.primary} />
          <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
            {t('shopping.title')}
          </ThemeHeading>
        </View>
      )}
      <Pressable
        role="switch"
        aria-checked={showsRecipes}
        onPress={onToggle}
        style={({ pressed }) => [
          styles.toggle,
          showsRecipes && { backgroundColor: colors.primarySoft },
          pressed && styles.pressed,
        ]}
      >
        <Icon
          name={showsRecipes ? 'visibility' : 'visibility-off'}
          size={18}
          color={showsRecipes ? colors.primary : colors.icon}
        />
        <ThemedText
          numberOfLines={1}
          style={[styles.toggleText, { color: showsRecipes ? colors.text : colors.textMuted }]}
        >
          {t('shopping.showRelatedRecipes')}
        </ThemedText>
      </Pressable>
    </View>
  )
}

/**
 * The title may shrink and the switch may not, so in a narrow row it is the title that gives way.
 */
const styles = StyleSheet.create({
  fill: { marginTop: 12, paddingHorizontal: 20 },
  section: { gap: 12, paddingHorizontal: 16 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  toolbar: { justifyContent: 'flex-end', paddingBottom: 8, borderBottomWidth: StyleSheet.hairlineWidth },
  name: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  toggle: {
    flexShrink: 0,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 20,
  },
  toggleText: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
