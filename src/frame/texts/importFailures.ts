import type { Texts } from './text'

/** Why an import has failed, and what to do now. */
export const importFailureTexts = {
  'importFailures.unexpected': {
    zh: '没有识别成功，请重试',
    en: 'This did not work. Please try again.',
    hant: '沒有辨識成功，請重試',
  },
  'importFailures.connection': {
    zh: '网络连接中断，请检查网络后重试',
    en: 'The connection broke. Check it and try again.',
    hant: '網路連線中斷，請檢查網路後重試',
  },
  'importFailures.nothingEntered': {
    zh: '没有可以识别的内容',
    en: 'There was nothing to read.',
    hant: '沒有可以辨識的內容',
  },
  'importFailures.textTooLong': {
    zh: '文字超过 2000 字。请删去与菜谱无关的内容，或分几次导入',
    en: 'The text has more than 2000 characters. Leave out what is not the recipe, or import it in parts.',
    hant: '文字超過 2000 字。請刪去與食譜無關的內容，或分幾次匯入',
  },
  'importFailures.tooManyPhotos': {
    zh: '一次最多识别 9 张图片',
    en: 'Up to 9 photos can be read at a time.',
    hant: '一次最多辨識 9 張圖片',
  },
  'importFailures.photoTooLarge': {
    zh: '有图片太大，请换一张',
    en: 'One of the photos is too large. Choose another one.',
    hant: '有圖片太大，請換一張',
  },
  'importFailures.photoUnreadable': {
    zh: '有图片无法读取，请换一张',
    en: 'One of the photos could not be read. Choose another one.',
    hant: '有圖片無法讀取，請換一張',
  },
  'importFailures.photosNotSent': {
    zh: '图片没有全部传完，请重试',
    en: 'Not all photos have been sent. Please try again.',
    hant: '圖片沒有全部傳完，請重試',
  },
  'importFailures.linkInvalid': {
    zh: '这个链接无法打开。请检查链接，或直接粘贴菜谱文字',
    en: 'This link cannot be opened. Check it, or paste the text of the recipe.',
    hant: '這個連結無法開啟。請檢查連結，或直接貼上食譜文字',
  },
  'importFailures.pageGone': {
    zh: '这个页面不存在或已被删除',
    en: 'This page does not exist any more.',
    hant: '這個頁面不存在或已被刪除',
  },
  'importFailures.siteRefuses': {
    zh: '这个网站暂时不让读取。请稍后重试，或复制菜谱文字来导入',
    en: 'This site does not let its pages be read right now. Try again later, or copy the text and import that.',
    hant: '這個網站暫時不讓讀取。請稍後重試，或複製食譜文字來匯入',
  },
  'importFailures.pageWithoutRecipe': {
    zh: '在这个页面上没有读到菜谱。请复制菜谱文字来导入',
    en: 'No recipe was found on this page. Copy its text and import that.',
    hant: '在這個頁面上沒有讀到食譜。請複製食譜文字來匯入',
  },
  'importFailures.noRecipe': {
    zh: '没有识别出菜谱：食材和做法缺一不可。请换一段文字或几张图片试试',
    en: 'No recipe was recognized: it needs ingredients and steps. Try another text or photos.',
    hant: '沒有辨識出食譜：食材和做法缺一不可。請換一段文字或幾張圖片試試',
  },
  'importFailures.interrupted': {
    zh: '识别中断了，请重试',
    en: 'Reading was interrupted. Please try again.',
    hant: '辨識中斷了，請重試',
  },
} satisfies Texts
