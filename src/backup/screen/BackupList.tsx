import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { SoftButton } from '../../frame/controls/SoftButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { formatBackupTime } from '../backupTime'
import { mayHoldData } from '../cloud/meaningfulData'
import { formatBytes } from '../formatBytes'
import { isCloudBackupAlreadyRestored } from '../restore/restoreMarker'
import type { CloudBackupDesk, CloudBackupDeskState } from './cloudBackupDesk'
import { RunningTransfer } from './RunningTransfer'
import { isSecondary } from './statusLine'
import { firstBackupProgress } from './transferProgress'

interface BackupListProps {
  desk: CloudBackupDesk
  state: CloudBackupDeskState
  /** The backup that is being restored. */
  restoringId: string | null
  isBusy: boolean
  /** This phone holds nothing yet, as a new one does. */
  isPhoneEmpty: boolean
  onSheet: boolean
}

export function BackupList({ desk, state, restoringId, isBusy, isPhoneEmpty, onSheet }: BackupListProps) {
  const { t } = useLanguage()
  const { primary, text, textMuted } = useThemeColors()
  const { illustrated } = useThemeStyles()
  const { backups, isLoading, couldNotLoad, restoreMarker, localRevision } = state
  const firstBackup = firstBackupProgress(state)
  // What has changed here since goes into the next backup at once, unless nothing makes one.
  const isLatestHere = state.autoEnabled && state.outcome?.status !== 'failed' && !isPhoneEmpty
  const offersRestore = (backup: CloudBackupItem, isLatest: boolean) =>
    isSecondary(state) || (mayHoldData(backup) && !(isLatest && isLatestHere))
  const muted = { color: textMuted }
  return (
    <View style={styles.section}>
      <ThemeHeading
        section
        role="heading"
        style={[styles.heading, muted, illustrated && [styles.besideDrawing, { color: text }]]}
      >
        {t('cloudBackup.historyTitle')}
      </ThemeHeading>
      {backups.length > 0 && state.outcome?.status === 'up-to-date' && (
        <ThemedText style={[styles.note, muted]}>{t('cloudBackup.unchangedBackupTime')}</ThemedText>
      )}
      {backups.length > 0 ? (
        <Card onSheet={onSheet} style={styles.rows}>
          {backups.map((backup, place) => (
            <BackupRow
              key={backup.id}
              backup={backup}
              isLatest={place === 0}
              isRestored={isCloudBackupAlreadyRestored(backup, restoreMarker, localRevision)}
              isRestoring={backup.id === restoringId}
              isBusy={isBusy}
              onRestore={offersRestore(backup, place === 0) ? () => void desk.restore(backup) : undefined}
            />
          ))}
        </Card>
      ) : isLoading ? (
        <ActivityIndicator color={primary} style={styles.waiting} />
      ) : couldNotLoad ? (
        <ListUnreadable onRetry={() => void desk.load()} />
      ) : (
        <Card onSheet={onSheet}>
          {firstBackup ? (
            <RunningTransfer event={firstBackup} />
          ) : (
            <ThemedText style={[styles.nothing, muted]}>{t('cloudBackup.noBackups')}</ThemedText>
          )}
        </Card>
      )}
    </View>
  )
}

interface BackupRowProps {
  backup: CloudBackupItem
  isLatest: boolean
  /** The data on this phone still is this backup. */
  isRestored: boolean
  isRestoring: boolean
  isBusy: boolean
  onRestore?: () => void
}

function BackupRow({ backup, isLatest, isRestored, isRestoring, isBusy, onRestore }: BackupRowProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { item_counts: counts, size_bytes } = backup
  const time = formatBackupTime(backup, resolvedLanguage)
  const muted = { color: colors.textMuted }
  return (
    <View style={[styles.row, { borderColor: colors.border }, isLatest && styles.firstRow]}>
      <View style={styles.texts}>
        <ThemedText style={[styles.title, { color: colors.text }]}>
          {t(isLatest ? 'cloudBackup.latestBackup' : 'cloudBackup.historyBackup')}
        </ThemedText>
        {counts?.recipes !== undefined && (
          <ThemedText style={[styles.detail, { color: colors.textSecondary }]}>
            {t('cloudBackup.itemSummary', counts.recipes, counts.plans ?? 0, counts.cook_records ?? 0)}
          </ThemedText>
        )}
        <ThemedText style={[styles.detail, muted]}>{`${time} · ${formatBytes(size_bytes)}`}</ThemedText>
      </View>
      {onRestore && !isRestored ? (
        <SoftButton
          icon="restore"
          label={t('cloudBackup.restoreAction')}
          accessibilityLabel={t('common.labelled', t('cloudBackup.restoreAction'), time)}
          disabled={isBusy && !isRestoring}
          isBusy={isRestoring}
          onPress={onRestore}
        />
      ) : (
        <View style={styles.badge}>
          <Icon name="check" size={16} color={colors.textMuted} />
          <ThemedText style={[styles.detail, muted]}>
            {t(isRestored ? 'cloudBackup.restoredAction' : 'cloudBackup.backedUpAction')}
          </ThemedText>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  heading: { marginHorizontal: 4, fontSize: 13, lineHeight: 19, fontWeight: '600' },
  // Smaller letters would drown in the line drawn behind them.
  besideDrawing: { fontSize: 16, lineHeight: 23 },
  note: { marginHorizontal: 4, fontSize: 13, lineHeight: 19 },
  waiting: { margin: 24 },
  nothing: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  rows: { paddingVertical: 0 },
  // Where a button has no room beside the texts, it goes below them.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 14,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  firstRow: { borderTopWidth: 0 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 170, gap: 2 },
  title: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  detail: { fontSize: 13, lineHeight: 19 },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 4 },
})
