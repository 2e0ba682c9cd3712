import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { formatTime, type SupportFeedbackItem } from './supportFeedback'

/** A message that was sent, with its reply. */
export function FeedbackItemCard({ item: { created_at, message, reply } }: { item: SupportFeedbackItem }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const text = [styles.text, { color: colors.text }]
  const label = [styles.label, { color: colors.textSecondary }]
  return (
    <Card style={styles.card}>
      <ThemedText style={[styles.time, { color: colors.textMuted }]}>{formatTime(created_at)}</ThemedText>
      <ThemedText selectable style={text}>
        {message}
      </ThemedText>
      {reply?.text || reply?.solution ? (
        <View style={[styles.reply, { backgroundColor: colors.surfaceAlt }]}>
          <ThemedText style={label}>{t('supportFeedback.developerReply')}</ThemedText>
          {!!reply.text && (
            <ThemedText selectable style={text}>
              {reply.text}
            </ThemedText>
          )}
          {!!reply.solution && (
            <>
              <ThemedText style={label}>{t('supportFeedback.solution')}</ThemedText>
              <ThemedText selectable style={text}>
                {reply.solution}
              </ThemedText>
            </>
          )}
        </View>
      ) : (
        <ThemedText style={label}>{t('supportFeedback.pending')}</ThemedText>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  time: { fontSize: 12, lineHeight: 17 },
  text: { fontSize: 15, lineHeight: 22 },
  label: { fontSize: 13, lineHeight: 19, fontWeight: '600' },
  reply: { gap: 4, marginTop: 4, padding: 12, borderRadius: 12 },
})
