import { StyleSheet, View, type ViewStyle } from 'react-native'
import type { PantryItem } from '../../domain/records'
import { Icon } from '../../frame/controls/Icon'
import type { OpenRow } from '../../frame/controls/openRow'
import { type SwipeAction, SwipeRow } from '../../frame/controls/SwipeRow'
import { ThemedPressableSurface } from '../../frame/controls/ThemedSurface'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { foodName } from '../../frame/texts/foodName'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { expiryState, keepingText, quantityText } from '../foodLabels'

interface PantryRowProps {
  item: PantryItem
  today: string
  /** In its category's card. */
  isFirst: boolean
  isLast: boolean
  /** Undefined while nothing can be selected. */
  isSelected: boolean | undefined
  disabled: boolean
  openRow: OpenRow
  onPress: (item: PantryItem) => void
  onChangeCategory: (item: PantryItem) => void
  onRemove: (item: PantryItem) => void
}

/** One food at home. A swipe to the left shows what can be done with it besides changing its details. */
export function PantryRow({ item, isFirst, isLast, isSelected, disabled, ...props }: PantryRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const { today, openRow, onPress, onChangeCategory, onRemove } = props
  const isSelecting = isSelected !== undefined
  const name = foodName(t, item.canonicalName)
  const keeping = keepingText(item, t)
  const state = expiryState(item, today)
  const actions: SwipeAction[] = [
    {
      icon: 'swap-horiz',
      label: `${t('pantryMeal.category')} ${name}`,
      color: colors.primary,
      onPress: () => onChangeCategory(item),
    },
    {
      icon: 'delete-outline',
      label: `${t('common.delete')} ${name}`,
      color: colors.danger,
      onPress: () => onRemove(item),
    },
  ]
  return (
    <SwipeRow
      testID={`pantry-swipe-${item.id}`}
      actions={actions}
      openRow={openRow}
      enabled={!isSelecting && !disabled}
      style={[styles.card, cardStyle, !isFirst && goesOnAbove, !isLast && goesOnBelow]}
    >
      <ThemedPressableSurface
        testID={`pantry-detail-${item.id}`}
        role={isSelecting ? 'checkbox' : 'button'}
        aria-checked={isSelected}
        accessibilityActions={isSelecting ? [] : actions.map(({ icon, label }) => ({ name: icon, label }))}
        onAccessibilityAction={({ nativeEvent }) =>
          actions.find(({ icon }) => icon === nativeEvent.actionName)?.onPress()
        }
        disabled={disabled}
        onPress={() => {
          openRow.close()
          onPress(item)
        }}
        style={({ pressed }) => [
          styles.row,
          !isFirst && [styles.divider, { borderColor: colors.border }],
          { backgroundColor: isSelected ? colors.primarySoft : pressed ? colors.surfaceAlt : colors.surface },
        ]}
      >
        {isSelecting && (
          <Icon
            name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
            size={24}
            color={isSelected ? colors.primary : colors.textMuted}
          />
        )}
        <View style={styles.texts}>
          <View style={styles.heading}>
            <ThemedText numberOfLines={2} style={[styles.name, { color: colors.text }]}>
              {name}
            </ThemedText>
            {!!item.quantity && (
              <View style={[styles.quantity, { backgroundColor: colors.surfaceAlt }]}>
                <ThemedText numberOfLines={2} style={[styles.quantityText, { color: colors.textSecondary }]}>
                  {quantityText(item.quantity, t)}
                </ThemedText>
              </View>
            )}
          </View>
          {keeping !== '' && (
            <View style={styles.details}>
              <ThemedText style={[styles.keeping, { color: colors.textMuted }]}>{keeping}</ThemedText>
              {state && <ExpiryBadge state={state} />}
            </View>
          )}
        </View>
      </ThemedPressableSurface>
    </SwipeRow>
  )
}

function ExpiryBadge({ state }: { state: 'dueToday' | 'expired' }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const look =
    state === 'dueToday'
      ? { backgroundColor: colors.surface, borderColor: colors.primary }
      : { backgroundColor: colors.dangerSoft, borderColor: colors.danger }
  return (
    <View style={[styles.badge, look]}>
      <ThemedText style={[styles.badgeText, { color: colors.text }]}>{t(`pantryDetail.${state}`)}</ThemedText>
    </View>
  )
}

/** Every row draws its own piece of the card, so that a long list can leave out what isn't in view. */
const goesOnAbove: ViewStyle = { borderTopWidth: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 }
const goesOnBelow: ViewStyle = { borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 }

const styles = StyleSheet.create({
  card: {
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    overflow: 'hidden',
  },
  row: {
    minHeight: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, minWidth: 0 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600' },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  keeping: { flexShrink: 1, fontSize: 12, lineHeight: 17 },
  badge: { paddingHorizontal: 7, borderWidth: 1, borderRadius: 9 },
  badgeText: { fontSize: 11, lineHeight: 16, fontWeight: '600' },
  quantity: { maxWidth: '36%', paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 },
  quantityText: { fontSize: 14, lineHeight: 20, fontVariant: ['tabular-nums'] },
})
