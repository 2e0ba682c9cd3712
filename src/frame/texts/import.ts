import type { Texts } from './text'

export const importTexts = {
  'importSheet.title': { zh: 'AI 识别', en: 'AI Import' },
  'importSheet.processing': { zh: '识别中…', en: 'Processing...' },
  'importSheet.douyinKeepForeground': {
    zh: '正在获取抖音视频，请保持 App 在前台',
    en: 'Capturing the Douyin video. Keep the app in the foreground.',
  },
  'importSheet.douyinCanLeave': {
    zh: '视频已获取，可以离开此页面，识别会继续',
    en: 'Video captured. You can leave this page while recognition continues.',
  },
  'importSheet.douyinPageResolved': {
    zh: '抖音页面解析完成，可以离开此页面，识别会继续',
    en: 'Douyin page resolved. You can leave while recognition continues.',
  },
  'importSheet.failed': { zh: '识别失败', en: 'Failed' },
  'importSheet.fillIn': { zh: '填入', en: 'Fill In' },
  'importSheet.saveAll': { zh: '一键保存', en: 'Save All' },
  'importSheet.savedCount': { zh: '已保存 {0} 个菜谱', en: 'Saved {0} recipes' },
  'importSheet.swapImages': { zh: '交换图片', en: 'Swap images', hant: '交換圖片' },
  'importSheet.swapPickFirst': {
    zh: '先选择一张放错位置的图片',
    en: 'Choose the image that is in the wrong place',
    hant: '先選擇一張放錯位置的圖片',
  },
  'importSheet.swapPickSecond': {
    zh: '已选「{0}」，再选另一张',
    en: '"{0}" selected · choose another',
    hant: '已選「{0}」，再選另一張',
  },
  'importSheet.swapSelectImage': {
    zh: '选择「{0}」的图片',
    en: 'Select the image for "{0}"',
    hant: '選擇「{0}」的圖片',
  },
  'importSheet.swapSelect': { zh: '选择', en: 'Select' },
  'importSheet.swapSelected': { zh: '已选', en: 'Selected', hant: '已選' },
  'importSheet.swapTarget': { zh: '交换', en: 'Swap', hant: '交換' },
  'importSheet.swapDone': { zh: '两张图片已交换', en: 'Images swapped', hant: '兩張圖片已交換' },
  'importSheet.overwriteTitle': { zh: '覆盖现有内容？', en: 'Overwrite existing content?' },
  'importSheet.overwriteMessage': {
    zh: '填充将替换当前已填写的菜谱信息',
    en: 'This will replace your current recipe content',
  },

  'importCapsule.processing': { zh: '{0} 个菜谱识别中', en: '{0} recipe(s) importing' },
  'importCapsule.completed': { zh: '已为你识别好了', en: 'Ready for you' },
} satisfies Texts
