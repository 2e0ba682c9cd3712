import { StyleSheet, View } from 'react-native'
import { Sheet } from '../frame/controls/Sheet'
import { ThemedTouchableSurface } from '../frame/controls/ThemedSurface'
import { ThemedText } from '../frame/controls/ThemedText'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeStyles } from '../frame/theme/themeStyles'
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
  const { buttonStyle } = useThemeStyles()
  const topic = mode === 'restore' ? 'cloudBackup.restoreWifi' : 'cloudBackup.largeWifi'
  return (
    <Sheet visible={visible} onClose={onLater} maxHeight={420} testID="cloud-backup-wifi-notice-sheet">
      <View style={styles.content}>
        <ThemeHeading style={[styles.title, { color: colors.text }]}>{t(`${topic}Title`)}</ThemeHeading>
        <ThemedText style={[styles.body, { color: colors.textSecondary }]}>
          {t(`${topic}Body`, sizeLabel)}
        </ThemedText>
        <ThemedTouchableSurface
          role="button"
          style={[styles.button, { backgroundColor: colors.primary }, buttonStyle]}
          onPress={onContinue}
        >
          <ThemedText style={[styles.buttonText, { color: colors.onPrimary }]}>
            {t(`${topic}Continue`)}
          </ThemedText>
        </ThemedTouchableSurface>
        <ThemedTouchableSurface role="button" style={styles.button} onPress={onLater}>
          <ThemedText style={[styles.buttonText, { color: colors.textSecondary }]}>
            {t(`${topic}Later`)}
          </ThemedText>
        </ThemedTouchableSurface>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 24, paddingTop: 8, paddingBottom: 12, gap: 12 },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '700', textAlign: 'center' },
  body: { fontSize: 15, lineHeight: 22, textAlign: 'center', marginBottom: 4 },
  button: { minHeight: 48, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, fontWeight: '600' },
})
