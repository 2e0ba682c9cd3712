import type { Texts } from './text'

export const releaseTexts = {
  'release218.title': { zh: '{0} 更新内容', en: 'What’s new in {0}' },
  'release218.themes': {
    zh: '新增“手绘食记”“奶糖食光”主题。',
    en: 'Added Sketchbook Kitchen and Milky Moments themes.',
  },
  'release218.recipeBook': {
    zh: '新增个人食谱书：把你的食谱整理成一本可翻阅的书，长按首页右上角头像即可进入。',
    en: 'New personal recipe book: Browse your recipes as a book. Long-press the avatar at the top right of the home screen to open it.',
  },
  'release218.searchAndSort': {
    zh: '支持用逗号或空格分隔多个食材搜索，新增做过次数等排序，保留点过次数排序。',
    en: 'Search with multiple ingredients separated by commas or spaces and use new sorting options such as times cooked, while keeping times planned.',
  },
  'release218.cookingRecords': {
    zh: '食谱详情可直接写下厨记录、查看历史照片与心得，支持修改记录日期和时间。',
    en: 'Log cooking directly from recipe details, revisit past photos and notes, and edit the date and time of a record.',
  },
  'release218.experience': {
    zh: '邀请点餐可查看完整食谱，优化链接识别任务恢复与云备份状态提示。',
    en: 'Meal invitations now include full recipes, with improved recovery of link-recognition tasks and clearer cloud backup status.',
  },
  'release218.startUsing': { zh: '开始使用', en: 'Get started' },
  'release219.booklets': {
    zh: '精选小册新增时令菜、节日聚餐、甜品烘焙、饮品、蘸料和早点分类，可按标签筛选。',
    en: 'Browse six new booklet categories: seasonal dishes, festive meals, baking, drinks, dipping sauces and breakfast. Filter recipes by tag.',
  },
  'release219.pantry': {
    zh: '新增「家里已有」导航栏，新增食材管理，也可利用已有食材匹配食谱。原设置页可通过点击头像进入。',
    en: 'Use the new Pantry tab to manage ingredients and find recipes that use what you have. Tap your avatar to open Settings.',
  },
  'release219.nutrition': {
    zh: '新增食谱热量信息显示，可在体验设置中开启。',
    en: 'You can now turn on recipe calorie information in Experience Settings.',
  },
} satisfies Texts
