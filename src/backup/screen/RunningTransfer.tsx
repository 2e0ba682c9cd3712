/*
 * Shows a running backup or restore as a line of text, with a bar below it once the size of the
 * work is known.
 */
import { StyleSheet, View } from 'react-native'
import { ProgressBar } from '../../frame/controls/ProgressBar'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { CloudBackupProgressEvent } from '../cloud/cloudBackupProgress'
import { progressText, transferPercent } from './transferProgress'

/** How far a backup or a restore has come. */
export function RunningTransfer({ event }: { event: CloudBackupProgressEvent }) {
  const { t } = useLanguage()
  const { textSecondary } = useThemeColors()
  // Either total is enough for the bar: 0 bytes in 9 items still gets one. With both at 0 there is
  // no whole to take a share of, so the text stands alone.
  return (
    <View style={styles.progress}>
      <ThemedText style={[styles.text, { color: textSecondary }]}>{progressText(t, event)}</ThemedText>
      {(event.totalBytes > 0 || event.totalItems > 0) && <ProgressBar percent={transferPercent(event)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  progress: { gap: 8, marginTop: 4 },
  text: { fontSize: 13, lineHeight: 19 },
})
