/*
 * Lists the progress messages of an import, from opening a link or sending photos to writing the
 * recipe, with the waits and retries in between. One table serves two purposes: index.ts spreads
 * it into the texts that Translate looks up by key, and its Simplified wordings form the
 * ImportStep type, the values a step may have. The wordings therefore act as identifiers as well
 * as text. None of them has a placeholder, so a step is the same string each time and can be
 * matched as a whole.
 */
import type { Texts } from './text'

/**
 * What an import is doing. It is stored as the Simplified text and found again by it, so changing one leaves stored
 * steps in Chinese for everybody.
 */
export const importStepTexts = {
  'importSteps.capturingDouyin': {
    zh: '正在获取抖音视频，请保持 App 在前台…',
    en: 'Getting the Douyin video. Keep the app open…',
    hant: '正在取得抖音影片，請讓 App 保持在前景…',
  },
  'importSteps.douyinCaptured': {
    zh: '视频已获取，可以离开此页面，识别会继续…',
    en: 'Got the video. You can leave this page while it is read…',
    hant: '影片已取得，可以離開此頁面，辨識會繼續…',
  },
  'importSteps.douyinResolved': {
    zh: '抖音页面解析完成，可以离开此页面，识别会继续…',
    en: 'Got the Douyin page. You can leave this page while it is read…',
    hant: '抖音頁面解析完成，可以離開此頁面，辨識會繼續…',
  },
  'importSteps.fetchingPage': { zh: '正在抓取页面…', en: 'Opening the page…', hant: '正在開啟網頁…' },
  'importSteps.fetchingFullPage': {
    zh: '正在获取完整页面…',
    en: 'Opening the whole page…',
    hant: '正在取得完整頁面…',
  },
  'importSteps.readingPage': { zh: '正在解析页面…', en: 'Reading the page…', hant: '正在解析頁面…' },
  'importSteps.readingVideoPage': { zh: '正在解析…', en: 'Reading…', hant: '正在解析…' },
  'importSteps.readingNoteLink': {
    zh: '正在解析小红书短链…',
    en: 'Following the Xiaohongshu link…',
    hant: '正在解析小紅書短連結…',
  },
  'importSteps.readingNotePictures': {
    zh: '正在解析小红书图片…',
    en: 'Reading the pictures of the Xiaohongshu note…',
    hant: '正在解析小紅書圖片…',
  },
  'importSteps.fetchingBilibili': {
    zh: '正在获取 Bilibili 字幕与视频地址…',
    en: 'Getting the subtitles from Bilibili…',
    hant: '正在取得 Bilibili 字幕與影片網址…',
  },
  'importSteps.fetchingSubtitles': {
    zh: '正在获取视频字幕…',
    en: 'Getting the subtitles of the video…',
    hant: '正在取得影片字幕…',
  },
  'importSteps.readingXiachufang': {
    zh: '正在读取下厨房结构化菜谱…',
    en: 'Reading the recipe from Xiachufang…',
    hant: '正在讀取下廚房食譜…',
  },
  'importSteps.readingIncompletePage': {
    zh: '页面结构不完整，正在使用兼容识别…',
    en: 'The page is incomplete. Reading it another way…',
    hant: '頁面結構不完整，正在改用相容方式辨識…',
  },
  'importSteps.sendingPhotos': {
    zh: '正在准备并上传图片…',
    en: 'Sending the photos…',
    hant: '正在準備並上傳圖片…',
  },
  'importSteps.readingPhotos': { zh: '正在识别图片…', en: 'Reading the photos…', hant: '正在辨識圖片…' },
  'importSteps.readingPicturesAndText': {
    zh: '正在分析图片与文字…',
    en: 'Reading pictures and text…',
    hant: '正在分析圖片與文字…',
  },
  'importSteps.taskReused': {
    zh: '这个链接正在识别中，已继续等待原任务…',
    en: 'This link is being read already. Waiting for it…',
    hant: '這個連結正在辨識中，已繼續等待原任務…',
  },
  'importSteps.taskQueued': {
    zh: '任务已提交，正在准备识别…',
    en: 'Waiting for its turn…',
    hant: '任務已送出，正在準備辨識…',
  },
  'importSteps.readingVideo': {
    zh: '正在提取视频内容…',
    en: 'Reading the video…',
    hant: '正在擷取影片內容…',
  },
  'importSteps.writingRecipe': {
    zh: 'AI 正在提取菜谱…',
    en: 'AI is writing down the recipe…',
    hant: 'AI 正在擷取食譜…',
  },
  'importSteps.done': { zh: '完成', en: 'Done', hant: '完成' },
  'importSteps.longWait': {
    zh: '识别耗时较久，不用停在这里等待，识别完成后会自动更新…',
    en: 'This takes a while. No need to wait here: it goes on by itself…',
    hant: '辨識較花時間，不用停在這裡等，完成後會自動更新…',
  },
  'importSteps.longerWait': {
    zh: '内容较复杂，不用停在这里等待，识别完成后会自动更新…',
    en: 'There is a lot to read. No need to wait here: it goes on by itself…',
    hant: '內容較複雜，不用停在這裡等，完成後會自動更新…',
  },
  'importSteps.backInApp': {
    zh: '应用回到前台后继续识别…',
    en: 'Goes on when you are back in the app…',
    hant: '回到 App 後繼續辨識…',
  },
  'importSteps.retryingNetwork': {
    zh: '网络波动，正在自动重试…',
    en: 'The connection broke. Trying again…',
    hant: '網路不穩，正在自動重試…',
  },
  'importSteps.retryingResult': {
    zh: '识别结果校验中，正在重试…',
    en: 'Checking the result. Trying again…',
    hant: '正在檢查辨識結果並重試…',
  },
  'importSteps.resuming': {
    zh: '正在恢复识别任务…',
    en: 'Going on where it stopped…',
    hant: '正在恢復辨識任務…',
  },
} as const satisfies Texts

/**
 * The union of the exact zh strings above, which follows the table by itself when an entry is
 * added or reworded. It depends on "as const": without that, zh would widen to string and any text
 * would pass as a step. Two entries with the same zh would merge into one member, and a stored
 * step could no longer be traced to a single key, so each wording has to stay distinct. The
 * closing "…" counts too: importSheet.douyinCanLeave in import.ts has the same words as
 * importSteps.douyinCaptured but lacks it, so it is not an ImportStep.
 */
export type ImportStep = (typeof importStepTexts)[keyof typeof importStepTexts]['zh']
