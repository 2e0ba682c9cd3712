/*
 * Sums up an invite in one card: what it asks, for which day, its status, and how many answers and
 * chosen dishes there are. All of it is worked out from the props at each render, so a new load or
 * a toggled dish shows at once. The status decides both the label's highlight and the wording
 * under the number of dishes.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DishInvite } from '../dishInvite'
import { InviteStatusLabel } from '../InviteStatusLabel'
import { dayLine, statusLabel } from '../inviteLines'

interface InviteSummaryProps {
  invite: DishInvite
  /** How many dishes are on the menu so far. */
  chosenCount: number
  onSheet: boolean
}

/** What the invite is about and how far it has come. */
export function InviteSummary({ invite, chosenCount, onSheet }: InviteSummaryProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Three answers of at most eight read `3/8`, while the caption beside them is worded for the 8.
  // Collecting and confirmed invites are highlighted, a revoked one is not. An empty note takes up
  // no line, and a long one is cut after two.
  const { title, invite_note, status, response_count, max_responses } = invite
  return (
    <Card onSheet={onSheet} style={styles.card}>
      <View style={styles.head}>
        <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemedText>
        <InviteStatusLabel
          label={statusLabel(t, invite, 'invite.resultsConfirmed')}
          isHighlighted={status === 'collecting' || status === 'confirmed'}
        />
      </View>
      <ThemedText style={[styles.line, { color: colors.textSecondary }]}>{dayLine(t, invite)}</ThemedText>
      {!!invite_note && (
        <ThemedText numberOfLines={2} style={[styles.line, { color: colors.textSecondary }]}>
          {invite_note}
        </ThemedText>
      )}
      <View style={[styles.counts, { borderColor: colors.border }]}>
        <Count count={`${response_count}/${max_responses}`} label={t('invite.responses', max_responses)} />
        <Count
          count={String(chosenCount)}
          label={t(status === 'confirmed' ? 'invite.dishesConfirmed' : 'invite.dishesChosen', chosenCount)}
        />
      </View>
    </Card>
  )
}

/**
 * Takes the count as text, since one is a fraction and the other a plain number.
 */
function Count({ count, label }: { count: string; label: string }) {
  const colors = useThemeColors()
  return (
    <View style={styles.count}>
      <ThemedText style={[styles.number, { color: colors.primary }]}>{count}</ThemedText>
      <ThemedText style={[styles.label, { color: colors.textSecondary }]}>{label}</ThemedText>
    </View>
  )
}

/**
 * `minWidth: 0` lets a long title wrap beside the status label instead of pushing it out of the
 * row. Tabular digits keep equal widths, so a changing count doesn't jitter.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  title: { flex: 1, minWidth: 0, fontSize: 18, lineHeight: 25, fontWeight: '700' },
  line: { fontSize: 14, lineHeight: 20 },
  counts: {
    flexDirection: 'row',
    marginTop: 8,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  count: { flex: 1, alignItems: 'center' },
  number: { fontSize: 24, lineHeight: 32, fontWeight: '700', fontVariant: ['tabular-nums'] },
  label: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
})
