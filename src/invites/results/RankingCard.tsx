/*
 * Draws one ranked dish as a row that acts as a checkbox, with its votes both as a bar and in
 * words. It doesn't remember the choice: `isChosen` comes in from outside, and a press merely
 * calls `onPress`. Once the menu is settled, chosen dishes keep their check mark, the others lose
 * the empty circle, and a press no longer dims the card.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { RecipePicture } from '../../frame/controls/RecipePicture'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DishInviteCandidate } from '../dishInvite'

interface RankingCardProps {
  /**
   * Votes and guest names may be missing; they then count as 0 and nobody.
   */
  dish: DishInviteCandidate
  /**
   * Counts from 1 within a meal. The first place is coloured, so an invite for two meals can show
   * two of them.
   */
  place: number
  picture: string
  /** How many have answered at all. */
  guestCount: number
  /** It is on the menu. */
  isChosen: boolean
  /** The menu is confirmed and stays as it is. */
  isSettled: boolean
  onSheet: boolean
  /**
   * Still called when the menu is settled, as `aria-disabled` only informs assistive technology.
   * What keeps a confirmed menu unchanged is the desk's `toggleCandidate`, which returns early
   * then.
   */
  onPress: () => void
}

/** A dish with its votes and who wants it. */
export function RankingCard({
  dish: { name, vote_count = 0, guest_names = [] },
  place,
  picture,
  guestCount,
  isChosen,
  isSettled,
  onSheet,
  onPress,
}: RankingCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Later styles win: the tint of a chosen card has to come after `cardStyle`, or a background set
  // there would cover it.
  const { cardStyle } = useThemeStyles()
  // Three votes from four guests give 0.75 and a bar of 75%. The cap keeps the bar within its
  // track should the votes outnumber the guests: 5 of 4 still gives 100%.
  const share = Math.min(vote_count / guestCount, 1)
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      aria-disabled={isSettled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: onSheet ? colors.surfaceAlt : colors.surface },
        cardStyle,
        isChosen && { backgroundColor: colors.primarySoft },
        pressed && !isSettled && styles.pressed,
      ]}
    >
      <ThemedText style={[styles.place, { color: place === 1 ? colors.primary : colors.textMuted }]}>
        {place}
      </ThemedText>
      <RecipePicture uri={picture} size={52} />
      <View style={styles.texts}>
        <ThemedText numberOfLines={2} style={[styles.name, { color: colors.text }]}>
          {name}
        </ThemedText>
        <View style={styles.votes}>
          <View style={[styles.track, { backgroundColor: colors.surfaceMuted }]}>
            <View style={[styles.bar, { backgroundColor: colors.primary, width: `${share * 100}%` }]} />
          </View>
          <ThemedText style={[styles.count, { color: colors.text }]}>
            {t('invite.votes', vote_count)}
          </ThemedText>
        </View>
        {guest_names.length > 0 && (
          <ThemedText numberOfLines={2} style={[styles.guests, { color: colors.textSecondary }]}>
            {guest_names.join(t('common.listComma'))}
          </ThemedText>
        )}
      </View>
      <View style={styles.mark}>
        {(isChosen || !isSettled) && (
          <Icon
            name={isChosen ? 'check-circle' : 'radio-button-unchecked'}
            size={24}
            color={isChosen ? colors.primary : colors.icon}
          />
        )}
      </View>
    </Pressable>
  )
}

/**
 * `mark` keeps its 24 points even without an icon, so the texts of settled cards stay equally
 * wide.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  pressed: { opacity: 0.8 },
  place: { minWidth: 20, fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  votes: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  track: { flex: 1, height: 6, borderRadius: 3, overflow: 'hidden' },
  bar: { height: '100%', borderRadius: 3 },
  count: { fontSize: 13, lineHeight: 18, fontWeight: '600', fontVariant: ['tabular-nums'] },
  mark: { width: 24 },
  guests: { fontSize: 12, lineHeight: 17 },
})
