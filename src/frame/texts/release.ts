/*
 * Tells users what is new in the app, as a title, a button and short announcements of features.
 * The key prefix groups the announcements by release, and the entries of the two groups stand side
 * by side in one object. Most of the texts are fixed sentences; the title alone takes a value.
 * Many of them name screens, gestures and settings found elsewhere in the app, so they depend on
 * wording and behaviour outside this object.
 */
import type { Texts } from './text'

/**
 * Only the `release218` group has a title and a button text; the `release219` group holds
 * announcements alone. The title takes the release's name as `{0}`, so its wording isn't tied to
 * the release in its key. Theme names are copied, not looked up: "Sketchbook Kitchen" and "Milky
 * Moments" also stand in `settingsTexts`, and renaming a theme there leaves these sentences
 * unchanged. The same goes for "Experience Settings" in the nutrition text. The English booklet
 * text counts "six" categories while the Chinese ones only list them, so adding one to the list
 * means changing the English number as well.
 */
export const releaseTexts = {
  'release218.title': { zh: '{0} 更新内容', en: 'What’s new in {0}', hant: '{0} 更新內容' },
  'release218.themes': {
    zh: '新增“手绘食记”“奶糖食光”主题。',
    en: 'Added Sketchbook Kitchen and Milky Moments themes.',
    hant: '新增「手繪食記」「奶糖食光」主題。',
  },
  'release218.recipeBook': {
    zh: '新增个人食谱书：把你的食谱整理成一本可翻阅的书，长按首页右上角头像即可进入。',
    en: 'New personal recipe book: Browse your recipes as a book. Long-press the avatar at the top right of the home screen to open it.',
    hant: '新增個人食譜書：把你的食譜整理成一本可翻閱的書，長按首頁右上角頭像即可進入。',
  },
  'release218.searchAndSort': {
    zh: '支持用逗号或空格分隔多个食材搜索，新增做过次数等排序，保留点过次数排序。',
    en: 'Search with multiple ingredients separated by commas or spaces and use new sorting options such as times cooked, while keeping times planned.',
    hant: '支援用逗號或空格分隔多個食材搜尋，新增做過次數等排序，保留點過次數排序。',
  },
  'release218.cookingRecords': {
    zh: '食谱详情可直接写下厨记录、查看历史照片与心得，支持修改记录日期和时间。',
    en: 'Log cooking directly from recipe details, revisit past photos and notes, and edit the date and time of a record.',
    hant: '食譜詳情可直接寫下廚記錄、查看歷史照片與心得，支援修改記錄日期和時間。',
  },
  'release218.experience': {
    zh: '邀请点餐可查看完整食谱，优化链接识别任务恢复与云备份状态提示。',
    en: 'Meal invitations now include full recipes, with improved recovery of link-recognition tasks and clearer cloud backup status.',
    hant: '邀請點餐可查看完整食譜，優化連結辨識任務恢復與雲端備份狀態提示。',
  },
  'release218.startUsing': { zh: '开始使用', en: 'Get started', hant: '開始使用' },

  'release219.booklets': {
    zh: '精选小册新增时令菜、节日聚餐、甜品烘焙、饮品、蘸料和早点分类，可按标签筛选。',
    en: 'Browse six new booklet categories: seasonal dishes, festive meals, baking, drinks, dipping sauces and breakfast. Filter recipes by tag.',
    hant: '精選小冊新增時令菜、節日聚餐、甜點烘焙、飲品、沾醬和早餐分類，可依標籤篩選。',
  },
  'release219.pantry': {
    zh: '新增「家里已有」导航栏，新增食材管理，也可利用已有食材匹配食谱。原设置页可通过点击头像进入。',
    en: 'Use the new “At home” tab to manage ingredients and find recipes that use what you have. Tap your avatar to open Settings.',
    hant: '新增「家裡已有」導覽分頁，可管理食材，也可用現有食材配對食譜。點選頭像即可進入原本的設定頁。',
  },
  'release219.nutrition': {
    zh: '新增食谱热量信息显示，可在体验设置中开启。',
    en: 'You can now turn on recipe calorie information in Experience Settings.',
    hant: '新增食譜熱量資訊顯示，可在體驗設定中開啟。',
  },
} satisfies Texts
