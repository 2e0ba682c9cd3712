import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { showAlert } from '../../frame/alerts'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { SlimSwitch } from '../../frame/controls/SlimSwitch'
import { SoftButton } from '../../frame/controls/SoftButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useSwitchColors } from '../../frame/controls/useSwitchColors'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { isUnderWay } from '../cloud/cloudBackupProgress'
import { backupFailureText } from './backupFailureText'
import type { CloudBackupDesk, CloudBackupDeskState } from './cloudBackupDesk'
import { RunningTransfer } from './RunningTransfer'
import { isSecondary, statusLine } from './statusLine'

interface AutoBackupCardProps {
  desk: CloudBackupDesk
  state: CloudBackupDeskState
  /** The backup that is being restored. */
  restoringId: string | null
  isBusy: boolean
  hasLocalData: boolean
  onSheet: boolean
}

/** Switches automatic backup on and off, and tells how it stands. */
export function AutoBackupCard({
  desk,
  state,
  restoringId,
  isBusy,
  hasLocalData,
  onSheet,
}: AutoBackupCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const switchColors = useSwitchColors()
  const { autoEnabled, isLoading, isContinuing, progress, outcome, backups } = state
  const isOtherDevice = isSecondary(state)
  const isOn = autoEnabled && !isOtherDevice
  const { icon, text, isSettled } = statusLine(t, state)
  const tone = isOn && !isSettled ? colors.primary : colors.textMuted
  const isBackingUp = isUnderWay(progress) && progress.operation === 'backup'
  // The first one shows where it will stand.
  const showsBackup = isContinuing && isBackingUp && backups.length > 0
  const hasFailed = autoEnabled && outcome?.status === 'failed' && !isBackingUp && !isContinuing
  const skipped = (autoEnabled && outcome?.skippedMediaCount) || 0
  const title = t('cloudBackup.autoTitle')
  return (
    <Card onSheet={onSheet} style={styles.card}>
      <View style={styles.head}>
        <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemedText>
        <SlimSwitch
          {...switchColors}
          value={isOn}
          disabled={isLoading || isBusy}
          dimWhenDisabled={isBusy}
          onValueChange={on => void desk.toggleAuto(on)}
          onDisabledPress={() => showAlert(t('cloudBackup.loadingTitle'), t('cloudBackup.loadingBody'))}
          accessibilityLabel={title}
        />
      </View>
      <View style={styles.status}>
        <Icon name={icon} size={18} color={tone} style={styles.icon} />
        <ThemedText aria-live="polite" style={[styles.statusText, { color: tone }]}>
          {text}
        </ThemedText>
      </View>
      {skipped > 0 && <Detail>{t('cloudBackup.picturesMissing', skipped)}</Detail>}
      {progress && (progress.operation === 'restore' ? restoringId : showsBackup) && (
        <RunningTransfer event={progress} />
      )}
      {hasFailed && (
        <>
          <Detail>{backupFailureText(t, outcome.errorCode)}</Detail>
          <View style={styles.action}>
            <SoftButton
              icon="cloud-upload"
              label={t('cloudBackup.continueAction')}
              disabled={isBusy}
              onPress={() => void desk.continueBackup()}
            />
          </View>
        </>
      )}
      {isOtherDevice && (
        <ThemedText style={[styles.detail, { color: colors.primary }]}>
          {t(hasLocalData ? 'cloudBackup.deviceSecondaryLocalNote' : 'cloudBackup.deviceSecondaryNote')}
        </ThemedText>
      )}
    </Card>
  )
}

function Detail({ children }: { children: ReactNode }) {
  const { textSecondary } = useThemeColors()
  return <ThemedText style={[styles.detail, { color: textSecondary }]}>{children}</ThemedText>
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600' },
  status: { flexDirection: 'row', gap: 6 },
  icon: { marginTop: 1 },
  statusText: { flex: 1, fontSize: 14, lineHeight: 20 },
  detail: { fontSize: 13, lineHeight: 19 },
  action: { alignItems: 'flex-start', marginTop: 4 },
})
