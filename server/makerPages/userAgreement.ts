import type { PageTexts } from './pageTexts'

export const userAgreement: PageTexts = {
  zh: {
    title: '用户协议',
    introduction: '使用 Quorvel，即表示你同意下面几点。',
    sections: [
      {
        heading: '你的内容',
        points: [
          '你写下的食谱、记录和拍的照片归你所有。',
          '内容存在你的手机上。手机丢失、损坏或 App 被卸载后，可能无法找回。',
        ],
      },
      {
        heading: '请自己判断',
        points: [
          'AI 的建议、保质期、营养数值和食材搭配都是估算，可能有错。',
          '食物是否还能吃、是否含有让你过敏的成分，请以实物和包装为准。',
        ],
      },
      {
        heading: '账号与反馈',
        points: ['请用自己的邮箱登录。', '反馈里请不要发送违法或侵犯他人的内容。'],
      },
      {
        heading: '责任',
        points: [
          'App 按现状免费提供，不保证没有错误或中断。法律规定不能免除的责任不受影响。',
          '内容有变动时，这个页面会随之更新。',
        ],
      },
    ],
  },
  'zh-Hant': {
    title: '使用者條款',
    introduction: '使用 Quorvel，即表示你同意下面幾點。',
    sections: [
      {
        heading: '你的內容',
        points: [
          '你寫下的食譜、記錄和拍的照片歸你所有。',
          '內容存在你的手機上。手機遺失、損壞或 App 被解除安裝後，可能無法找回。',
        ],
      },
      {
        heading: '請自己判斷',
        points: [
          'AI 的建議、保存期限、營養數值和食材搭配都是估算，可能有錯。',
          '食物是否還能吃、是否含有讓你過敏的成分，請以實物和包裝為準。',
        ],
      },
      {
        heading: '帳號與意見回饋',
        points: ['請用自己的電子郵件登入。', '意見回饋裡請不要傳送違法或侵犯他人的內容。'],
      },
      {
        heading: '責任',
        points: [
          'App 依現狀免費提供，不保證沒有錯誤或中斷。法律規定不能免除的責任不受影響。',
          '內容有變動時，這個頁面會隨之更新。',
        ],
      },
    ],
  },
  en: {
    title: 'User agreement',
    introduction: 'By using Quorvel you agree to the following.',
    sections: [
      {
        heading: 'What is yours',
        points: [
          'The recipes and records you write and the photos you take belong to you.',
          'They are kept on your phone. If it is lost or broken, or the app is removed, there may be no way to get them back.',
        ],
      },
      {
        heading: 'Your own judgement',
        points: [
          'Suggestions by the AI, best-before dates, nutrition values and matches of ingredients are estimates and can be wrong.',
          'Whether food is still good, or contains something you are allergic to, only the food and its label can tell.',
        ],
      },
      {
        heading: 'Account and feedback',
        points: [
          'Sign in with an e-mail address of your own.',
          'Please send nothing through the feedback that is against the law or harms others.',
        ],
      },
      {
        heading: 'Liability',
        points: [
          'The app is free and comes as it is, without a promise that it never fails. Liability that the law doesn’t allow to be excluded stays as it is.',
          'When something changes, this page changes with it.',
        ],
      },
    ],
  },
}
