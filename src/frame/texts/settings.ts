import type { Texts } from './text'

export const settingsTexts = {
  // Headings
  'settings.sectionGeneral': { zh: '通用', en: 'General' },
  'settings.sectionManagement': { zh: '管理', en: 'Management' },
  'settings.sectionData': { zh: '数据', en: 'Data' },
  'settings.sectionOther': { zh: '其他', en: 'Other' },

  // The kitchen's name and photo
  'settings.editKitchenProfile': { zh: '编辑厨房资料', en: 'Edit kitchen profile', hant: '編輯廚房資料' },
  'settings.kitchenProfileSummary': {
    zh: '{0} 道食谱 · {1} 个计划 · {2} 次记录',
    en: '{0} recipes · {1} plans · {2} records',
    hant: '{0} 道食譜 · {1} 個計畫 · {2} 次記錄',
  },
  'settings.kitchenName': { zh: '厨房名称', en: 'Kitchen name', hant: '廚房名稱' },
  'settings.kitchenNamePlaceholder': {
    zh: '给你的厨房起个名字',
    en: 'Give your kitchen a name',
    hant: '給你的廚房起個名字',
  },
  'settings.kitchenNameRequired': {
    zh: '请输入厨房名称。',
    en: 'Enter a kitchen name.',
    hant: '請輸入廚房名稱。',
  },
  'settings.kitchenProfileSaveFailed': {
    zh: '保存厨房名称失败，请重试。',
    en: 'Could not save the kitchen name. Please try again.',
    hant: '儲存廚房名稱失敗，請重試。',
  },
  'settings.kitchenAvatar': { zh: '设置头像', en: 'Set profile photo', hant: '設定頭像' },
  'settings.kitchenAvatarSaveFailed': {
    zh: '头像保存失败，请重试。',
    en: 'Could not save the profile photo. Please try again.',
    hant: '頭像儲存失敗，請重試。',
  },

  // Language and looks
  'settings.language': { zh: '语言设置', en: 'Language' },
  'settings.selectLanguage': { zh: '选择语言', en: 'Choose a language' },
  'settings.languageSystem': { zh: '跟随系统', en: 'Follow system' },
  'settings.languageTraditional': { zh: '繁体中文', en: 'Traditional Chinese' },
  'settings.appearance': { zh: '外观设置', en: 'Appearance' },
  'settings.selectAppearance': { zh: '选择外观', en: 'Choose an appearance' },
  'settings.themeSystem': { zh: '跟随系统', en: 'Follow system' },
  'settings.themeLight': { zh: '亮色模式', en: 'Light mode' },
  'settings.themeDark': { zh: '暗色模式', en: 'Dark mode' },
  'settings.themeStyle': { zh: '主题风格', en: 'Theme style', hant: '主題風格' },
  'settings.themeStyleClassic': { zh: '暖陶厨房', en: 'Cozy Kitchen', hant: '暖陶廚房' },
  'settings.themeStyleHanddrawn': { zh: '手绘食记', en: 'Sketchbook Kitchen', hant: '手繪食記' },
  'settings.themeStyleIllustrated': { zh: '奶糖食光', en: 'Milky Moments' },
  'settings.themeStyleClassicDescription': {
    zh: '暖米底色与陶土橙，熟悉的温暖。',
    en: 'Warm neutrals and terracotta, familiar and cozy.',
    hant: '暖米底色與陶土橙，熟悉的溫暖。',
  },
  'settings.themeStyleHanddrawnDescription': {
    zh: '手写字迹与纸张质感。',
    en: 'Handwritten notes and a paper feel.',
    hant: '手寫字跡與紙張質感。',
  },
  'settings.themeStyleIllustratedDescription': {
    zh: '草莓奶粉、奶芋紫与软萌食材。',
    en: 'Strawberry pink, soft lilac and cheerful food drawings.',
    hant: '草莓奶粉、奶芋紫與軟萌食材。',
  },
  'settings.themeStyleIllustration': {
    zh: '四道家常菜的原创手绘插画',
    en: 'Original hand-drawn illustrations of four home-cooked dishes',
    hant: '四道家常菜的原創手繪插畫',
  },
  'settings.themeStyleIllustratedIllustration': {
    zh: '带有小表情的番茄、鸡蛋与香草插画',
    en: 'Playful illustrations of a tomato, an egg and herbs',
    hant: '帶有小表情的番茄、雞蛋與香草插畫',
  },
  'settings.themeStylePreview': { zh: '界面预览', en: 'Preview', hant: '介面預覽' },
  'settings.themeStyleChoose': { zh: '选择主题', en: 'Choose a theme', hant: '選擇主題' },
  'settings.themeStyleSaveFailed': {
    zh: '主题保存失败，请重试。',
    en: 'Unable to save the theme. Please try again.',
    hant: '主題儲存失敗，請重試。',
  },

  // What other screens offer
  'settings.experienceSettings': { zh: '体验设置', en: 'Experience Settings' },
  'settings.experienceSettingsSummary': { zh: '已开启 {0}/{1} 项', en: '{0}/{1} enabled' },
  'settings.hapticFeedback': { zh: '触感反馈', en: 'Haptic feedback' },
  'settings.hapticFeedbackDesc': { zh: '点按时轻微振动', en: 'Light vibrations as you tap' },
  'settings.aiEntry': { zh: 'AI 功能入口', en: 'AI features' },
  'settings.aiEntryDesc': {
    zh: '在添加食谱和排计划时显示 AI 入口',
    en: 'Offer AI when you add recipes and plan meals',
  },
  'settings.recipeStepIngredientHighlight': { zh: '步骤食材高亮', en: 'Highlight ingredients in steps' },
  'settings.recipeStepIngredientHighlightDesc': {
    zh: '做菜时一眼看到要用的食材',
    en: 'Spot the ingredients at a glance while you cook',
  },
  'settings.recipeCalories': { zh: '食谱热量信息', en: 'Recipe calories' },
  'settings.recipeCaloriesDesc': {
    zh: '显示食谱的热量、蛋白质、脂肪和碳水',
    en: 'Show calories, protein, fat and carbs for recipes',
  },

  // Account
  'settings.account': { zh: '账号', en: 'Account' },
  'settings.accountLoginHint': { zh: '登录后可恢复云端备份', en: 'Sign in to restore your cloud backups' },
  'settings.accountLogout': { zh: '退出登录', en: 'Sign out' },
  'settings.accountLogoutBody': {
    zh: '当前账号：{0}\n\n退出后自动云备份将暂停，本机数据不会删除。',
    en: 'Current account: {0}\n\nSigning out pauses automatic cloud backup. Data on this device will not be deleted.',
  },
  'settings.accountLogoutFailed': { zh: '退出失败', en: 'Could not sign out' },
  'settings.accountLogoutFailedBody': {
    zh: '你仍处于登录状态，请稍后重试。',
    en: 'You are still signed in. Please try again later.',
  },

  // Meals
  'settings.mealSettings': { zh: '用餐设置', en: 'Meal Settings' },
  'settings.mealsSet': { zh: '已设置 {0}/{1} 餐', en: '{0}/{1} meals set' },
  'settings.reminderMealTimes': { zh: '餐次与时间', en: 'MEALS & TIMES' },
  'settings.addMealTime': { zh: '添加用餐时间', en: 'Add meal time' },
  'settings.enterMealTimeName': { zh: '请输入用餐时间名称', en: 'Enter a meal time name' },
  'settings.mealTimeAdded': { zh: '用餐时间已添加', en: 'Meal time added' },
  'settings.mealTimeExists': { zh: '该用餐时间已存在', en: 'This meal time already exists' },
  'settings.mealTimeNameExists': { zh: '该用餐时间名称已存在', en: 'This meal time name already exists' },
  'settings.editMealTimeName': { zh: '编辑{0}名称', en: 'Edit {0} name' },
  'settings.reminderSelectTime': { zh: '设置{0}时间', en: 'Set {0} time' },
  'settings.reorderMealTime': { zh: '拖动调整{0}顺序', en: 'Drag to reorder {0}' },
  'settings.deleteMealTime': { zh: '删除用餐时间', en: 'Delete Meal Time' },
  'settings.deleteMealTimeConfirm': { zh: '确定要删除"{0}"吗？', en: 'Are you sure to delete "{0}"?' },

  // Notifications
  'settings.notificationSettings': { zh: '通知设置', en: 'Notifications' },
  'settings.notificationsEnabled': {
    zh: '已开启 {0}/{1} 项通知',
    en: '{0} of {1} enabled',
    hant: '已開啟 {0}/{1} 項通知',
  },
  'settings.recipeImportNotification': {
    zh: '识别完成通知',
    en: 'Recognition complete',
    hant: '識別完成通知',
  },
  'settings.recipeImportNotificationDesc': {
    zh: 'App 在后台时，菜谱识别完成后通知你',
    en: 'Get notified when a recipe is recognized while the app is in the background',
    hant: 'App 在背景時，菜譜識別完成後通知你',
  },
  'settings.recipeImportNotificationPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能在后台识别完成后提醒你。',
    en: 'Allow Quorvel to send notifications so it can tell you when recognition finishes in the background.',
    hant: '請允許「Quorvel」傳送通知，才能在背景識別完成後提醒你。',
  },
  'settings.recipeImportNotificationSaveFailed': {
    zh: '保存识别完成通知设置失败，请重试。',
    en: 'Could not save the recognition notification setting. Please try again.',
    hant: '儲存識別完成通知設定失敗，請重試。',
  },
  'settings.mealReminder': { zh: '用餐提醒', en: 'Meal reminders' },
  'settings.reminderPlannedOnlyShort': { zh: '仅提醒已有计划的餐次', en: 'Planned meals only' },
  'settings.reminderMinutesBeforeShort': { zh: '提前 {0} 分钟', en: '{0} min early' },
  'settings.reminderAutoDescription': {
    zh: '只提醒已有计划的餐次，没有安排时保持安静',
    en: 'Only remind you about planned meals and stay quiet otherwise',
  },
  'settings.reminderLeadTime': { zh: '提前提醒（分钟）', en: 'REMIND ME BEFORE' },
  'settings.reminderMinutes': { zh: '{0} 分钟', en: '{0} min' },
  'settings.planGapReminder': { zh: '下周计划提醒', en: 'Reminder to plan next week' },
  'settings.planGapReminderDescription': {
    zh: '下周完全没有安排时，周日傍晚最多提醒一次',
    en: 'At most once on Sunday evening when next week is completely empty',
  },
  'settings.planGapReminderPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能提醒你安排下周的计划。',
    en: 'Allow Quorvel to send notifications so it can remind you to plan next week.',
  },
  'settings.reminderPermissionTitle': { zh: '需要通知权限', en: 'Notification permission required' },
  'settings.reminderPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能在用餐前提醒你。',
    en: 'Allow Quorvel to send notifications so it can remind you before meals.',
  },
  'settings.reminderPermissionNeeded': {
    zh: '通知权限未开启，暂时收不到提醒。',
    en: 'Notifications are turned off for Quorvel, so reminders cannot reach you.',
  },
  'settings.openSystemSettings': { zh: '打开系统设置', en: 'Open system settings' },
  'settings.reminderSaveFailed': {
    zh: '保存用餐提醒设置失败，请重试。',
    en: 'Could not save meal reminder settings. Please try again.',
  },

  // Recipe categories and tags
  'settings.recipeCategories': { zh: '菜谱分类', en: 'Recipe Categories' },
  'settings.categoriesCount': { zh: '个分类', en: ' categories' },
  'settings.categoryManagement': { zh: '分类管理', en: 'Manage Categories' },
  'settings.addNewCategory': { zh: '添加新分类', en: 'Add category' },
  'settings.enterCategoryName': { zh: '请输入分类名称', en: 'Enter a category name' },
  'settings.categoryAdded': { zh: '分类已添加', en: 'Category added' },
  'settings.categoryExists': { zh: '该分类已存在', en: 'Category already exists' },
  'settings.reorderCategory': { zh: '拖动调整“{0}”顺序', en: 'Drag to reorder “{0}”' },
  'settings.deleteCategory': { zh: '删除分类', en: 'Delete Category' },
  'settings.deleteCategoryConfirm': {
    zh: '确定要删除"{0}"分类吗？',
    en: 'Are you sure to delete "{0}" category?',
  },
  'settings.deleteCategoryWithRecipesConfirm': {
    zh: '该分类下有关联食谱 {1} 个。删除分类时会将关联食谱一并删除，且无法恢复。请确认是否删除"{0}"分类？',
    en: 'This category has {1} linked recipes. Deleting the category will also delete those recipes and cannot be undone. Are you sure you want to delete "{0}"?',
  },
  'settings.enterTagName': { zh: '输入新标签名称', en: 'Enter new tag name' },
  'settings.tagExists': { zh: '该标签已存在', en: 'Tag already exists' },
  'settings.deleteTag': { zh: '删除标签', en: 'Delete Tag' },
  'settings.deleteTagConfirm': { zh: '确定要删除"{0}"标签吗？', en: 'Are you sure to delete "{0}" tag?' },

  // Booklets
  'settings.curatedVisibility': { zh: '精选小册', en: 'Booklets' },
  'settings.curatedVisibilityHidden': { zh: '已隐藏', en: 'Hidden' },
  'settings.curatedVisibilityVisibleCount': {
    zh: '显示 {0}/{1} 个分类',
    en: 'Showing {0} of {1} categories',
  },
  'settings.curatedVisibilityTitle': { zh: '小册显示设置', en: 'Booklet Visibility' },
  'settings.curatedVisibilityShowEntry': { zh: '显示精选小册', en: 'Show booklets' },
  'settings.curatedVisibilityHideAdded': { zh: '隐藏已加入', en: 'Hide added' },
  'settings.curatedVisibilityCategories': { zh: '小册分类', en: 'Booklet categories' },
  'settings.curatedKeepOneCategory': {
    zh: '请至少保留一个小册分类；如需全部隐藏，可关闭精选小册入口。',
    en: 'Keep at least one category visible, or hide the entire curated booklet entry.',
  },
  'settings.curatedVisibilitySaveFailed': {
    zh: '保存小册显示设置失败，请稍后重试。',
    en: 'Could not save booklet visibility. Please try again.',
  },

  // The user's data
  'settings.pdfCookbook': { zh: 'PDF 食谱册', en: 'PDF Cookbook' },
  'settings.pdfCookbookDesc': {
    zh: '把食谱整理成册，方便保存和打印',
    en: 'Your recipes as a book to keep or print',
  },
  'settings.exportData': { zh: '导出数据', en: 'Export Data' },
  'settings.exportDataConfirmMessage': {
    zh: '将生成包含食谱、计划、购物清单、家中库存、做饭记录、图片与设置的完整备份文件，是否继续？',
    en: 'This will create a full backup with recipes, plans, shopping list, pantry, cooking records, photos, and settings. Continue?',
  },
  'settings.exportPreparing': { zh: '正在准备导出…', en: 'Preparing the export…' },
  'settings.exportProgress': { zh: '正在打包图片 {0}/{1} · {2}%', en: 'Packing photos {0}/{1} · {2}%' },
  'settings.exportOpeningShare': { zh: '正在保存备份文件…', en: 'Saving the backup file…' },
  'settings.exportShareUnavailable': {
    zh: '当前环境无法使用系统分享，请稍后再试。',
    en: 'Sharing is not available in this environment. Please try again later.',
  },
  'settings.dataSaveSuccess': { zh: '备份文件已保存。', en: 'Backup file saved.' },
  'settings.dataExportFailed': { zh: '导出失败，请重试', en: 'Export failed, please try again' },
  'settings.importData': { zh: '导入数据', en: 'Import Data' },
  'settings.dataImportConfirmTitle': { zh: '导入这份备份？', en: 'Import this backup?' },
  'settings.dataImportConfirmBody': {
    zh: '文件中的食谱会追加到本机；计划、购物清单、库存、做饭记录及部分设置会替换本机对应内容。只有确认后才会执行，本机其他数据不会自动删除。',
    en: 'Recipes from the file are added. Plans, shopping lists, pantry, cooking records, and some settings replace the matching local content. Nothing runs until you confirm.',
  },
  'settings.dataImportConfirmAction': { zh: '确认导入', en: 'Import' },
  'settings.dataImporting': { zh: '正在导入数据', en: 'Importing data' },
  'settings.dataImportingHint': {
    zh: '请稍候，完成前不要关闭 App。',
    en: 'Please wait and keep the app open until it finishes.',
  },
  'settings.dataImportSuccess': {
    zh: '已导入 {0} 条食谱；备份中的计划、清单、库存、做饭记录与设置已按文件应用（如有）',
    en: 'Imported {0} recipes; plans, lists, pantry, cooking records, and settings from the file were applied when present',
  },
  'settings.recipeImportFailed': { zh: '导入失败，请重试', en: 'Import failed, please try again' },
  'settings.recipeImportInvalidFile': {
    zh: '文件格式不正确，请选择本应用导出的 .quorvel 文件',
    en: 'Invalid file. Please choose a .quorvel file exported from this app.',
  },
  'settings.recipeImportInvalidJson': { zh: '无法解析文件内容', en: 'Could not read file contents' },
  'settings.recipeImportUnsupportedVersion': { zh: '不支持的备份版本', en: 'Unsupported backup version' },
  'settings.recipeImportWrongExtension': { zh: '请选择 .quorvel 文件', en: 'Please choose a .quorvel file' },
  'settings.recipeImportDocumentPickerUnavailable': {
    zh: '无法打开文件选择器：当前安装的版本缺少所需的原生模块，请重新构建并安装 App。',
    en: 'The file picker cannot open because the installed build lacks its native module. Rebuild and reinstall the app.',
  },
  'settings.imageCacheCleanup': { zh: '清理未使用的图片', en: 'Clean Up Unused Images' },
  'settings.imageCacheCleanupEmpty': {
    zh: '没有需要清理的图片。',
    en: 'There are no unused images to clean up.',
  },
  'settings.imageCacheCleanupConfirmTitle': { zh: '删除未使用的图片？', en: 'Delete unused images?' },
  'settings.imageCacheCleanupConfirmBody': {
    zh: '将永久删除 {0} 个未被当前食谱或记录使用的本地图片，预计释放 {1}。删除后无法恢复。',
    en: 'This permanently deletes {0} local images not used by current recipes or records and frees about {1}. This cannot be undone.',
  },
  'settings.imageCacheCleanupConfirmAction': { zh: '删除图片', en: 'Delete images' },
  'settings.imageCacheCleanupSuccess': { zh: '已释放 {0}。', en: 'Freed {0}.' },
  'settings.imageCacheCleanupFailed': {
    zh: '清理失败，请稍后重试。',
    en: 'Cleanup failed. Please try again.',
  },

  // The app itself
  'settings.version': { zh: '版本信息', en: 'Version' },
  'settings.changelog': { zh: '更新日志', en: 'Version History' },
  'settings.changelogDesc': { zh: '看看每个版本带来了什么', en: 'See what changed in each version' },
  'settings.privacyPolicy': { zh: '隐私政策', en: 'Privacy Policy' },
  'settings.privacyPolicyDesc': { zh: '了解你的数据如何受到保护', en: 'How your data is protected' },
  'settings.userAgreement': { zh: '用户协议', en: 'User Agreement' },
  'settings.userAgreementDesc': { zh: '使用本应用的条款', en: 'Terms for using the app' },
  'settings.help': { zh: '帮助与反馈', en: 'Help & Feedback' },
  'settings.helpDesc': { zh: '反馈问题或建议', en: 'Report a problem or share an idea' },
  'settings.checkUpdate': { zh: '检查更新', en: 'Check for Updates' },
  'settings.checkUpdateDesc': { zh: '看看有没有新版本', en: 'See whether there is a new version' },
  'settings.updateChecking': { zh: '正在检查更新…', en: 'Checking for updates…' },
  'settings.updateAvailable': { zh: '发现新版本 v{0}', en: 'Version v{0} is available' },
  'settings.updateRepairAvailable': { zh: '发现修复更新 v{0}', en: 'Repair update v{0} is available' },
  'settings.updateAvailableBadge': { zh: '有可用更新', en: 'Update available' },
  'settings.updateLatestShort': { zh: '已是最新版本', en: 'Up to date' },
  'settings.updateLatestTitle': { zh: '已是最新版本', en: 'You’re up to date' },
  'settings.updateLatestMessage': { zh: '目前没有可用的更新。', en: 'There is no newer version right now.' },
  'settings.updateAvailableTitle': { zh: '发现新版本', en: 'Update available' },
  'settings.updateRepairTitle': { zh: '发现修复更新', en: 'Repair update available' },
  'settings.updateReleaseNotesTitle': { zh: '更新内容', en: 'What’s new' },
  'settings.updateReleaseNotesFallback': {
    zh: '优化使用体验，修复已知问题',
    en: 'Improvements and bug fixes',
  },
  'settings.updateCheckFailed': {
    zh: '暂时无法检查更新，请检查网络后重试。',
    en: 'Unable to check for updates. Check your connection and try again.',
  },
  'settings.updatePhase.downloading': { zh: '正在下载更新', en: 'Downloading update' },
  'settings.updatePhase.downloadingBody': {
    zh: '正在下载 v{0}，完成后将自动打开安装界面。',
    en: 'Downloading v{0}. The installer will open automatically when ready.',
  },
  'settings.updatePhase.permission': { zh: '需要安装权限', en: 'Install permission required' },
  'settings.updatePhase.permissionBody': {
    zh: '请允许Quorvel安装未知来源应用，然后返回继续更新。',
    en: 'Allow Quorvel to install apps from this source, then return to continue.',
  },
  'settings.updatePhase.verifying': { zh: '正在校验安装包', en: 'Verifying package' },
  'settings.updatePhase.verifyingBody': {
    zh: '正在验证安装包完整性，请稍候。',
    en: 'Checking the integrity of the installer. Please wait.',
  },
  'settings.updatePhase.opened': { zh: '安装界面已打开', en: 'Installer opened' },
  'settings.updatePhase.openedBody': {
    zh: '请在系统安装界面确认更新到 v{0}。',
    en: 'Confirm the update to v{0} in the system installer.',
  },
  'settings.updatePhase.error': { zh: '更新失败', en: 'Update failed' },
  'settings.updatePermissionDenied': {
    zh: '未获得安装权限，暂时无法继续更新。',
    en: 'Install permission was not granted, so the update cannot continue.',
  },
  'settings.updateFailed': {
    zh: '更新没有完成，请检查网络或存储空间后重试。',
    en: 'The update did not finish. Check your connection or storage and try again.',
  },
} satisfies Texts
