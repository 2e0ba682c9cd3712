/*
 * Supplies the wording for recognizing recipes: progress and failure, retrying after a wait,
 * filling in or saving the results, swapping two pictures that are in each other's place, and a
 * short status for imports that are running or finished. The entries reach the screen through the
 * translators in index.ts, which first choose between counted wordings and then put the arguments
 * into the numbered places. The longer reasons for a failure and the stored progress steps are
 * kept in tables of their own.
 */
import type { Texts } from './text'

/**
 * English entries with a count carry both wordings, and only the number 1 picks the first.
 * importSheet.photos gives "1 photo" for 1, "3 photos" for 3 and "0 photos" for 0. Each counted
 * wording names its own argument, so importSheet.counts with 1 and 5 reads "1 ingredient · 5
 * steps". The argument order must therefore be the same in all languages. A count that is left out
 * selects the plural and leaves its {0} standing in the text.
 */
export const importTexts = {
  'importSheet.title': { zh: 'AI 识别', en: 'AI Import', hant: 'AI 辨識' },
  'importSheet.processing': { zh: '识别中…', en: 'Processing...', hant: '辨識中…' },
  'importSheet.douyinKeepForeground': {
    zh: '正在获取抖音视频，请保持 App 在前台',
    en: 'Capturing the Douyin video. Keep the app in the foreground.',
    hant: '正在取得抖音影片，請讓 App 保持在前景',
  },
  'importSheet.douyinCanLeave': {
    zh: '视频已获取，可以离开此页面，识别会继续',
    en: 'Video captured. You can leave this page while recognition continues.',
    hant: '影片已取得，可以離開此頁面，辨識會繼續',
  },
  'importSheet.douyinPageResolved': {
    zh: '抖音页面解析完成，可以离开此页面，识别会继续',
    en: 'Douyin page resolved. You can leave while recognition continues.',
    hant: '抖音頁面解析完成，可以離開此頁面，辨識會繼續',
  },
  'importSheet.failed': { zh: '识别失败', en: 'Failed', hant: '辨識失敗' },
  // What was handed over when it was neither a link nor a text.
  'importSheet.photos': { zh: '{0} 张图片', en: '{0} {0|photo|photos}', hant: '{0} 張圖片' },
  'importSheet.retry': { zh: '重新识别', en: 'Try Again', hant: '重新辨識' },
  'importSheet.retryWaiting': { zh: '重新识别（{0}秒）', en: 'Try Again ({0} s)', hant: '重新辨識（{0}秒）' },
  'importSheet.retryReady': { zh: '现在可以重新识别', en: 'You can try again now', hant: '現在可以重新辨識' },
  'importSheet.retryIn': {
    zh: '{0} 秒后可以再次识别',
    en: 'You can try again in {0} {0|second|seconds}',
    hant: '{0} 秒後可以再次辨識',
  },
  'importSheet.counts': {
    zh: '{0} 食材 · {1} 做法',
    // The numbers stay with their words where the line breaks.
    en: '{0}\u00A0{0|ingredient|ingredients} · {1}\u00A0{1|step|steps}',
    hant: '{0} 食材 · {1} 做法',
  },
  'importSheet.fillIn': { zh: '填入', en: 'Fill In' },
  'importSheet.saveAll': { zh: '一键保存', en: 'Save All', hant: '一鍵儲存' },
  'importSheet.savedCount': {
    zh: '已保存 {0} 个菜谱',
    en: 'Saved {0} {0|recipe|recipes}',
    hant: '已儲存 {0} 道食譜',
  },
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
  'importSheet.overwriteTitle': {
    zh: '覆盖现有内容？',
    en: 'Overwrite existing content?',
    hant: '覆蓋現有內容？',
  },
  'importSheet.overwriteMessage': {
    zh: '填充将替换当前已填写的菜谱信息',
    en: 'This will replace your current recipe content',
    hant: '填入後會取代目前已填寫的食譜內容',
  },

  'importCapsule.processing': {
    zh: '{0} 个菜谱识别中',
    en: '{0} {0|recipe|recipes} importing',
    hant: '{0} 道食譜辨識中',
  },
  'importCapsule.completed': { zh: '已为你识别好了', en: 'Ready for you', hant: '已幫你辨識好了' },
} satisfies Texts
