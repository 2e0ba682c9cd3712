import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { clock } from '../../platform/clock'
import type { RecipeImportEntry } from '../tasks/importEntry'
import { importErrorText } from '../tasks/importTexts'
import { ImportHead } from './ImportHead'

interface FailedImportProps {
  entry: RecipeImportEntry
  /** Only while there is a card that can take the input back. */
  onEdit: (() => void) | undefined
  onDismiss: () => void
  onRetry: () => void
}

export function FailedImport({ entry, onEdit, onDismiss, onRetry }: FailedImportProps) {
  const { t } = useLanguage()
  const { danger, textSecondary } = useThemeColors()
  const { input, retryAt } = entry
  const reason = importErrorText(t, entry)
  return (
    <Card onSheet style={styles.card}>
      <ImportHead
        sign={<Icon name="error-outline" size={18} color={danger} />}
        title={t('importSheet.failed')}
        input={input}
        onEdit={onEdit}
        onDismiss={onDismiss}
      />
      <ThemedText style={[styles.text, { color: textSecondary }]}>{reason}</ThemedText>
      {retryAt !== undefined && (
        <RetryLine
          retryAt={retryAt}
          isForTomorrow={reason === t('backEnd.questionsUsedUp')}
          onRetry={onRetry}
        />
      )}
    </Card>
  )
}

interface RetryLineProps {
  retryAt: number
  /** Nobody should read that it can be tried now. */
  isForTomorrow: boolean
  onRetry: () => void
}

/** Some sites and servers ask to be left alone for a while. */
function RetryLine({ retryAt, isForTomorrow, onRetry }: RetryLineProps) {
  const { t } = useLanguage()
  const { textMuted } = useThemeColors()
  const seconds = useSecondsUntil(retryAt)
  const isReady = seconds === 0
  return (
    <View style={styles.retry}>
      <ThemedText style={[styles.hint, { color: textMuted }]}>
        {!isReady && t('importSheet.retryIn', seconds)}
        {isReady && !isForTomorrow && t('importSheet.retryReady')}
      </ThemedText>
      <MainButton
        isNarrow
        label={isReady ? t('importSheet.retry') : t('importSheet.retryWaiting', seconds)}
        disabled={!isReady}
        onPress={onRetry}
        style={styles.button}
      />
    </View>
  )
}

function useSecondsUntil(time: number): number {
  const [now, setNow] = useState(clock.now)
  const seconds = Math.max(0, Math.ceil((time - now) / 1000))
  useEffect(() => {
    if (now < time) return clock.after(1000, () => setNow(clock.now()))
  }, [now, time])
  return seconds
}

const styles = StyleSheet.create({
  card: { paddingTop: 8 },
  text: { fontSize: 14, lineHeight: 20 },
  retry: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 12 },
  hint: { flex: 1, fontSize: 13, lineHeight: 18 },
  button: { minHeight: 42 },
})
