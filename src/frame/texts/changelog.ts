import type { Texts } from './text'

export const changelogTexts = {
  'settings.changelogDate217': { zh: '2026-10', en: '2026-10' },
  'settings.changelog217Item1': {
    zh: '新增食谱链接分享，好友可查看并保存。',
    en: 'Share a recipe as a link that friends can open and save.',
    hant: '新增食譜連結分享，好友可查看並儲存。',
  },
  'settings.changelog217Item2': {
    zh: '食谱、周计划和日计划支持完整海报分享。',
    en: 'Share recipes, week plans and day plans as full posters.',
    hant: '食譜、週計劃和日計劃支援完整海報分享。',
  },
  'settings.changelog217Item3': {
    zh: '新增文字、图片识别导入及图片预览。',
    en: 'Import recipes from text and images, with an image preview.',
    hant: '新增文字、圖片辨識匯入及圖片預覽。',
  },
  'settings.changelog217Item4': {
    zh: '购物清单支持一键复制，优化食材用量显示与换算。',
    en: 'Copy the shopping list in one tap. Ingredient amounts are clearer and scale better.',
    hant: '購物清單支援一鍵複製，優化食材用量顯示與換算。',
  },

  'settings.changelogDate216': { zh: '2026-09', en: '2026-09' },
  'settings.changelog216Item1': {
    zh: '优化使用体验，修复已知问题。',
    en: 'General improvements and fixes.',
    hant: '優化使用體驗，修正已知問題。',
  },

  'settings.changelogDate215': { zh: '2026-09', en: '2026-09' },
  'settings.changelog215Item1': {
    zh: '新增邀请点菜，让家人朋友选想吃的菜。',
    en: 'Invite family and friends to pick the dishes they want to eat.',
    hant: '新增邀請點菜，讓家人朋友選想吃的菜。',
  },
  'settings.changelog215Item2': {
    zh: '同步购物清单时，保留已经买好的食材。',
    en: 'Syncing the shopping list now keeps the items you have bought.',
    hant: '同步購物清單時，保留已經買好的食材。',
  },
  'settings.changelog215Item3': {
    zh: '食谱新增份数，食材用量随份数换算。',
    en: 'Set how many a recipe serves, and ingredient amounts scale with it.',
    hant: '食譜新增份數，食材用量隨份數換算。',
  },

  'settings.changelogDate214': { zh: '2026-08', en: '2026-08' },
  'settings.changelog214Item1': {
    zh: '新增账号登录与加密云备份，支持自动备份和恢复。',
    en: 'Sign in for encrypted cloud backup, with automatic backup and restore.',
    hant: '新增帳號登入與加密雲端備份，支援自動備份和還原。',
  },
  'settings.changelog214Item2': {
    zh: '新增用餐提醒、下周计划提醒和识别完成通知。',
    en: 'New notifications: before planned meals, when next week is empty, and when recognition finishes.',
    hant: '新增用餐提醒、下週計劃提醒和辨識完成通知。',
  },
  'settings.changelog214Item5': {
    zh: '新增厨房资料，可设置名称和头像。',
    en: 'Give your kitchen a name and a photo.',
    hant: '新增廚房資料，可設定名稱和頭像。',
  },
  'settings.changelog214Item6': {
    zh: '新增 PDF 食谱册，把食谱导出成册。',
    en: 'Export your recipes as a PDF cookbook.',
    hant: '新增 PDF 食譜冊，把食譜匯出成冊。',
  },
  'settings.changelog214Item3': {
    zh: '批量导入时，可以交换放错位置的图片。',
    en: 'Swap images that ended up with the wrong recipe in a batch import.',
    hant: '批次匯入時，可以交換放錯位置的圖片。',
  },

  'settings.changelogDate213': { zh: '2026-07', en: '2026-07' },
  'settings.changelog213Item1': {
    zh: '优化各平台分享链接的识别。',
    en: 'Better recognition of share links from the supported platforms.',
    hant: '優化各平台分享連結的辨識。',
  },

  'settings.changelogDate212': { zh: '2026-07', en: '2026-07' },
  'settings.changelog212Item1': { zh: '可以直接把食谱加入计划。', en: 'Add a recipe straight to your plan.' },
  'settings.changelog212Item2': {
    zh: '食谱详情新增上下、页签两种查看方式。',
    en: 'View recipe details stacked or in tabs.',
    hant: '食譜詳情新增上下、分頁兩種檢視方式。',
  },
  'settings.changelog212Item3': {
    zh: '优化食谱的导入与保存。',
    en: 'Importing and saving recipes works more smoothly.',
    hant: '優化食譜的匯入與儲存。',
  },

  'settings.changelogDate211': { zh: '2026-07', en: '2026-07' },
  'settings.changelog211Item1': {
    zh: '食谱详情可查看导入来源。',
    en: 'Recipe details show where a recipe was imported from.',
    hant: '食譜詳情可查看匯入來源。',
  },
  'settings.changelog211Item2': { zh: '新增周计划分享卡片。', en: 'Share your week plan as a card.' },

  'settings.changelogDate210': { zh: '2026-07', en: '2026-07' },
  'settings.changelog210Item1': {
    zh: '新增精选小册，喜欢的菜可以直接加入自己的厨房。',
    en: 'Browse curated booklets and add the dishes you like to your own kitchen.',
    hant: '新增精選小冊，喜歡的菜可以直接加入自己的廚房。',
  },
  'settings.changelog210Item2': {
    zh: '简化下厨记录，记下一餐更轻松。',
    en: 'Simpler cooking records make it easier to log a meal.',
    hant: '簡化下廚記錄，記下一餐更輕鬆。',
  },
  'settings.changelog210Item3': {
    zh: '优化 AI 排餐，安排更合口味。',
    en: 'AI meal planning now suits your taste better.',
    hant: '優化 AI 排餐，安排更合口味。',
  },

  'settings.changelogDate204': { zh: '2026-07', en: '2026-07' },
  'settings.changelog204Item1': {
    zh: '优化使用体验，修复已知问题。',
    en: 'General improvements and fixes.',
    hant: '優化使用體驗，修正已知問題。',
  },

  'settings.changelogDate203': { zh: '2026-07', en: '2026-07' },
  'settings.changelog203Item1': {
    zh: '编辑食谱时可以调整步骤顺序。',
    en: 'Change the order of the steps while editing a recipe.',
    hant: '編輯食譜時可以調整步驟順序。',
  },
  'settings.changelog203Item2': {
    zh: '购物清单新增筛选。',
    en: 'Filter your shopping list.',
    hant: '購物清單新增篩選。',
  },
  'settings.changelog203Item3': {
    zh: '选择菜谱时，会记住上次查看的分类。',
    en: 'Choosing recipes starts in the category you last looked at.',
    hant: '選擇食譜時，會記住上次查看的分類。',
  },
  'settings.changelog203Item4': {
    zh: '修复分类显示的问题。',
    en: 'Fixed a problem with categories.',
    hant: '修正分類顯示的問題。',
  },

  'settings.changelogDate202': { zh: '2026-06', en: '2026-06' },
  'settings.changelog202Item1': {
    zh: '新增帮助与反馈。',
    en: 'New Help & Feedback page.',
    hant: '新增說明與意見回饋。',
  },

  'settings.changelogDate201': { zh: '2026-06', en: '2026-06' },
  'settings.changelog201Item1': {
    zh: '支持手动添加食谱。',
    en: 'Enter recipes by hand.',
    hant: '支援手動新增食譜。',
  },

  'settings.changelogDate200': { zh: '2026-05', en: '2026-05' },
  'settings.changelog200Item1': {
    zh: '新增下厨记录，留下每一餐的照片和心得。',
    en: 'Keep photos and notes of the meals you cook.',
    hant: '新增下廚記錄，留下每一餐的照片和心得。',
  },
  'settings.changelog200Item2': {
    zh: '支持批量识别链接，一次导入多道菜谱。',
    en: 'Import several recipes at once from links.',
    hant: '支援批次辨識連結，一次匯入多道食譜。',
  },
  'settings.changelog200Item3': {
    zh: '新增食谱卡片，做好的菜更方便分享。',
    en: 'Turn recipes into cards to share.',
  },
  'settings.changelog200Item4': {
    zh: '新增 AI 排餐，帮你安排一周吃什么。',
    en: 'Let AI plan what to eat this week.',
    hant: '新增 AI 排餐，幫你安排一週吃什麼。',
  },

  'settings.changelogDate130': { zh: '2026-05', en: '2026-05' },
  'settings.changelog130Item1': {
    zh: '编辑食谱时可以为食材选择分类。',
    en: 'Choose a category for each ingredient while editing a recipe.',
    hant: '編輯食譜時可以為食材選擇分類。',
  },
  'settings.changelog130Item3': {
    zh: '菜谱识别更稳定，耗时较长也能等到结果。',
    en: 'Recipe recognition is more reliable, even when it takes a while.',
    hant: '食譜辨識更穩定，耗時較長也能等到結果。',
  },
  'settings.changelog130Item4': {
    zh: '适配全面屏，内容不再被遮挡。',
    en: 'Screens fit phones with notches and rounded corners.',
    hant: '適配全螢幕手機，內容不再被遮住。',
  },
  'settings.changelog130Item5': {
    zh: '购物清单可以标记家里已有的食材。',
    en: 'Mark what you already have at home in the shopping list.',
    hant: '購物清單可以標記家裡已有的食材。',
  },

  'settings.changelogDate123': { zh: '2026-04', en: '2026-04' },
  'settings.changelog123Item1': {
    zh: '修复更新后食谱图片丢失的问题。',
    en: 'Fixed recipe images that went missing after an update.',
    hant: '修正更新後食譜圖片遺失的問題。',
  },

  'settings.changelogDate122': { zh: '2026-04', en: '2026-04' },
  'settings.changelog122Item1': {
    zh: '离开未保存的计划前会先提醒。',
    en: 'A warning before you leave an unsaved plan.',
    hant: '離開未儲存的計劃前會先提醒。',
  },
  'settings.changelog122Item2': {
    zh: '导入失败后可以重试。',
    en: 'Retry an import that failed.',
    hant: '匯入失敗後可以重試。',
  },
  'settings.changelog122Item3': {
    zh: '优化购物清单和分类选择。',
    en: 'A better shopping list and category picker.',
    hant: '優化購物清單和分類選擇。',
  },
  'settings.changelog122Item4': {
    zh: '支持识别视频里的菜谱。',
    en: 'Recognize recipes from videos.',
    hant: '支援辨識影片裡的食譜。',
  },

  'settings.changelogDate121': { zh: '2026-04', en: '2026-04' },
  'settings.changelog121Item1': { zh: '修复已知问题。', en: 'Bug fixes.', hant: '修正已知問題。' },

  'settings.changelogDate120': { zh: '2026-04', en: '2026-04' },
  'settings.changelog120Item1': {
    zh: '优化导航和列表视图。',
    en: 'Clearer navigation and list views.',
    hant: '優化導覽和清單檢視。',
  },
  'settings.changelog120Item2': {
    zh: '新增导入进度胶囊，随时查看识别进度。',
    en: 'A floating capsule shows how your imports are doing.',
    hant: '新增匯入進度膠囊，隨時查看辨識進度。',
  },
  'settings.changelog120Item3': {
    zh: '离开未保存的食谱前会先提醒，并新增版本信息。',
    en: 'A warning before you leave an unsaved recipe, and version details in Settings.',
    hant: '離開未儲存的食譜前會先提醒，並新增版本資訊。',
  },
  'settings.changelog120Item4': {
    zh: '菜谱分类可以调整顺序。',
    en: 'Put recipe categories in your own order.',
    hant: '食譜分類可以調整順序。',
  },
  'settings.changelog120Item5': { zh: '界面焕然一新。', en: 'A fresh new look.', hant: '介面煥然一新。' },

  'settings.changelogDate110': { zh: '2026-04', en: '2026-04' },
  'settings.changelog110Item1': {
    zh: '首个版本发布，收好食谱，排好一周。',
    en: 'The first release: keep your recipes and plan your week.',
    hant: '首個版本推出，收好食譜，排好一週。',
  },
  'settings.changelog110Item2': {
    zh: '可以设置餐次和菜谱分类。',
    en: 'Set up your own meals and recipe categories.',
    hant: '可以設定餐次和食譜分類。',
  },
} satisfies Texts
