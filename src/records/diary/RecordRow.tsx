/*
 * Draws one record as a card that slides to the left and uncovers buttons for sharing and
 * deleting. A tap, a long press, the buttons and the screen reader's actions all end in the
 * actions passed in, so the row changes no record itself. useSwipedRow ties the row to the shared
 * OpenRow and tells whether it is open, which decides if the uncovered buttons can be reached
 * without touch.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { CookRecord, MealSetting } from '../../domain/records'
import type { TouchPoint } from '../../frame/controls/CardActionMenu'
import { Icon } from '../../frame/controls/Icon'
import { MealIcon } from '../../frame/controls/MealIcon'
import type { OpenRow } from '../../frame/controls/openRow'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useSwipedRow } from '../../frame/controls/useSwipedRow'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecordThumbnail } from '../RecordThumbnail'
import { dishLabel, getMealTypeLabel } from '../recordLabels'
import { hhmmFromStoredTime } from '../recordTimes'

/**
 * Leaves each of the two buttons (128 - 8 - 8) / 2 = 56 wide, after the padding and the gap.
 */
const PANEL_WIDTH = 128

/**
 * What a row asks of its screen. Removing takes the id alone; the others need the whole record.
 */
export interface RecordRowActions {
  edit: (record: CookRecord) => void
  /**
   * The touch is the native event of the long press, passed on as it came.
   */
  openMenu: (record: CookRecord, touch: TouchPoint) => void
  share: (record: CookRecord) => void
  remove: (id: number) => void
}

interface RecordRowProps {
  record: CookRecord
  mealSettings: MealSetting[]
  actions: RecordRowActions
  /**
   * Has to stay the same object between renders, as memo compares props by reference and a new one
   * would render the row again.
   */
  openRow: OpenRow
  /** Lies on a sheet, which has the colour that cards have on a screen. */
  isOnSheet?: boolean
}

/** A cooked meal: a tap corrects it, a long press or a swipe to the left shows what else can be done. */
export const RecordRow = memo(function RecordRow({
  record,
  mealSettings,
  actions,
  openRow,
  isOnSheet = false,
}: RecordRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  // The swiping props are spread first on the Swipeable, so the friction, threshold and panel set
  // below win over the same names in them.
  const { isOpen, swiping } = useSwipedRow(openRow)
  // Used by the panel and by the screen reader's actions, so both ways do the same.
  const share = () => actions.share(record)
  const remove = () => actions.remove(record.id)
  // The card moves 1 for each 2.4 the finger moves, so a slow drag has to cover about 22 × 2.4 =
  // 53 before letting go opens the row. In the accessibility handler, a name other than "share"
  // ends in removal, so a third action would need a branch of its own.
  return (
    <Swipeable
      {...swiping}
      friction={2.4}
      rightThreshold={22}
      renderRightActions={progress => (
        <ActionPanel progress={progress} isOpen={isOpen} onShare={share} onRemove={remove} />
      )}
    >
      <Pressable
        role="button"
        accessibilityActions={[
          { name: 'share', label: t('record.share') },
          { name: 'delete', label: t('common.delete') },
        ]}
        onAccessibilityAction={({ nativeEvent }) => (nativeEvent.actionName === 'share' ? share() : remove())}
        onPress={() => actions.edit(record)}
        onLongPress={({ nativeEvent }) => actions.openMenu(record, nativeEvent)}
        style={({ pressed }) => [
          styles.card,
          { backgroundColor: isOnSheet ? colors.surfaceAlt : colors.surface },
          cardStyle,
          pressed && styles.pressed,
        ]}
      >
        <RecordThumbnail record={record} size={56} />
        <View style={styles.texts}>
          <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
            {dishLabel(record.recipeName, t)}
          </ThemedText>
          <ThemedText style={[styles.detail, { color: colors.textSecondary }]}>
            {hhmmFromStoredTime(record.createdAt)}
          </ThemedText>
        </View>
        <View style={styles.meal}>
          <View style={styles.mealName}>
            <MealIcon mealId={record.mealType} size={17} />
            <ThemedText numberOfLines={1} style={[styles.detail, { color: colors.textSecondary }]}>
              {getMealTypeLabel(record.mealType, mealSettings, t)}
            </ThemedText>
          </View>
          {!!record.mood && (
            <ThemedText style={[styles.mood, { color: colors.text }]}>{record.mood}</ThemedText>
          )}
        </View>
      </Pressable>
    </Swipeable>
  )
})

interface ActionPanelProps {
  /** How far the row has been swiped, from 0 to 1. */
  progress: SharedValue<number>
  /**
   * Comes from the row's state and not from progress, so a half-swiped panel can be visible while
   * its buttons are still out of reach for a screen reader.
   */
  isOpen: boolean
  onShare: () => void
  onRemove: () => void
}

function ActionPanel({ progress, isOpen, onShare, onRemove }: ActionPanelProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Follows the finger without rendering the component again. At a progress of 0.5 the panel is
  // about 0.79 opaque, 14 to the right of its place and at 0.95 of its size. The clamp holds the
  // end values if progress goes past 1.
  const comingIn = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0, 0.3, 1], [0.2, 0.7, 1], 'clamp'),
    transform: [
      { translateX: interpolate(progress.value, [0, 1], [28, 0], 'clamp') },
      { scale: interpolate(progress.value, [0, 1], [0.9, 1], 'clamp') },
    ],
  }))
  // Takes a background and returns the function that Pressable calls with its pressed state, so
  // both buttons share their looks.
  const button =
    (background: string) =>
    ({ pressed }: { pressed: boolean }) => [
      styles.action,
      { backgroundColor: background },
      pressed && styles.pressed,
    ]
  // The panel can be mounted while the card covers it, so it is hidden from screen readers and its
  // buttons are taken out of the focus order until the row is open. On Android,
  // no-hide-descendants covers the buttons inside as well. The card's accessibility actions offer
  // the same two choices meanwhile.
  return (
    <Animated.View
      aria-hidden={!isOpen}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      style={[styles.panel, comingIn]}
    >
      <Pressable
        role="button"
        accessibilityLabel={t('record.share')}
        tabIndex={isOpen ? 0 : -1}
        onPress={onShare}
        style={button(colors.primarySoft)}
      >
        <Icon name="ios-share" size={24} color={colors.primary} />
      </Pressable>
      <Pressable
        role="button"
        accessibilityLabel={t('common.delete')}
        tabIndex={isOpen ? 0 : -1}
        onPress={onRemove}
        style={button(colors.dangerSoft)}
      >
        <Icon name="delete-outline" size={24} color={colors.danger} />
      </Pressable>
    </Animated.View>
  )
}

/**
 * With minWidth 0 the texts can shrink, so a long dish name is cut to its line and does not push
 * out the meal column, which takes 104 at most.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10, borderRadius: 16 },
  pressed: { opacity: 0.8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  detail: { flexShrink: 1, fontSize: 12, lineHeight: 17 },
  meal: { maxWidth: 104, alignItems: 'flex-end', gap: 2 },
  mealName: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  mood: { fontSize: 18, lineHeight: 24 },
  panel: { width: PANEL_WIDTH, flexDirection: 'row', gap: 8, paddingLeft: 8 },
  action: { flex: 1, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
})
