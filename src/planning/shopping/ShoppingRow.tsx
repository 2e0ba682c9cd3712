import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { type ComponentProps, memo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable'
import type { ShoppingItem } from '../../domain/records'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { ignoreClickOfDrag } from '../../platform/dragClick'
import { formatRecipeSource } from './shoppingSources'

const PANEL_WIDTH = 174
/** Never reached: a drag to the right on a closed row is none of the row's business. */
const TOO_FAR = 10_000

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
  const [isOpen, setIsOpen] = useState(false)
  function endDrag(opens: boolean) {
    ignoreClickOfDrag()
    setIsOpen(opens)
  }
  const panel: PanelButtonProps[] = [
    {
      icon: 'bookmark-outline',
      label: t('shopping.addToPantryAction'),
      color: colors.primary,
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
  return (
    <Swipeable
      friction={2.2}
      rightThreshold={44}
      overshootRight={false}
      dragOffsetFromLeftEdge={isOpen ? undefined : TOO_FAR}
      onSwipeableWillOpen={() => endDrag(true)}
      onSwipeableWillClose={() => endDrag(false)}
      renderRightActions={() => (
        <View
          aria-hidden={!isOpen}
          importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
          style={[styles.panel, { backgroundColor: colors.surfaceAlt }]}
        >
          {panel.map(button => (
            <PanelButton key={button.icon} {...button} />
          ))}
        </View>
      )}
    >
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
            <MaterialIcons name="menu-book" size={13} color={isTicked ? colors.textMuted : colors.primary} />
            <ThemedText
              numberOfLines={1}
              style={[styles.recipesText, { color: isTicked ? colors.textMuted : colors.primary }]}
            >
              {formatRecipeSource(recipeNames)}
            </ThemedText>
          </Pressable>
        )}
      </View>
    </Swipeable>
  )
}, saysTheSame)

export function TickBox({ isTicked }: { isTicked: boolean }) {
  const colors = useThemeColors()
  return (
    <MaterialIcons
      name={isTicked ? 'check-box' : 'check-box-outline-blank'}
      size={24}
      color={isTicked ? colors.primary : colors.textMuted}
    />
  )
}

interface PanelButtonProps {
  icon: ComponentProps<typeof MaterialIcons>['name']
  label: string
  color: string
  onPress: () => void
}

function PanelButton({ icon, label, color, onPress }: PanelButtonProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [styles.panelButton, pressed && styles.pressed]}
    >
      <MaterialIcons name={icon} size={22} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  panel: { width: PANEL_WIDTH, flexDirection: 'row' },
  panelButton: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  face: { minHeight: 48, justifyContent: 'center' },
  tickArea: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  text: { flex: 1, fontSize: 16, lineHeight: 22 },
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
