import { StyleSheet, View } from 'react-native'
import { MainButton } from '../frame/controls/MainButton'
import { Sheet } from '../frame/controls/Sheet'
import { TextButton } from '../frame/controls/TextButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface CloudBackupWifiNoticeSheetProps {
  visible: boolean
  mode?: 'backup' | 'restore'
  /** How much a restore downloads. */
  sizeLabel?: string
  onContinue: () => void
  onLater: () => void
}

/** Advises Wi-Fi before a transfer that may be large. Closing the sheet without an answer means later. */
export default function CloudBackupWifiNoticeSheet({
  visible,
  mode = 'backup',
  sizeLabel = '',
  onContinue,
  onLater,
}: CloudBackupWifiNoticeSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const topic = mode === 'restore' ? 'cloudBackup.restoreWifi' : 'cloudBackup.largeWifi'
  return (
    <Sheet
      visible={visible}
      label={t(`${topic}Title`)}
      onClose={onLater}
      maxHeight={420}
      testID="cloud-backup-wifi-notice-sheet"
    >
      <View style={styles.content}>
        <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
          {t(`${topic}Title`)}
        </ThemeHeading>
        <ThemedText style={[styles.body, { color: colors.textSecondary }]}>
          {t(`${topic}Body`, sizeLabel)}
        </ThemedText>
        <MainButton label={t(`${topic}Continue`)} onPress={onContinue} />
        <TextButton label={t(`${topic}Later`)} tone="textSecondary" onPress={onLater} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  body: { fontSize: 15, lineHeight: 22, textAlign: 'center', marginBottom: 4 },
})
