/*
 * Supplies the words for the settings screens and for the dialogs, progress lines and failures
 * that their actions lead to. Each key gives Simplified Chinese and English, and many give
 * Traditional Chinese as well; nothing is computed here. Callers look up a key and pass values by
 * position, so the order of the values is a contract between caller and text. Longer actions such
 * as export, import, image cleanup and app update have a run of texts for their stages, from
 * confirmation through progress to success or failure. The confirmations describe what an action
 * deletes or replaces, so they must change whenever that behaviour does.
 */
import type { Texts } from './text'

export const settingsTexts = {
  // Headings
  'settings.sectionGeneral': { zh: '通用', en: 'General', hant: '一般' },
  'settings.sectionManagement': { zh: '管理', en: 'Management' },
  'settings.sectionData': { zh: '数据', en: 'Data' },
  'settings.sectionOther': { zh: '其他', en: 'Other' },

  // The kitchen's name and photo
  'settings.editKitchenProfile': { zh: '编辑厨房资料', en: 'Edit kitchen profile', hant: '編輯廚房資料' },
  'settings.kitchenProfileSummary': {
    zh: '{0} 道食谱 · {1} 个计划 · {2} 次记录',
    en: '{0}\u00a0{0|recipe|recipes} · {1}\u00a0{1|plan|plans} · {2}\u00a0{2|record|records}',
    hant: '{0} 道食譜 · {1} 個計劃 · {2} 次記錄',
  },
  'settings.kitchenName': { zh: '厨房名称', en: 'Kitchen name', hant: '廚房名稱' },
  'settings.kitchenNamePlaceholder': {
    zh: '给你的厨房起个名字',
    en: 'A name of up to 6 letters',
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
  'settings.appearance': { zh: '外观设置', en: 'Appearance' },
  'settings.selectAppearance': { zh: '选择外观', en: 'Choose an appearance', hant: '選擇外觀' },
  'settings.themeSystem': { zh: '跟随系统', en: 'Follow system' },
  'settings.themeLight': { zh: '亮色模式', en: 'Light mode', hant: '淺色模式' },
  'settings.themeDark': { zh: '暗色模式', en: 'Dark mode', hant: '深色模式' },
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
  'settings.experienceSettings': { zh: '体验设置', en: 'Experience Settings', hant: '體驗設定' },
  'settings.experienceSettingsSummary': {
    zh: '已开启 {0}/{1} 项',
    en: '{0}/{1} enabled',
    hant: '已開啟 {0}/{1} 項',
  },
  'settings.hapticFeedback': { zh: '触感反馈', en: 'Haptic feedback', hant: '觸覺回饋' },
  'settings.hapticFeedbackDesc': {
    zh: '点按时轻微振动',
    en: 'Light vibrations as you tap',
    hant: '點按時輕微震動',
  },
  'settings.aiEntry': { zh: 'AI 功能入口', en: 'AI features' },
  'settings.aiEntryDesc': {
    zh: '在添加食谱和排计划时显示 AI 入口',
    en: 'Offer AI when you add recipes and plan meals',
    hant: '在新增食譜和安排計劃時顯示 AI 入口',
  },
  'settings.recipeStepIngredientHighlight': {
    zh: '步骤食材高亮',
    en: 'Highlight ingredients in steps',
    hant: '醒目顯示步驟中的食材',
  },
  'settings.recipeStepIngredientHighlightDesc': {
    zh: '做菜时一眼看到要用的食材',
    en: 'Spot the ingredients at a glance while you cook',
    hant: '下廚時一眼看到要用的食材',
  },
  'settings.recipeCalories': { zh: '食谱热量信息', en: 'Recipe calories', hant: '食譜熱量資訊' },
  'settings.recipeCaloriesDesc': {
    zh: '显示食谱的热量、蛋白质、脂肪和碳水',
    en: 'Show calories, protein, fat and carbs for recipes',
    hant: '顯示食譜的熱量、蛋白質、脂肪和碳水',
  },

  // Account
  'settings.account': { zh: '账号', en: 'Account', hant: '帳號' },
  'settings.accountLoginHint': {
    zh: '登录后可恢复云端备份',
    en: 'Sign in to restore your cloud backups',
    hant: '登入後可還原雲端備份',
  },
  'settings.accountLogout': { zh: '退出登录', en: 'Sign out', hant: '登出' },
  'settings.accountLogoutBody': {
    zh: '当前账号：{0}\n\n退出后自动云备份将暂停，本机数据不会删除。',
    en: 'Current account: {0}\n\nSigning out pauses automatic cloud backup. Data on this device will not be deleted.',
    hant: '目前帳號：{0}\n\n登出後會暫停自動雲端備份，本機資料不會刪除。',
  },
  'settings.accountLogoutFailed': { zh: '退出失败', en: 'Could not sign out', hant: '登出失敗' },
  'settings.accountLogoutFailedBody': {
    zh: '你仍处于登录状态，请稍后重试。',
    en: 'You are still signed in. Please try again later.',
    hant: '你仍處於登入狀態，請稍後重試。',
  },

  // Meals
  'settings.mealSettings': { zh: '用餐设置', en: 'Meal Settings' },
  'settings.mealsSet': { zh: '已设置 {0}/{1} 餐', en: '{0}/{1} meals set' },
  'settings.reminderMealTimes': { zh: '餐次与时间', en: 'MEALS & TIMES', hant: '餐次與時間' },
  'settings.addMealTime': { zh: '添加用餐时间', en: 'Add meal time', hant: '新增用餐時間' },
  'settings.enterMealTimeName': {
    zh: '请输入用餐时间名称',
    en: 'Enter a meal name',
    hant: '請輸入用餐時間名稱',
  },
  'settings.mealTimeAdded': { zh: '用餐时间已添加', en: 'Meal time added', hant: '用餐時間已新增' },
  'settings.mealTimeExists': {
    zh: '该用餐时间已存在',
    en: 'This meal time already exists',
    hant: '此用餐時間已存在',
  },
  'settings.mealTimeNameExists': {
    zh: '该用餐时间名称已存在',
    en: 'This meal time name already exists',
    hant: '此用餐時間名稱已存在',
  },
  'settings.editMealTimeName': { zh: '编辑{0}名称', en: 'Edit {0} name', hant: '編輯{0}名稱' },
  'settings.reminderSelectTime': { zh: '设置{0}时间', en: 'Set {0} time' },
  'settings.hour': { zh: '小时', en: 'Hour', hant: '小時' },
  'settings.minute': { zh: '分钟', en: 'Minute', hant: '分鐘' },
  'settings.reorderMealTime': { zh: '拖动调整{0}顺序', en: 'Drag to reorder {0}', hant: '拖曳調整{0}順序' },
  'settings.deleteMealTime': { zh: '删除用餐时间', en: 'Delete Meal Time' },
  'settings.deleteMealTimeConfirm': {
    zh: '确定要删除"{0}"吗？',
    en: 'Are you sure to delete "{0}"?',
    hant: '確定要刪除「{0}」嗎？',
  },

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
    hant: '辨識完成通知',
  },
  'settings.recipeImportNotificationDesc': {
    zh: 'App 在后台时，菜谱识别完成后通知你',
    en: 'Get notified when a recipe is recognized while the app is in the background',
    hant: 'App 在背景時，食譜辨識完成後通知你',
  },
  'settings.recipeImportNotificationPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能在后台识别完成后提醒你。',
    en: 'Allow Quorvel to send notifications so it can tell you when recognition finishes in the background.',
    hant: '請允許「Quorvel」傳送通知，才能在背景辨識完成後提醒你。',
  },
  'settings.recipeImportNotificationSaveFailed': {
    zh: '保存识别完成通知设置失败，请重试。',
    en: 'Could not save the recognition notification setting. Please try again.',
    hant: '儲存辨識完成通知設定失敗，請重試。',
  },
  'settings.mealReminder': { zh: '用餐提醒', en: 'Meal reminders' },
  'settings.reminderPlannedOnlyShort': {
    zh: '仅提醒已有计划的餐次',
    en: 'Planned meals only',
    hant: '僅提醒已有計劃的餐次',
  },
  'settings.reminderMinutesBeforeShort': { zh: '提前 {0} 分钟', en: '{0} min early', hant: '提前 {0} 分鐘' },
  'settings.reminderAutoDescription': {
    zh: '只提醒已有计划的餐次，没有安排时保持安静',
    en: 'Only remind you about planned meals and stay quiet otherwise',
    hant: '只提醒已有計劃的餐次，沒有安排時保持安靜',
  },
  'settings.reminderLeadTime': { zh: '提前提醒（分钟）', en: 'Minutes before', hant: '提前提醒（分鐘）' },
  'settings.reminderMinutes': { zh: '{0} 分钟', en: '{0} min', hant: '{0} 分鐘' },
  'settings.planGapReminder': { zh: '下周计划提醒', en: 'Reminder to plan next week' },
  'settings.planGapReminderDescription': {
    zh: '下周完全没有安排时，周日傍晚最多提醒一次',
    en: 'At most once on Sunday evening when next week is completely empty',
    hant: '下週完全沒有安排時，週日傍晚最多提醒一次',
  },
  'settings.planGapReminderPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能提醒你安排下周的计划。',
    en: 'Allow Quorvel to send notifications so it can remind you to plan next week.',
    hant: '請允許「Quorvel」傳送通知，才能提醒你安排下週的計劃。',
  },
  'settings.reminderPermissionTitle': {
    zh: '需要通知权限',
    en: 'Notification permission required',
    hant: '需要通知權限',
  },
  'settings.reminderPermissionBody': {
    zh: '请允许“Quorvel”发送通知，才能在用餐前提醒你。',
    en: 'Allow Quorvel to send notifications so it can remind you before meals.',
    hant: '請允許「Quorvel」傳送通知，才能在用餐前提醒你。',
  },
  'settings.reminderPermissionNeeded': {
    zh: '通知权限未开启，暂时收不到提醒。',
    en: 'Notifications are turned off for Quorvel, so reminders cannot reach you.',
    hant: '通知權限未開啟，暫時收不到提醒。',
  },
  'settings.openSystemSettings': { zh: '打开系统设置', en: 'Open system settings', hant: '開啟系統設定' },
  'settings.reminderSaveFailed': {
    zh: '保存用餐提醒设置失败，请重试。',
    en: 'Could not save meal reminder settings. Please try again.',
    hant: '儲存用餐提醒設定失敗，請重試。',
  },

  // Recipe categories and tags
  'settings.recipeCategories': { zh: '菜谱分类', en: 'Recipe Categories', hant: '食譜分類' },
  'settings.categoriesCount': { zh: '个分类', en: ' {0|category|categories}' },
  'settings.categoryManagement': { zh: '分类管理', en: 'Manage Categories' },
  'settings.addNewCategory': { zh: '添加新分类', en: 'Add category', hant: '新增分類' },
  'settings.enterCategoryName': { zh: '请输入分类名称', en: 'Enter a category name', hant: '請輸入分類名稱' },
  'settings.categoryAdded': { zh: '分类已添加', en: 'Category added', hant: '分類已新增' },
  'settings.categoryExists': { zh: '该分类已存在', en: 'Category already exists', hant: '此分類已存在' },
  'settings.reorderCategory': {
    zh: '拖动调整“{0}”顺序',
    en: 'Drag to reorder “{0}”',
    hant: '拖曳調整「{0}」順序',
  },
  'settings.deleteCategory': { zh: '删除分类', en: 'Delete Category' },
  'settings.deleteCategoryConfirm': {
    zh: '确定要删除"{0}"分类吗？',
    en: 'Are you sure to delete "{0}" category?',
    hant: '確定要刪除「{0}」分類嗎？',
  },
  'settings.deleteCategoryWithRecipesConfirm': {
    zh: '该分类下有关联食谱 {1} 个。删除分类时会将关联食谱一并删除，且无法恢复。请确认是否删除"{0}"分类？',
    en: 'This category has {1} linked {1|recipe|recipes}. Deleting the category will also delete {1|that recipe|those recipes} and cannot be undone. Are you sure you want to delete "{0}"?',
    hant: '此分類有 {1} 道相關食譜。刪除分類會一併刪除這些食譜，且無法復原。確定要刪除「{0}」分類嗎？',
  },
  'settings.enterTagName': { zh: '输入新标签名称', en: 'Enter new tag name' },
  'settings.tagExists': { zh: '该标签已存在', en: 'Tag already exists', hant: '此標籤已存在' },
  'settings.deleteTag': { zh: '删除标签', en: 'Delete Tag' },
  'settings.deleteTagConfirm': {
    zh: '确定要删除"{0}"标签吗？',
    en: 'Are you sure to delete "{0}" tag?',
    hant: '確定要刪除「{0}」標籤嗎？',
  },

  // Booklets
  'settings.curatedVisibility': { zh: '精选小册', en: 'Booklets', hant: '精選小冊' },
  'settings.curatedVisibilityHidden': { zh: '已隐藏', en: 'Hidden', hant: '已隱藏' },
  'settings.curatedVisibilityVisibleCount': {
    zh: '显示 {0}/{1} 个分类',
    en: 'Showing {0} of {1} categories',
  },
  'settings.curatedVisibilityTitle': { zh: '小册显示设置', en: 'Booklet Visibility', hant: '小冊顯示設定' },
  'settings.curatedVisibilityShowEntry': { zh: '显示精选小册', en: 'Show booklets', hant: '顯示精選小冊' },
  'settings.curatedVisibilityHideAdded': { zh: '隐藏已加入', en: 'Hide added', hant: '隱藏已加入' },
  'settings.curatedVisibilityCategories': { zh: '小册分类', en: 'Booklet categories', hant: '小冊分類' },
  'settings.curatedKeepOneCategory': {
    zh: '请至少保留一个小册分类；如需全部隐藏，可关闭精选小册入口。',
    en: 'Keep at least one category visible, or hide the entire curated booklet entry.',
    hant: '請至少保留一個小冊分類；如需全部隱藏，可關閉精選小冊入口。',
  },
  'settings.curatedVisibilitySaveFailed': {
    zh: '保存小册显示设置失败，请稍后重试。',
    en: 'Could not save booklet visibility. Please try again.',
    hant: '儲存小冊顯示設定失敗，請稍後重試。',
  },

  // The user's data
  'settings.pdfCookbook': { zh: 'PDF 食谱册', en: 'PDF Cookbook', hant: 'PDF 食譜冊' },
  'settings.pdfCookbookDesc': {
    zh: '把食谱整理成册，方便保存和打印',
    en: 'Your recipes as a book to keep or print',
    hant: '把食譜整理成冊，方便儲存和列印',
  },
  'settings.exportData': { zh: '导出数据', en: 'Export Data', hant: '匯出資料' },
  'settings.exportDataConfirmMessage': {
    zh: '将生成包含食谱、计划、购物清单、家中库存、做饭记录、图片与设置的完整备份文件，是否继续？',
    en: 'This will create a full backup with recipes, plans, shopping list, pantry, cooking records, photos, and settings. Continue?',
    hant: '將建立包含食譜、計劃、購物清單、家中庫存、下廚記錄、圖片與設定的完整備份檔案。要繼續嗎？',
  },
  'settings.exportPreparing': { zh: '正在准备导出…', en: 'Preparing the export…', hant: '正在準備匯出…' },
  'settings.exportProgress': {
    zh: '正在打包图片 {0}/{1} · {2}%',
    en: 'Packing photos {0}/{1} · {2}%',
    hant: '正在打包圖片 {0}/{1} · {2}%',
  },
  'settings.exportOpeningShare': {
    zh: '正在保存备份文件…',
    en: 'Saving the backup file…',
    hant: '正在儲存備份檔案…',
  },
  'settings.dataSaveSuccess': { zh: '备份文件已保存。', en: 'Backup file saved.', hant: '備份檔案已儲存。' },
  'settings.dataExportFailed': {
    zh: '导出失败，请重试',
    en: 'Export failed, please try again',
    hant: '匯出失敗，請重試',
  },
  'settings.importData': { zh: '导入数据', en: 'Import Data', hant: '匯入資料' },
  'settings.dataImportConfirmTitle': {
    zh: '导入这份备份？',
    en: 'Import this backup?',
    hant: '匯入這份備份？',
  },
  'settings.dataImportConfirmBody': {
    zh: '文件中的食谱会追加到本机；计划、购物清单、库存、做饭记录及部分设置会替换本机对应内容。只有确认后才会执行，本机其他数据不会自动删除。',
    en: 'Recipes from the file are added. Plans, shopping lists, pantry, cooking records, and some settings replace the matching local content. Nothing runs until you confirm.',
    hant: '檔案中的食譜會加到本機；計劃、購物清單、庫存、下廚記錄及部分設定會取代本機的對應內容。確認後才會執行，本機其他資料不會自動刪除。',
  },
  'settings.dataImportConfirmAction': { zh: '确认导入', en: 'Import', hant: '確認匯入' },
  'settings.dataImporting': { zh: '正在导入数据', en: 'Importing data', hant: '正在匯入資料' },
  'settings.dataImportingHint': {
    zh: '请稍候，完成前不要关闭 App。',
    en: 'Please wait and keep the app open until it finishes.',
    hant: '請稍候，完成前不要關閉 App。',
  },
  'settings.dataImportSuccess': {
    zh: '已导入 {0} 条食谱；备份中的计划、清单、库存、做饭记录与设置已按文件应用（如有）',
    en: 'Imported {0} {0|recipe|recipes}; plans, lists, pantry, cooking records, and settings from the file were applied when present',
    hant: '已匯入 {0} 道食譜；備份中的計劃、清單、庫存、下廚記錄與設定（如有）已依檔案套用',
  },
  'settings.dataImportPicturesDamaged': {
    zh: '文件中有 {0} 张图片已损坏，未能导入。',
    en: '{0} {0|picture is|pictures are} damaged in the file and could not be imported.',
    hant: '檔案中有 {0} 張圖片已損毀，未能匯入。',
  },
  'settings.recipeImportFailed': {
    zh: '导入失败，请重试',
    en: 'Import failed, please try again',
    hant: '匯入失敗，請重試',
  },
  'settings.recipeImportInvalidFile': {
    zh: '文件格式不正确，请选择本应用导出的 .quorvel 文件',
    en: 'Invalid file. Please choose a .quorvel file exported from this app.',
    hant: '檔案格式不正確，請選擇本 App 匯出的 .quorvel 檔案',
  },
  'settings.recipeImportInvalidJson': {
    zh: '无法解析文件内容',
    en: 'Could not read file contents',
    hant: '無法解析檔案內容',
  },
  'settings.recipeImportUnsupportedVersion': {
    zh: '不支持的备份版本',
    en: 'Unsupported backup version',
    hant: '不支援此備份版本',
  },
  'settings.recipeImportWrongExtension': {
    zh: '请选择 .quorvel 文件',
    en: 'Please choose a .quorvel file',
    hant: '請選擇 .quorvel 檔案',
  },
  'settings.imageCacheCleanup': {
    zh: '清理未使用的图片',
    en: 'Clean Up Unused Images',
    hant: '清理未使用的圖片',
  },
  'settings.imageCacheCleanupEmpty': {
    zh: '没有需要清理的图片。',
    en: 'There are no unused images to clean up.',
    hant: '沒有需要清理的圖片。',
  },
  'settings.imageCacheCleanupConfirmTitle': {
    zh: '删除未使用的图片？',
    en: 'Delete unused images?',
    hant: '刪除未使用的圖片？',
  },
  'settings.imageCacheCleanupConfirmBody': {
    zh: '将永久删除 {0} 个未被当前食谱或记录使用的本地图片，预计释放 {1}。删除后无法恢复。',
    en: 'This permanently deletes {0} local {0|image|images} not used by current recipes or records and frees about {1}. This cannot be undone.',
    hant: '將永久刪除 {0} 張未被目前食譜或記錄使用的本機圖片，預計釋放 {1}。刪除後無法復原。',
  },
  'settings.imageCacheCleanupConfirmAction': { zh: '删除图片', en: 'Delete images', hant: '刪除圖片' },
  'settings.imageCacheCleanupSuccess': { zh: '已释放 {0}。', en: 'Freed {0}.', hant: '已釋放 {0}。' },
  'settings.imageCacheCleanupFailed': {
    zh: '清理失败，请稍后重试。',
    en: 'Cleanup failed. Please try again.',
    hant: '清理失敗，請稍後重試。',
  },

  // The app itself
  'settings.version': { zh: '版本信息', en: 'Version' },
  'settings.changelog': { zh: '更新日志', en: 'Version History' },
  'settings.changelogDesc': {
    zh: '看看每个版本带来了什么',
    en: 'See what changed in each version',
    hant: '看看每個版本帶來了什麼',
  },
  'settings.privacyPolicy': { zh: '隐私政策', en: 'Privacy Policy', hant: '隱私權政策' },
  'settings.privacyPolicyDesc': {
    zh: '了解你的数据如何受到保护',
    en: 'How your data is protected',
    hant: '了解你的資料如何受到保護',
  },
  'settings.userAgreement': { zh: '用户协议', en: 'User Agreement', hant: '使用者條款' },
  'settings.userAgreementDesc': {
    zh: '使用本应用的条款',
    en: 'Terms for using the app',
    hant: '使用本 App 的條款',
  },
  'settings.help': { zh: '帮助与反馈', en: 'Help & Feedback', hant: '說明與意見回饋' },
  'settings.helpDesc': {
    zh: '反馈问题或建议',
    en: 'Report a problem or share an idea',
    hant: '回報問題或提供建議',
  },
  'settings.checkUpdate': { zh: '检查更新', en: 'Check for Updates', hant: '檢查更新' },
  'settings.checkUpdateDesc': {
    zh: '看看有没有新版本',
    en: 'See whether there is a new version',
    hant: '看看有沒有新版本',
  },
  'settings.updateChecking': { zh: '正在检查更新…', en: 'Checking for updates…', hant: '正在檢查更新…' },
  'settings.updateAvailable': {
    zh: '发现新版本 v{0}',
    en: 'Version v{0} is available',
    hant: '發現新版本 v{0}',
  },
  'settings.updateRepairAvailable': {
    zh: '发现修复更新 v{0}',
    en: 'Repair update v{0} is available',
    hant: '發現修復更新 v{0}',
  },
  'settings.updateAvailableBadge': { zh: '有可用更新', en: 'Update available' },
  'settings.updateLatestShort': { zh: '已是最新版本', en: 'Up to date' },
  'settings.updateLatestTitle': { zh: '已是最新版本', en: 'You’re up to date' },
  'settings.updateLatestMessage': {
    zh: '目前没有可用的更新。',
    en: 'There is no newer version right now.',
    hant: '目前沒有可用的更新。',
  },
  'settings.updateAvailableTitle': { zh: '发现新版本', en: 'Update available', hant: '發現新版本' },
  'settings.updateRepairTitle': { zh: '发现修复更新', en: 'Repair update available', hant: '發現修復更新' },
  'settings.updateReleaseNotesTitle': { zh: '更新内容', en: 'What’s new', hant: '更新內容' },
  'settings.updateReleaseNotesFallback': {
    zh: '优化使用体验，修复已知问题',
    en: 'Improvements and bug fixes',
    hant: '優化使用體驗，修正已知問題',
  },
  'settings.updateCheckFailed': {
    zh: '暂时无法检查更新，请检查网络后重试。',
    en: 'Unable to check for updates. Check your connection and try again.',
    hant: '暫時無法檢查更新，請檢查網路後重試。',
  },
  'settings.updatePhase.downloading': { zh: '正在下载更新', en: 'Downloading update', hant: '正在下載更新' },
  'settings.updatePhase.downloadingBody': {
    zh: '正在下载 v{0}，完成后将自动打开安装界面。',
    en: 'Downloading v{0}. The installer will open automatically when ready.',
    hant: '正在下載 v{0}，完成後會自動開啟安裝畫面。',
  },
  'settings.updatePhase.permission': {
    zh: '需要安装权限',
    en: 'Install permission required',
    hant: '需要安裝權限',
  },
  'settings.updatePhase.permissionBody': {
    zh: '请允许Quorvel安装未知来源应用，然后返回继续更新。',
    en: 'Allow Quorvel to install apps from this source, then return to continue.',
    hant: '請允許「Quorvel」安裝未知來源的應用程式，然後返回繼續更新。',
  },
  'settings.updatePhase.verifying': { zh: '正在校验安装包', en: 'Verifying package', hant: '正在驗證安裝檔' },
  'settings.updatePhase.verifyingBody': {
    zh: '正在验证安装包完整性，请稍候。',
    en: 'Checking the integrity of the installer. Please wait.',
    hant: '正在檢查安裝檔是否完整，請稍候。',
  },
  'settings.updatePhase.opened': { zh: '安装界面已打开', en: 'Installer opened', hant: '安裝畫面已開啟' },
  'settings.updatePhase.openedBody': {
    zh: '请在系统安装界面确认更新到 v{0}。',
    en: 'Confirm the update to v{0} in the system installer.',
    hant: '請在系統安裝畫面確認更新到 v{0}。',
  },
  'settings.updatePhase.error': { zh: '更新失败', en: 'Update failed', hant: '更新失敗' },
  'settings.updatePermissionDenied': {
    zh: '未获得安装权限，暂时无法继续更新。',
    en: 'Install permission was not granted, so the update cannot continue.',
    hant: '未取得安裝權限，暫時無法繼續更新。',
  },
  'settings.updateFailed': {
    zh: '更新没有完成，请检查网络或存储空间后重试。',
    en: 'The update did not finish. Check your connection or storage and try again.',
    hant: '更新沒有完成，請檢查網路或儲存空間後重試。',
  },
} satisfies Texts
