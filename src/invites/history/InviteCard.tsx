/*
 * Draws one invite as a row of the history: title, day line, status and counts on the left, a
 * delete button on the right. It keeps no state; the words come from inviteLines, and both presses
 * go straight to the callbacks of whoever holds the list.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DishInvite } from '../dishInvite'
import { InviteStatusLabel } from '../InviteStatusLabel'
import { dayLine, statusLabel } from '../inviteLines'

interface InviteCardProps {
  invite: DishInvite
  onSheet: boolean
  /**
   * Turns just the delete button busy; the rest of the card can still be pressed meanwhile.
   */
  isBeingDeleted: boolean
  onPress: () => void
  onDelete: () => void
}

export function InviteCard({ invite, onSheet, isBeingDeleted, onPress, onDelete }: InviteCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // An invite may come without candidate_count, and the counts text then says 0 instead of getting
  // undefined.
  const { title, status, response_count, max_responses, candidate_count = 0 } = invite
  return (
    <Card onSheet={onSheet} style={styles.card}>
      <Pressable
        role="button"
        onPress={onPress}
        style={({ pressed }) => [styles.invite, pressed && styles.pressed]}
      >
        <ThemedText numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemedText>
        <ThemedText style={[styles.line, { color: colors.textSecondary }]}>{dayLine(t, invite)}</ThemedText>
        <View style={styles.state}>
          <InviteStatusLabel
            label={statusLabel(t, invite, 'invite.historyConfirmed')}
            isHighlighted={status === 'collecting'}
          />
          <ThemedText style={[styles.counts, { color: colors.textMuted }]}>
            {t('invite.historyCounts', response_count, max_responses, candidate_count)}
          </ThemedText>
        </View>
      </Pressable>
      <IconButton
        icon="delete-outline"
        label={t('invite.deleteRecordLabel')}
        color={colors.icon}
        isBusy={isBeingDeleted}
        onPress={onDelete}
      />
    </Card>
  )
}

/**
 * The card gives up its own padding and the pressable part takes it over, so that a press close to
 * the card's left, top or bottom edge still opens the invite. On the web, minWidth 0 lets the text
 * column get narrower than its content, which keeps a long title on its one cut line and the
 * delete button in view.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 0, paddingRight: 8 },
  invite: { flex: 1, minWidth: 0, gap: 4, padding: 16, paddingRight: 0 },
  pressed: { opacity: 0.6 },
  title: { fontSize: 16, lineHeight: 23, fontWeight: '700' },
  line: { fontSize: 13, lineHeight: 19 },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 4 },
  counts: { fontSize: 12, lineHeight: 17 },
})
