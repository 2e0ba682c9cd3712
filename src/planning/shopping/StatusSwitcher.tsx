/*
 * Draws a bar with two halves, the pending rows with a copy button and the purchased rows, each
 * with its count. It holds no state and doesn't know which view is open: the pending half is
 * always the highlighted one, and presses go to the callbacks in `props`.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface StatusSwitcherProps {
  pendingCount: number
  purchasedCount: number
  /**
   * Apart from `pendingCount`, because the parent derives it from the groups that would be copied.
   */
  canCopy: boolean
  onCopy: () => void
  onShowPending: () => void
  onShowPurchased: () => void
}

/** What is still to buy, which the list shows, and the way to what was bought. */
export function StatusSwitcher(props: StatusSwitcherProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { pendingCount, purchasedCount, canCopy } = props
  // The copy button stands beside the pending tab and not inside it, so copying doesn't also call
  // `onShowPending`. When there is nothing to copy, `disabled` stops the press and `aria-disabled`
  // tells screen readers.
  return (
    <View testID="shopping-status-switcher" style={[styles.switcher, { borderColor: colors.border }]}>
      <View testID="shopping-pending-actions" style={[styles.half, { borderColor: colors.primary }]}>
        <Pressable
          testID="shopping-copy-pending-button"
          role="button"
          accessibilityLabel={t('shopping.copyAction')}
          aria-disabled={!canCopy}
          disabled={!canCopy}
          onPress={props.onCopy}
          style={({ pressed }) => [styles.copy, pressed && styles.pressed]}
        >
          <Icon name="content-copy" size={19} color={canCopy ? colors.primary : colors.textMuted} />
        </Pressable>
        <Pressable
          testID="shopping-pending-tab"
          role="button"
          onPress={props.onShowPending}
          style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
        >
          <ThemedText numberOfLines={1} style={[styles.label, styles.strong, { color: colors.primary }]}>
            {t('shopping.pendingSection')}
          </ThemedText>
          <Badge count={pendingCount} color={colors.text} background={colors.primarySoft} />
        </Pressable>
      </View>
      <Pressable
        testID="shopping-purchased-tab"
        role="button"
        onPress={props.onShowPurchased}
        style={({ pressed }) => [styles.half, styles.quiet, pressed && styles.pressed]}
      >
        <ThemedText numberOfLines={1} style={[styles.label, { color: colors.textSecondary }]}>
          {t('shopping.purchasedSection')}
        </ThemedText>
        <Badge count={purchasedCount} color={colors.textSecondary} background={colors.surfaceMuted} />
      </Pressable>
    </View>
  )
}

/**
 * Shows the number even when it is 0, so the halves keep their shape as rows move between them.
 */
function Badge({ count, color, background }: { count: number; color: string; background: string }) {
  return (
    <View style={[styles.badge, { backgroundColor: background }]}>
      <ThemedText style={[styles.count, { color }]}>{count}</ThemedText>
    </View>
  )
}

/**
 * Both halves have a bottom border of 2; the quiet one is transparent instead of absent, which
 * keeps the labels level. The badge is at least 24 wide, of which 14 is padding, leaving 10 for
 * the digits before it has to grow. Its radius of 11 is half the line height of 22 and rounds the
 * ends fully. Tabular figures keep the width steady while a count changes.
 */
const styles = StyleSheet.create({
  switcher: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth },
  half: {
    flex: 1,
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
  },
  quiet: { gap: 6, borderColor: 'transparent' },
  copy: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  tab: { flexShrink: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingRight: 8 },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 15, lineHeight: 21 },
  strong: { fontWeight: '700' },
  badge: { minWidth: 24, alignItems: 'center', paddingHorizontal: 7, borderRadius: 11 },
  count: { fontSize: 13, lineHeight: 22, fontWeight: '600', fontVariant: ['tabular-nums'] },
})
