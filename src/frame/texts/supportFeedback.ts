import type { Texts } from './text'

export const supportFeedbackTexts = {
  'supportFeedback.title': { zh: '', en: '' },
  'supportFeedback.placeholder': { zh: '', en: '' },
  'supportFeedback.uploadImage': { zh: '', en: '' },
  'supportFeedback.submit': { zh: '', en: '' },
  'supportFeedback.contactDeveloper': { zh: '', en: '' },
  'supportFeedback.contactDeveloperDesc': { zh: '', en: '' },
  'supportFeedback.myFeedback': { zh: '', en: '' },
  'supportFeedback.emptyList': { zh: '', en: '' },
  'supportFeedback.developerReply': { zh: '', en: '' },
  'supportFeedback.solution': { zh: '', en: '' },
  'supportFeedback.pending': { zh: '', en: '' },
  'supportFeedback.emptyMessage': { zh: '请先输入反馈内容。', en: 'Please enter your feedback first.' },
  'supportFeedback.submitFailed': {
    zh: '反馈提交失败，请稍后再试。',
    en: 'Failed to submit feedback. Please try again later.',
  },
} satisfies Texts
