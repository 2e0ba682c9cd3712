import type { Texts } from './text'

/** The screens that make pictures of recipes, plans and cooked dishes. */
export const shareCardTexts = {
  'shareCard.failed': {
    zh: '暂时无法分享这张卡片。',
    en: 'Unable to share this card.',
    hant: '暫時無法分享這張卡片。',
  },
  'shareCard.captureMissing': {
    zh: '当前版本还不能分享图片，请重新构建并安装应用。',
    en: 'This build can’t share pictures yet. Please rebuild and reinstall the app.',
    hant: '目前的版本還不能分享圖片，請重新建置並安裝應用程式。',
  },
  'shareCard.downloaded': {
    zh: '图片已下载',
    en: 'Picture downloaded',
    hant: '圖片已下載',
  },
} satisfies Texts
