import type { Texts } from './text'

export const cloudBackupTexts = {
  'cloudBackup.title': { zh: '自动云备份', en: 'Automatic Cloud Backup' },
  'cloudBackup.settingsSubtitle': {
    zh: '加密备份到云端，换手机也能找回',
    en: 'Encrypted in the cloud, ready when you change phones',
  },
  'cloudBackup.settingsEnabledLastBackup': { zh: '已开启 · 最近备份 {0}', en: 'On · Last backup {0}' },
  'cloudBackup.settingsDisabledLastBackup': { zh: '已关闭 · 最近备份 {0}', en: 'Off · Last backup {0}' },
  'cloudBackup.settingsWaitingFirstBackup': {
    zh: '已开启 · 等待首次备份',
    en: 'On · Waiting for the first backup',
  },
  'cloudBackup.settingsRetryingLastBackup': {
    zh: '已开启 · 上次成功 {0} · 等待重试',
    en: 'On · Last successful backup {0} · Retrying',
  },
  'cloudBackup.settingsRetrying': { zh: '已开启 · 等待重试', en: 'On · Retrying' },
  'cloudBackup.storageNotice': {
    zh: '自动备份会将你的食谱、计划、做菜记录和设置，以及食谱封面图、步骤图、做菜记录图片和厨房头像，加密保存到Quorvel云端。更换设备或重装 App 后，登录同一账号即可恢复；不使用 iCloud。',
    en: 'Automatic backup encrypts and saves your recipes, plans, cooking records, and settings, including recipe covers, step photos, cooking-record photos, and your kitchen profile photo, to the Quorvel cloud. After changing devices or reinstalling the app, sign in to the same account to restore them. iCloud is not used.',
  },
  'cloudBackup.autoTitle': { zh: '自动保护我的数据', en: 'Protect my data automatically' },
  'cloudBackup.autoBody': {
    zh: '已开启 · 有更新时自动备份',
    en: 'On · Backs up automatically after changes',
  },
  'cloudBackup.autoDisabledBody': { zh: '自动备份已关闭', en: 'Automatic backup is off' },
  'cloudBackup.completedBody': {
    zh: '备份成功，云端数据已更新',
    en: 'Backup complete. Cloud data is updated.',
  },
  'cloudBackup.upToDateBody': {
    zh: '当前数据已完整备份至云端',
    en: 'Your current data is fully backed up to the cloud.',
  },
  'cloudBackup.unchangedBackupTime': {
    zh: '本次检查没有新内容需要上传，下方仍显示上次成功上传的时间。',
    en: 'There is no new content to upload. The time below is the last successful upload.',
    hant: '本次檢查沒有新內容需要上傳，下方仍顯示上次成功上傳的時間。',
  },
  'cloudBackup.failureReason': { zh: '本次备份未完成：{0}', en: 'This backup did not finish: {0}' },
  'cloudBackup.networkFailed': {
    zh: '网络连接失败，请检查网络后重试',
    en: 'Network connection failed. Check your connection and try again.',
    hant: '網路連線失敗，請檢查網路後重試',
  },
  'cloudBackup.savedProgressBytes': {
    zh: '上次备份进度 {2}% · {3}/{4}',
    en: 'Previous backup progress: {2}% · {3}/{4}',
  },
  'cloudBackup.savedProgressItems': { zh: '上次备份进度 {0}/{1}', en: 'Previous backup progress: {0}/{1}' },
  'cloudBackup.savedProgressUnknown': { zh: '上次备份进度已保存', en: 'Previous backup progress was saved' },
  'cloudBackup.continueDetail': {
    zh: '已备份的内容会保留，可从当前进度继续。',
    en: 'Uploaded data is retained, so you can continue from here.',
  },
  'cloudBackup.continueAction': { zh: '继续备份', en: 'Continue backup' },
  'cloudBackup.continuingBody': {
    zh: '正在从上次进度继续备份',
    en: 'Continuing from the previous backup progress',
  },
  'cloudBackup.deviceCheckingBody': { zh: '正在确认备份设备…', en: 'Checking the backup device…' },
  'cloudBackup.deviceSecondaryBody': {
    zh: '此设备的自动备份已暂停',
    en: 'Automatic backup is paused on this device',
  },
  'cloudBackup.deviceSecondaryNote': {
    zh: '另一台设备正在自动备份。开启时会先恢复最新云端数据，再切换到此设备。',
    en: 'Another device is backing up automatically. Turning this on restores the latest cloud backup before switching backup to this device.',
  },
  'cloudBackup.deviceSecondaryLocalNote': {
    zh: '另一台设备正在自动备份。本机已有数据，开启时可选择保留本机数据并切换到此设备。',
    en: 'Another device is backing up automatically. This device has local data; you can keep it and switch automatic backup to this device.',
  },
  'cloudBackup.deviceCheckFailed': {
    zh: '暂时无法确认备份设备，请联网后重试。',
    en: 'Could not verify the backup device. Connect to the internet and try again.',
  },
  'cloudBackup.progressPreparing': {
    zh: '正在检查需要备份的内容…',
    en: 'Checking what needs to be backed up…',
  },
  'cloudBackup.progressIndexing': {
    zh: '正在整理备份内容 · {0}/{1}',
    en: 'Preparing backup content · {0}/{1}',
  },
  'cloudBackup.progressUploading': {
    zh: '已上传 {0}/{1} 个文件 · {3}/{4}（{2}%）',
    en: 'Uploaded {0}/{1} files · {3}/{4} ({2}%)',
  },
  'cloudBackup.progressFinalizing': { zh: '正在保存本次备份…', en: 'Saving this backup…' },
  'cloudBackup.progressRestorePreparing': { zh: '正在准备恢复数据…', en: 'Preparing to restore…' },
  'cloudBackup.progressRestoring': { zh: '正在恢复 {0}/{1} · {2}%', en: 'Restoring {0}/{1} · {2}%' },
  'cloudBackup.historyTitle': { zh: '云端备份', en: 'CLOUD BACKUPS' },
  'cloudBackup.latestBackup': { zh: '最新备份', en: 'Latest backup' },
  'cloudBackup.historyBackup': { zh: '历史备份', en: 'Earlier backup' },
  'cloudBackup.itemSummary': {
    zh: '已备份 {0} 个食谱 · {1} 个计划 · {2} 条记录',
    en: 'Backed up {0} recipes · {1} plans · {2} records',
  },
  'cloudBackup.restoreAction': { zh: '恢复到本机', en: 'Restore to this device' },
  'cloudBackup.backedUpAction': { zh: '已备份', en: 'Backed up' },
  'cloudBackup.restoredAction': { zh: '已恢复', en: 'Restored' },
  'cloudBackup.restoreTitle': { zh: '合并恢复这份备份？', en: 'Merge this backup?' },
  'cloudBackup.restoreConfirm': {
    zh: '云端备份会与本机数据合并。本机已有内容优先，只补回缺少的数据，不会删除现有食谱、计划、记录或图片。',
    en: 'Cloud and local data are merged. Existing local content wins and only missing data is added; current recipes, plans, records, and photos are never deleted.',
  },
  'cloudBackup.takeoverTitle': { zh: '合并数据并切换到此设备？', en: 'Merge and switch to this device?' },
  'cloudBackup.takeoverConfirm': {
    zh: '会先将最新云端备份与本机数据合并，本机内容优先且不会被删除；完成后由此设备负责自动备份，原设备的自动备份会暂停。',
    en: 'The latest cloud backup is merged with this device first. Local content wins and is never deleted. This device then becomes the automatic backup device, and automatic backup pauses on the previous device.',
  },
  'cloudBackup.takeoverAction': { zh: '合并并切换', en: 'Merge and switch' },
  'cloudBackup.takeoverSuccess': {
    zh: '数据已安全合并，并切换到此设备自动备份。',
    en: 'Data merged safely. Automatic backup now uses this device.',
  },
  'cloudBackup.takeoverRefreshRequired': {
    zh: '最新云端备份尚未加载，请刷新后再试。',
    en: 'The latest cloud backup has not loaded yet. Refresh and try again.',
  },
  'cloudBackup.takeoverChangedTitle': { zh: '云端备份已更新', en: 'Cloud backup changed' },
  'cloudBackup.takeoverChangedBody': {
    zh: '恢复或切换期间云端数据发生了变化，当前云端备份未被覆盖。请刷新后重新操作。',
    en: 'Cloud data changed during restore or switching. The current cloud backup was not overwritten. Refresh and try again.',
  },
  'cloudBackup.restoreSuccess': {
    zh: '云端与本机数据已安全合并，可以继续使用。',
    en: 'Cloud and local data merged safely on this device.',
  },
  'cloudBackup.restoreFailed': {
    zh: '恢复失败，当前数据已保留或回滚；请稍后重试。',
    en: 'Restore failed. Your previous data was preserved or rolled back. Please try again.',
  },
  'cloudBackup.restoreMonthlyLimit': {
    zh: '本月恢复次数已使用，无法再次发起恢复。若上次恢复未完成，请联系开发者处理。',
    en: "This month's restore has already been used. If the previous restore did not finish, contact the developer for help.",
  },
  'cloudBackup.integrityFailed': {
    zh: '文件完整性校验失败，未修改当前设备数据。',
    en: 'The backup failed its integrity check. No local data was changed.',
  },
  'cloudBackup.backupFailed': { zh: '备份失败，请稍后重试。', en: 'Backup failed. Please try again later.' },
  'cloudBackup.loadFailed': {
    zh: '无法读取云端备份，请稍后重试。',
    en: 'Could not load cloud backups. Please try again.',
  },
  'cloudBackup.preferenceFailed': {
    zh: '无法保存自动备份设置。',
    en: 'Could not save the automatic backup setting.',
  },
  'cloudBackup.largeWifiTitle': { zh: '建议使用 Wi-Fi', en: 'Wi-Fi recommended' },
  'cloudBackup.largeWifiBody': {
    zh: '首次备份可能包含较多图片，耗时较长并消耗较多流量。建议连接 Wi-Fi 和电源后再继续。',
    en: 'Your first backup may include many photos, take a while, and use significant data. Connect to Wi-Fi and power before continuing when possible.',
  },
  'cloudBackup.largeWifiContinue': { zh: '继续备份', en: 'Continue backup' },
  'cloudBackup.largeWifiLater': { zh: '稍后再说', en: 'Not now' },
  'cloudBackup.restoreWifiTitle': { zh: '建议使用 Wi-Fi', en: 'Wi-Fi recommended' },
  'cloudBackup.restoreWifiBody': {
    zh: '本次恢复最多需要下载约 {0}。建议连接 Wi-Fi，并在恢复完成前保持 App 在前台。',
    en: 'This restore may download up to {0}. Connect to Wi-Fi and keep the app open until it finishes.',
  },
  'cloudBackup.restoreWifiContinue': { zh: '继续恢复', en: 'Continue restore' },
  'cloudBackup.restoreWifiLater': { zh: '稍后恢复', en: 'Restore later' },
  'cloudBackup.loadingTitle': { zh: '正在读取备份状态', en: 'Loading backup status' },
  'cloudBackup.loadingBody': { zh: '请稍候片刻，然后再试一次。', en: 'Please wait a moment and try again.' },
  'cloudBackup.expiredNote': {
    zh: '这份备份已过期，无法再恢复。',
    en: 'This backup has expired and can no longer be restored.',
  },
  'cloudBackup.noBackups': { zh: '暂无云端备份', en: 'No cloud backups yet' },
  'cloudBackup.loginTitle': { zh: '登录即可保存数据', en: 'Sign in to keep your data safe' },
  'cloudBackup.loginBody': {
    zh: '登录后数据会加密备份到云端，换机或重装也不会丢。',
    en: 'Your data is encrypted in the cloud, so it stays available after reinstalling or changing phones.',
  },
  'cloudBackup.loginAction': { zh: '继续', en: 'Continue' },
  'cloudBackup.restoreRequired': {
    zh: '检测到云端已有数据，而本机数据为空。为避免覆盖原备份，请先恢复或手动删除云端备份。',
    en: 'Cloud data already exists while this device is empty. Restore it first or explicitly delete the cloud backup to prevent accidental replacement.',
  },
  'cloudBackup.onboardingTitle': { zh: '安心保存，不怕丢失', en: 'Keep your data safe' },
  'cloudBackup.onboardingBody': {
    zh: '食谱、计划、记录和图片会加密备份到云端，换手机或重新安装也能找回。',
    en: 'Recipes, plans, records, and photos are encrypted in the cloud, ready after reinstalling or changing phones.',
  },
  'cloudBackup.onboardingLoginBody': {
    zh: '登录后，食谱、计划、记录和图片会加密备份到云端，换手机或重新安装也能找回。',
    en: 'Log in to encrypt your recipes, plans, records, and photos in the cloud so they remain available after reinstalling or changing phones.',
  },
  'cloudBackup.onboardingLoginAction': { zh: '登录并开启备份', en: 'Log in and enable backup' },
  'cloudBackup.onboardingEnableAction': { zh: '开启云备份', en: 'Enable cloud backup' },
  'cloudBackup.onboardingRestoreTitle': { zh: '发现已有云备份', en: 'Existing cloud backup found' },
  'cloudBackup.onboardingRestoreBody': {
    zh: '本机目前没有食谱或记录。为避免空数据覆盖原备份，请先查看并恢复云端数据。',
    en: 'This device currently has no recipes or records. Review and restore the cloud backup first so empty data cannot replace it.',
  },
  'cloudBackup.onboardingRestoreAction': { zh: '查看并恢复', en: 'Review and restore' },
  'cloudBackup.onboardingRestoreMeta': { zh: '最近备份：{0}', en: 'Latest backup: {0}' },
  'cloudBackup.onboardingRestoreLater': { zh: '暂不恢复', en: 'Not now' },
  'cloudBackup.onboardingLater': { zh: '暂不开启', en: 'Not now' },
  'cloudBackup.onboardingEnabledSuccess': { zh: '云备份已开启。', en: 'Cloud backup is on.' },
} satisfies Texts
