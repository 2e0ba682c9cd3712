/*
 * Checks the wording of the backup screen: sizes, the status line, the progress of a first backup
 * and the reasons for a failure. The tables lay small changes over a common starting state, so a
 * row names just what makes it differ.
 */
import { expect, test } from 'vitest'
import { translators } from '../../frame/texts'
import { formatBytes } from '../formatBytes'
import { backupFailureText } from './backupFailureText'
import { type BackupStanding, statusLine } from './statusLine'
import { firstBackupProgress, progressText } from './transferProgress'

const { zh: t, en } = translators
const MEGABYTE = 1024 ** 2

test.each([
  [0, '0 KB'],
  [1, '1 KB'],
  [1536, '2 KB'],
  [MEGABYTE, '1.0 MB'],
  [1024 * MEGABYTE, '1.0 GB'],
])('%d bytes read as %s', (bytes, text) => {
  expect(formatBytes(bytes)).toBe(text)
})

/**
 * Everything is in order here: this phone has the role, automatic backup is on and one backup
 * exists. An empty object in the table below therefore means the plain good case.
 */
const backedUp: BackupStanding = {
  autoEnabled: true,
  deviceStatus: { role: 'active' },
  isCheckingDevice: false,
  isContinuing: false,
  outcome: { status: 'up-to-date', finishedAt: '' },
  backups: [{}],
}
const failed = (counters = {}): Partial<BackupStanding> => ({
  outcome: { status: 'failed', finishedAt: '', ...counters },
})
const secondary = { deviceStatus: { role: 'secondary' } } as const

// Several rows set two conditions at once to fix which one wins: checking the device goes before
// the secondary role, and that role before continuing. Bytes go before items: 1 MB of 3 MB gives
// 33%, not the 11% of 1 in 9. Nine bytes short of 3 MB would round to the full size, so no figures
// are given there.
test.each<[Partial<BackupStanding>, icon: string, text: string]>([
  [{ isCheckingDevice: true, ...secondary }, 'devices', '正在确认备份设备…'],
  [{ isContinuing: true, ...secondary }, 'devices', '此设备的自动备份已暂停'],
  [{ isContinuing: true, autoEnabled: false }, 'cloud-upload', '正在从上次进度继续备份'],
  [{ autoEnabled: false, ...failed() }, 'pause-circle-outline', '自动备份已关闭'],
  [
    failed({ completedItems: 1, totalItems: 9, completedBytes: MEGABYTE, totalBytes: 3 * MEGABYTE }),
    'schedule',
    '上次备份进度 33% · 1.0 MB/3.0 MB',
  ],
  [failed({ completedItems: 1, totalItems: 9, totalBytes: 0 }), 'schedule', '上次备份进度 1/9'],
  [failed({ completedBytes: 3 * MEGABYTE - 9, totalBytes: 3 * MEGABYTE }), 'schedule', '上次备份进度已保存'],
  [failed(), 'schedule', '上次备份进度已保存'],
  [{}, 'check-circle-outline', '当前数据已完整备份至云端'],
  [{ outcome: { status: 'success', finishedAt: '' } }, 'check-circle-outline', '备份成功，云端数据已更新'],
  [{ backups: [] }, 'schedule', '已开启 · 有更新时自动备份'],
])('the line for %j', (changes, icon, text) => {
  expect(statusLine(t, { ...backedUp, ...changes })).toMatchObject({ icon, text })
})

/**
 * 1 MB of 4 MB makes the 25% expected below, although 1 of 9 items is done.
 */
const sending = { completedItems: 1, totalItems: 9, completedBytes: MEGABYTE, totalBytes: 4 * MEGABYTE }
const event = { operation: 'backup', stage: 'transferring', ...sending } as const

// Null means that no first backup is to be shown: it has failed, a backup is in the list already,
// or automatic backup is off. A completed transfer still counts as running until the list has it.
test.each([
  ['until it begins', {}, '正在检查需要备份的内容…'],
  ['while it is sent', { progress: event }, '已上传 1/9 个文件 · 1.0 MB/4.0 MB（25%）'],
  ['until it stands in the list', { progress: { ...event, stage: 'completed' } }, '正在保存本次备份…'],
  ['once it has failed', { progress: { ...event, stage: 'failed' }, ...failed() }, null],
  ['once there is one', { backups: [{}], progress: event }, null],
  ['without automatic backup', { autoEnabled: false }, null],
] as const)('the first backup %s', (_, changes, text) => {
  const progress = firstBackupProgress({
    autoEnabled: true,
    backups: [],
    progress: null,
    outcome: null,
    ...changes,
  })
  expect(progress && progressText(t, progress)).toBe(text)
})

// The Chinese message is no code and fits no known pattern, so it comes out of failureText in
// English. The last code fits no pattern either and stays visible in brackets.
test.each([
  [undefined, 'Uploaded data is retained, so you can continue from here.'],
  ['fetch failed', 'Network connection failed. Check your connection and try again.'],
  ['网络请求失败，请稍后重试', 'Could not reach the service. Please try again later.'],
  ['CLOUD_BACKUP_TOO_LARGE', 'Your data is larger than your cloud storage.'],
  ['database or disk is full', 'There is no space left. Free some storage, then try again.'],
  ['CLOUD_BACKUP_UPLOAD_FAILED_503', 'Some content could not be uploaded. Please try again later.'],
  [
    'CLOUD_BACKUP_NATIVE_DIGEST_INVALID',
    'Something unexpected happened (CLOUD_BACKUP_NATIVE_DIGEST_INVALID).',
  ],
])('the failure "%s" in words', (code, text) => {
  // Without a code there is no reason to introduce, so the sentence stands without its opening.
  expect(backupFailureText(en, code)).toBe(code ? `This backup did not finish: ${text}` : text)
})
