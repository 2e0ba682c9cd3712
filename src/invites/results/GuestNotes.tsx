/*
 * Shows what guests wrote beneath the ranking: of all answers it keeps those with a dish of their
 * own or a note and makes a card of each. When no answer has either, it draws nothing, so the
 * heading never stands alone.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DishInviteResponse } from '../dishInvite'

interface GuestNotesProps {
  responses: DishInviteResponse[]
  onSheet: boolean
}

/** What guests wrote beside their choice. */
export function GuestNotes({ responses, onSheet }: GuestNotesProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Null and an empty string both count as nothing written. The `!!` further down does the same
  // for a card with one of the two, so that an empty string isn't handed to the card as a child.
  const telling = responses.filter(({ custom_dish, note }) => custom_dish || note)
  if (telling.length === 0) return null
  const line = [styles.line, { color: colors.textSecondary }]
  return (
    <View style={styles.notes}>
      <SectionHeading>{t('invite.notes')}</SectionHeading>
      {telling.map(({ id, nickname, custom_dish, note }) => (
        <Card key={id} onSheet={onSheet} style={styles.card}>
          <ThemedText style={[styles.guest, { color: colors.text }]}>{nickname}</ThemedText>
          {!!custom_dish && <ThemedText style={line}>{t('invite.suggested', custom_dish)}</ThemedText>}
          {!!note && <ThemedText style={line}>{t('invite.note', note)}</ThemedText>}
        </Card>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  notes: { gap: 10 },
  card: { gap: 2, paddingVertical: 12 },
  guest: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  line: { fontSize: 14, lineHeight: 20 },
})
