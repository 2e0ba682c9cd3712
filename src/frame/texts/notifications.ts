/*
 * Gives the system notifications their words: the name and description of each kind as the system
 * settings list them, and the titles and bodies for finished PDF exports, recognized recipes and
 * completed dish picks. A title and its body are separate keys, and the bodies take the counts or
 * names as arguments.
 */
import type { Texts } from './text'

/**
 * In English the verb sits inside the counted wording, so that it agrees with its noun.
 * notifications.pdfReadyByCategory takes recipes, categories and files in that order: 12, 3 and 3
 * give "12 recipes across 3 categories were exported to 3 PDF files." notifications.recipesReady
 * has a fixed plural and suits two or more; notifications.recipeReady names a single recipe
 * instead.
 */
export const notificationTexts = {
  // What the system settings call the app's kinds of notification
  'notifications.recipeImports': { zh: '菜谱识别', en: 'Recipe recognition', hant: '食譜辨識' },
  'notifications.recipeImportsDesc': {
    zh: '菜谱识别完成时通知你',
    en: 'Notify when recipe recognition finishes',
    hant: '食譜辨識完成時通知你',
  },
  'notifications.dishInvites': { zh: '点菜结果', en: 'Dish picks', hant: '點菜結果' },
  'notifications.dishInvitesDesc': {
    zh: '所有人提交点菜后通知你',
    en: 'Notify when everyone has submitted dish picks',
    hant: '所有人提交點菜後通知你',
  },
  'notifications.pdfExports': { zh: 'PDF 食谱册导出', en: 'PDF cookbook exports', hant: 'PDF 食譜冊匯出' },
  'notifications.pdfExportsDesc': {
    zh: 'PDF 食谱册生成完成时通知你',
    en: 'Notify when a PDF cookbook is ready',
    hant: 'PDF 食譜冊製作完成時通知你',
  },

  'notifications.pdfReady': {
    zh: 'PDF 食谱册已生成',
    en: 'PDF cookbook is ready',
    hant: 'PDF 食譜冊已生成',
  },
  'notifications.pdfReadyBody': {
    zh: '{0} 道食谱已整理为 {1} 册 PDF，点击保存或分享。',
    en: '{0} {0|recipe was|recipes were} exported to {1} PDF {1|volume|volumes}. Tap to save or share.',
    hant: '{0} 道食譜已整理為 {1} 冊 PDF，點擊保存或分享。',
  },
  'notifications.pdfReadyByCategory': {
    zh: '{0} 道食谱已按 {1} 个类别生成 {2} 个 PDF，点击保存或分享。',
    en: '{0} {0|recipe|recipes} across {1} {1|category was|categories were} exported to {2} PDF {2|file|files}. Tap to save or share.',
    hant: '{0} 道食譜已按 {1} 個分類生成 {2} 個 PDF，點擊保存或分享。',
  },

  'notifications.recipeImported': {
    zh: '菜谱识别完成',
    en: 'Recipe recognition complete',
    hant: '食譜辨識完成',
  },
  'notifications.recipeReady': {
    zh: '「{0}」已识别完成，打开查看结果。',
    en: '"{0}" is ready. Open the app to review it.',
    hant: '「{0}」已辨識完成，打開查看結果。',
  },
  'notifications.recipesReady': {
    zh: '已识别 {0} 道菜谱，打开查看结果。',
    en: '{0} recipes are ready. Open the app to review them.',
    hant: '已辨識 {0} 道食譜，打開查看結果。',
  },

  'notifications.allAnswered': {
    zh: '大家都点好菜了',
    en: 'Everyone has chosen their dishes',
    hant: '大家都點好菜了',
  },
  'notifications.allAnsweredBody': {
    zh: '“{0}”已收齐，打开看看票数，定下菜单。',
    en: 'All responses to "{0}" are in. Open the app to settle the menu.',
    hant: '「{0}」已收齊，打開看看票數，定下菜單。',
  },
} satisfies Texts
