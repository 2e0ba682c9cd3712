import type { Texts } from './text'

/** The words around the book, and those that its pages have in common with them. */
export const RECIPE_BOOK_COPY = {
  'recipeBook.title': { zh: '我的食谱本', en: 'My recipe book', hant: '我的食譜本' },
  'recipeBook.back': { zh: '返回我的食谱', en: 'Back to my recipes', hant: '返回我的食譜' },
  'recipeBook.ingredients': { zh: '食材', en: 'Ingredients' },
  'recipeBook.steps': { zh: '做法', en: 'Directions' },
  'recipeBook.continued': { zh: '续', en: 'continued', hant: '續' },
  'recipeBook.empty': { zh: '还没有食谱', en: 'No recipes yet', hant: '還沒有食譜' },
  'recipeBook.emptyBody': {
    zh: '收藏的食谱会在这里成为一本书。',
    en: 'Your saved recipes will become a book here.',
    hant: '收藏的食譜會在這裡成為一本書。',
  },
  'recipeBook.loading': { zh: '正在整理书页…', en: 'Preparing the pages…', hant: '正在整理書頁…' },
  'recipeBook.error': { zh: '书页未能打开', en: 'Could not open the book', hant: '書頁未能開啟' },
  'recipeBook.retry': { zh: '重新打开', en: 'Open again', hant: '重新開啟' },
  'recipeBook.imageUnavailable': { zh: '图片暂不可用', en: 'Image unavailable', hant: '圖片暫不可用' },
  'recipeBook.previous': { zh: '上一页', en: 'Previous page', hant: '上一頁' },
  'recipeBook.next': { zh: '下一页', en: 'Next page', hant: '下一頁' },
  'recipeBook.end': { zh: '完', en: 'The End' },
} satisfies Texts

/** The words of the pages. Counts stand before their words. */
export const RECIPE_BOOK_PAGE_COPY = {
  'recipeBook.coverLine1': { zh: '我的', en: 'My' },
  'recipeBook.coverLine2': { zh: '食谱本', en: 'recipe book', hant: '食譜本' },
  'recipeBook.collected': { zh: '收录食谱', en: '{0|Recipe|Recipes}', hant: '收錄食譜' },
  'recipeBook.categoryUnit': { zh: '个', en: '', hant: '個' },
  'recipeBook.recipeUnit': { zh: '道', en: '' },
  'recipeBook.pickedUnit': { zh: '次', en: '' },
  'recipeBook.cookedUnit': { zh: '条', en: '', hant: '條' },
  'recipeBook.contents': { zh: '目录', en: 'Contents', hant: '目錄' },
  'recipeBook.cover': { zh: '封面', en: 'Cover' },
  'recipeBook.overview': { zh: '本书总览', en: 'In this book', hant: '本書總覽' },
  'recipeBook.overviewTitle': { zh: '本书总览', en: 'In this book', hant: '本書總覽' },
  'recipeBook.picked': { zh: '点过', en: 'Picked', hant: '點過' },
  'recipeBook.cooked': { zh: '做过', en: 'Cooked', hant: '做過' },
  'recipeBook.times': { zh: '次', en: '{0|time|times}' },
  'recipeBook.pickedTotal': {
    zh: '点过 · 餐单安排',
    en: '{0|meal-plan entry|meal-plan entries} · Picked',
    hant: '點過 · 餐單安排',
  },
  'recipeBook.cookedTotal': {
    zh: '做过 · 烹饪记录',
    en: '{0|cooking record|cooking records} · Cooked',
    hant: '做過 · 烹飪記錄',
  },
  'recipeBook.scopeNote': {
    zh: '仅统计本书收录食谱。\n点过：现存餐单安排次数。\n做过：关联食谱的全部烹饪记录。',
    en: 'Only recipes in this book are counted. Picked: entries in existing meal plans. Cooked: all cooking records linked to these recipes.',
    hant: '僅統計本書收錄食譜。點過：現存餐單安排次數。做過：關聯食譜的全部烹飪記錄。',
  },
  'recipeBook.uncategorized': { zh: '未分类', en: 'Uncategorized', hant: '未分類' },
  'recipeBook.recipes': { zh: '道食谱', en: '{0|recipe|recipes}', hant: '道食譜' },
  'recipeBook.chapters': { zh: '食谱分类', en: '{0|category|categories}', hant: '食譜分類' },
  'recipeBook.open': { zh: '翻开', en: 'Tap to open', hant: '輕觸翻開' },
  'recipeBook.step': { zh: '步骤', en: 'Step', hant: '步驟' },
} satisfies Texts
