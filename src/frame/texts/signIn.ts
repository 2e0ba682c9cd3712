import type { Texts } from './text'

export const signInTexts = {
  'signIn.introduction': {
    zh: '登录后即可找回你的食谱、计划和记录。',
    en: 'Bring back your recipes, plans and records.',
    hant: '登入後即可找回你的食譜、計劃和記錄。',
  },
  'signIn.backupIntroduction': {
    zh: '数据会加密保存到云端，换机或重装后也能找回。',
    en: 'Your data is encrypted in the cloud, ready after reinstalling or changing phones.',
    hant: '資料會加密儲存到雲端，換手機或重新安裝後也能找回。',
  },
  'signIn.email': { zh: '请输入邮箱地址', en: 'Your e-mail address', hant: '請輸入電子郵件地址' },
  'signIn.code': { zh: '输入 6 位验证码', en: 'The 6-digit code', hant: '輸入 6 位數驗證碼' },
  'signIn.sendAgain': { zh: '重新发送验证码', en: 'Send a new code', hant: '重新傳送驗證碼' },
  'signIn.sendAgainIn': { zh: '{0}秒后可重新发送', en: 'New code in {0} s', hant: '{0} 秒後可重新傳送' },
  'signIn.continue': { zh: '继续', en: 'Continue', hant: '繼續' },
  'signIn.finish': { zh: '登录', en: 'Sign in', hant: '登入' },
  'signIn.finishWithBackup': {
    zh: '完成并开启备份',
    en: 'Sign in and turn on backup',
    hant: '完成並開啟備份',
  },
  'signIn.terms': {
    zh: '继续即表示你同意《用户协议》和《隐私政策》',
    en: 'By continuing, you agree to the User Agreement and the Privacy Policy.',
    hant: '繼續即表示你同意《使用者條款》和《隱私權政策》',
  },
  'signIn.notAnEmail': {
    zh: '邮箱格式不正确',
    en: 'Check the e-mail address',
    hant: '電子郵件格式不正確',
  },
  'signIn.notACode': { zh: '验证码格式不正确', en: 'Check the code', hant: '驗證碼格式不正確' },
  'signIn.codeNeeded': {
    zh: '请输入邮件中的六位验证码',
    en: 'Enter the six digits from the e-mail.',
    hant: '請輸入郵件中的六位數驗證碼',
  },
  'signIn.sendFailed': { zh: '发送失败', en: 'Could not send the code', hant: '傳送失敗' },
  'signIn.failed': { zh: '登录失败', en: 'Could not sign in', hant: '登入失敗' },
} satisfies Texts
