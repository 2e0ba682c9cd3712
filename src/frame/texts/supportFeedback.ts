import type { Texts } from './text'

export const supportFeedbackTexts = {
  'supportFeedback.title': { zh: '帮助与反馈', en: 'Help & Feedback' },
  'supportFeedback.placeholder': {
    zh: '遇到了什么问题，或者有什么建议？',
    en: 'What went wrong, or what could be better?',
  },
  'supportFeedback.uploadImage': { zh: '添加图片', en: 'Add images' },
  'supportFeedback.submit': { zh: '提交反馈', en: 'Send feedback' },
  'supportFeedback.contactDeveloper': { zh: '联系开发者', en: 'Contact the developer' },
  'supportFeedback.contactDeveloperDesc': { zh: '查看其他联系方式', en: 'See other ways to get in touch' },
  'supportFeedback.myFeedback': { zh: '我的反馈', en: 'My feedback' },
  'supportFeedback.emptyList': { zh: '暂无反馈记录', en: 'No feedback yet' },
  'supportFeedback.developerReply': { zh: '开发者回复', en: 'Reply from the developer' },
  'supportFeedback.solution': { zh: '解决方法', en: 'Solution' },
  'supportFeedback.pending': { zh: '等待回复', en: 'Waiting for a reply' },
  'supportFeedback.emptyMessage': { zh: '请先输入反馈内容。', en: 'Please enter your feedback first.' },
  'supportFeedback.submitFailed': {
    zh: '反馈提交失败，请稍后再试。',
    en: 'Failed to submit feedback. Please try again later.',
  },
} satisfies Texts
