import { type Html, html } from '../html'
import type { PageTexts } from './pageTexts'

/** @param reachedAt where people reach whoever runs this server, beside the app itself: an e-mail or web address */
export const contact = (reachedAt: string): PageTexts => ({
  zh: {
    title: '联系方式',
    introduction: '欢迎告诉我们哪里不好用，或者少了什么。',
    sections: [
      {
        heading: '在 App 里',
        points: ['打开“帮助与反馈”写下问题，可以附上 3 张图片。不用登录，回复会出现在同一页。'],
      },
      {
        heading: '其他方式',
        points: [reachedAt ? linkTo(reachedAt) : '运营这台服务器的人没有留下其他联系方式。'],
      },
    ],
  },
  'zh-Hant': {
    title: '聯絡方式',
    introduction: '歡迎告訴我們哪裡不好用，或者少了什麼。',
    sections: [
      {
        heading: '在 App 裡',
        points: ['開啟意見回饋寫下問題，可以附上 3 張圖片。不用登入，回覆會出現在同一頁。'],
      },
      {
        heading: '其他方式',
        points: [reachedAt ? linkTo(reachedAt) : '營運這台伺服器的人沒有留下其他聯絡方式。'],
      },
    ],
  },
  en: {
    title: 'Contact',
    introduction: 'Tell us what doesn’t work well, or what is missing.',
    sections: [
      {
        heading: 'In the app',
        points: [
          'Open Help & Feedback and write what it is about, with up to 3 pictures. You needn’t sign in, and the reply appears on the same screen.',
        ],
      },
      {
        heading: 'Other ways',
        points: [reachedAt ? linkTo(reachedAt) : 'Whoever runs this server has left no other address.'],
      },
    ],
  },
})

function linkTo(address: string): Html | string {
  if (/^https?:\/\//.test(address)) return html`<a href="${address}">${address}</a>`
  return address.includes('@') ? html`<a href="mailto:${address}">${address}</a>` : address
}
