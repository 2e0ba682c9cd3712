import type { Texts } from './text'

export const supportFeedbackTexts = {
  'supportFeedback.title': { zh: '帮助与反馈', en: 'Help & Feedback', hant: '說明與意見回饋' },
  'supportFeedback.placeholder': {
    zh: '遇到了什么问题，或者有什么建议？',
    en: 'What went wrong, or what could be better?',
    hant: '遇到了什麼問題，或者有什麼建議？',
  },
  'supportFeedback.uploadImage': { zh: '添加图片', en: 'Add images', hant: '新增圖片' },
  'supportFeedback.submit': { zh: '提交反馈', en: 'Send feedback', hant: '送出意見' },
  'supportFeedback.contactDeveloper': { zh: '联系开发者', en: 'Contact the developer' },
  'supportFeedback.contactDeveloperDesc': { zh: '查看其他联系方式', en: 'See other ways to get in touch' },
  'supportFeedback.myFeedback': { zh: '我的反馈', en: 'My feedback', hant: '我的意見回饋' },
  'supportFeedback.emptyList': { zh: '暂无反馈记录', en: 'No feedback yet', hant: '暫無意見回饋' },
  'supportFeedback.developerReply': { zh: '开发者回复', en: 'Reply from the developer', hant: '開發者回覆' },
  'supportFeedback.solution': { zh: '解决方法', en: 'Solution', hant: '解決方法' },
  'supportFeedback.pending': { zh: '等待回复', en: 'Waiting for a reply', hant: '等待回覆' },
  'supportFeedback.emptyMessage': {
    zh: '请先输入反馈内容。',
    en: 'Please enter your feedback first.',
    hant: '請先輸入意見內容。',
  },
  'supportFeedback.submitFailed': {
    zh: '反馈提交失败，请稍后再试。',
    en: 'Failed to submit feedback. Please try again later.',
    hant: '意見送出失敗，請稍後再試。',
  },
  'supportFeedback.imagesFailed': {
    zh: '反馈已提交，但图片没有送达。',
    en: 'Your feedback was sent, but the images did not arrive.',
    hant: '意見已送出，但圖片沒有送達。',
  },
  'supportFeedback.sendImagesAgain': { zh: '重新发送', en: 'Send again', hant: '重新傳送' },
  'supportFeedback.unsentTitle': {
    zh: '放弃这条反馈？',
    en: 'Discard this feedback?',
    hant: '放棄這則意見？',
  },
  'supportFeedback.unsentMessage': {
    zh: '内容还没有提交，返回后将丢失。',
    en: 'It has not been sent and will be lost if you go back.',
    hant: '內容還沒有送出，返回後將會遺失。',
  },
} satisfies Texts
