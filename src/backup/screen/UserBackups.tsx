/*
 * Joins one user's cloud backup desk to the cards that show and steer it. The desk and the shared
 * restoreUnderWay are read as outside stores, so a change in either renders the cards anew, and
 * what the user does goes back through the desk.
 */
import { useEffect, useSyncExternalStore } from 'react'
import { useAuth } from '../../backend/AuthProvider'
import { useDatabase } from '../../data/DatabaseProvider'
import { useMadeOnce } from '../../frame/useMadeOnce'
import CloudBackupWifiNoticeSheet from '../CloudBackupWifiNoticeSheet'
import { hasMeaningfulLocalBackupData } from '../cloud/meaningfulData'
import { restoreUnderWay } from '../restore/restoreUnderWay'
import { AutoBackupCard } from './AutoBackupCard'
import { BackupList } from './BackupList'
import { createCloudBackupDesk } from './cloudBackupDesk'

interface UserBackupsProps {
  userId: string
  isFocused: boolean
  onSheet: boolean
}

/** The backups of a signed-in user. Another user gets another one of these. */
export function UserBackups({ userId, isFocused, onSheet }: UserBackupsProps) {
  const { refreshUser } = useAuth()
  const data = useDatabase()
  const { refreshAll } = data
  // The desk takes userId when it is made, so another user needs another mount; the key set in
  // CloudBackupPage sees to that.
  const desk = useMadeOnce(() => createCloudBackupDesk({ userId, refreshAll, refreshUser }))
  const state = useSyncExternalStore(desk.subscribe, desk.read, desk.read)
  const { backupId: restoringId } = useSyncExternalStore(restoreUnderWay.subscribe, restoreUnderWay.read)
  // load pauses at its first await, so follow has marked the desk as followed before a failure
  // could need telling. The cleanup also answers an open Wi-Fi question with no.
  useEffect(() => {
    if (!isFocused) return
    void desk.load()
    return desk.follow()
  }, [desk, isFocused])

  const { wifiNotice, isCheckingDevice, isContinuing } = state
  const isBusy = isCheckingDevice || isContinuing || restoringId !== null || wifiNotice !== null
  const hasLocalData = hasMeaningfulLocalBackupData(data)
  // Lists that couldn't be read are not empty.
  const isPhoneEmpty = !hasLocalData && !data.isLoading && Object.keys(data.failures).length === 0
  return (
    <>
      <AutoBackupCard {...{ desk, state, restoringId, isBusy, hasLocalData, onSheet }} />
      <BackupList {...{ desk, state, restoringId, isBusy, isPhoneEmpty, onSheet }} />
      <CloudBackupWifiNoticeSheet
        visible={wifiNotice !== null}
        mode={wifiNotice?.mode}
        sizeLabel={wifiNotice?.sizeLabel}
        onContinue={() => desk.answerWifiNotice(true)}
        onLater={() => desk.answerWifiNotice(false)}
      />
    </>
  )
}
