/*
 * Provides the wording for inviting others to choose dishes for a meal. It covers picking the
 * time, the limits and the dishes, then the title and note, the sign-in prompts, the reasons an
 * invite can't be created yet, and the preview that is seen before the invite exists. Many
 * messages come as a pair, a short heading and a key ending in Hint that says what to do, so the
 * two have to be changed together. Like the other tables it is merged in index.ts, and its keys
 * become part of TextKey, so renaming one breaks the build wherever the old name is still passed
 * as a TextKey.
 */
import type { Texts } from './text'

/**
 * Some entries quote others. invite.createDataChanged repeats the label of invite.createConfirm in
 * both Chinese versions, 确认并生成 and 確認並建立, so a new label has to be copied there; the English text
 * doesn't quote it. A placeholder may occur more than once, since all its occurrences are filled:
 * with 3, the Chinese invite.createFewerThanPicksHint says 3 twice and the English once. Both
 * counted wordings are written out in full, which allows irregular plurals:
 * invite.createResponsesCount gives "1 person" and "4 people". Select all serves two keys in
 * English, but in Chinese they differ: all recipes, or just this category.
 */
export const inviteTexts = {
  // A new invite
  'invite.createTitle': { zh: '邀请点菜', en: 'Invite to pick dishes', hant: '邀請點菜' },
  'invite.createHistory': { zh: '记录', en: 'History', hant: '記錄' },
  'invite.createWhen': { zh: '用餐时间', en: 'When', hant: '用餐時間' },
  'invite.createOneMeal': {
    zh: '每次邀请只选择一个餐次',
    en: 'Each invitation covers one meal',
    hant: '每次邀請只選擇一個餐次',
  },
  'invite.createPicks': { zh: '每人可选', en: 'Picks per person', hant: '每人可選' },
  'invite.createPicksCount': { zh: '{0} 道', en: '{0} {0|dish|dishes}' },
  'invite.createResponses': { zh: '最多提交', en: 'Max responses' },
  'invite.createResponsesCount': { zh: '{0} 人', en: '{0} {0|person|people}' },
  'invite.createLess': { zh: '{0}：减少', en: '{0}: fewer', hant: '{0}：減少' },
  'invite.createMore': { zh: '{0}：增加', en: '{0}: more' },
  'invite.createSelected': { zh: '已开放 {0} 道', en: '{0} selected', hant: '已開放 {0} 道' },
  'invite.createSelectAll': { zh: '全选全部', en: 'Select all', hant: '全選全部' },
  'invite.createSelectCategory': { zh: '全选本类', en: 'Select all', hant: '全選本類' },
  'invite.createClear': { zh: '清空已选', en: 'Clear', hant: '清空已選' },
  'invite.createSearch': { zh: '搜索全部食谱', en: 'Search all recipes', hant: '搜尋全部食譜' },
  'invite.createNoneFound': { zh: '没有找到食谱', en: 'No matching recipes', hant: '找不到食譜' },
  'invite.createNoRecipes': {
    zh: '还没有食谱，先添加几道菜吧',
    en: 'No recipes yet. Add a few dishes first.',
    hant: '還沒有食譜，先新增幾道菜吧',
  },
  'invite.createPreview': { zh: '预览', en: 'Preview', hant: '預覽' },
  'invite.createSend': { zh: '生成邀请', en: 'Create invite', hant: '建立邀請' },

  'invite.createDefaultTitle': {
    zh: '{0}想吃什么？',
    en: 'What should we eat for {0}?',
    hant: '{0}想吃什麼？',
  },
  'invite.createConfirmTitle': { zh: '确认邀请内容', en: 'Confirm invitation', hant: '確認邀請內容' },
  'invite.createConfirmHint': {
    zh: '好友打开链接后会看到以下内容',
    en: 'This is what guests will see after opening the link.',
    hant: '好友打開連結後會看到以下內容',
  },
  'invite.createPreviewTitle': { zh: '准备邀请预览', en: 'Prepare preview', hant: '準備邀請預覽' },
  'invite.createPreviewHint': {
    zh: '先填写邀请标题和备注，再查看好友看到的预览。',
    en: 'Fill in the title and note before opening the guest preview.',
    hant: '先填寫邀請標題和備註，再查看好友看到的預覽。',
  },
  'invite.createName': { zh: '邀请标题', en: 'Title', hant: '邀請標題' },
  'invite.createNamePlaceholder': { zh: '请输入邀请标题', en: 'Invitation title', hant: '請輸入邀請標題' },
  'invite.createNote': { zh: '备注', en: 'Note', hant: '備註' },
  'invite.createOptional': { zh: '选填', en: 'Optional', hant: '選填' },
  'invite.createNotePlaceholder': {
    zh: '例如：大家看看想吃什么',
    en: 'Anything you want to tell your guests',
    hant: '例如：大家看看想吃什麼',
  },
  'invite.createConfirm': { zh: '确认并生成', en: 'Confirm & create', hant: '確認並建立' },
  'invite.createShowPreview': { zh: '查看预览', en: 'Show preview', hant: '查看預覽' },
  'invite.createBusy': { zh: '正在生成…', en: 'Creating…', hant: '正在建立…' },

  'invite.createSignInFirst': { zh: '请先登录', en: 'Sign in first', hant: '請先登入' },
  'invite.createSignInForHistory': {
    zh: '邀请记录会保存在你的账号中。',
    en: 'Invitation history is saved to your account.',
    hant: '邀請記錄會儲存在你的帳號中。',
  },
  'invite.createSignInForResults': {
    zh: '登录后才能安全地查看点菜结果。',
    en: 'Signing in lets you return to the results later.',
    hant: '登入後才能安全地查看點菜結果。',
  },
  'invite.createSignIn': { zh: '去登录', en: 'Sign in', hant: '前往登入' },
  'invite.createFewDishes': {
    zh: '至少选择 2 道候选菜',
    en: 'Choose at least 2 dishes',
    hant: '至少選擇 2 道候選菜',
  },
  'invite.createFewDishesHint': {
    zh: '候选菜太少，好友就没有选择空间了。',
    en: 'Guests need a real choice.',
    hant: '候選菜太少，好友就沒有選擇空間了。',
  },
  'invite.createFewerThanPicks': {
    zh: '请再开放一些菜品',
    en: 'Open more dishes',
    hant: '請再開放一些菜餚',
  },
  'invite.createFewerThanPicksHint': {
    zh: '每人可选 {0} 道，请至少开放 {0} 道菜，或调低每人可选数量。',
    en: 'Open at least {0} dishes, or lower the per-person limit.',
    hant: '每人可選 {0} 道，請至少開放 {0} 道菜，或調低每人可選數量。',
  },
  'invite.createNameMissing': {
    zh: '请填写邀请标题',
    en: 'Add a title',
    hant: '請填寫邀請標題',
  },
  'invite.createNotShared': {
    zh: '邀请已创建，链接还没有发出',
    en: 'Invite created, but its link is not shared yet',
    hant: '邀請已建立，連結還沒有送出',
  },
  'invite.createNotSharedHint': {
    zh: '不用重新创建。打开点菜结果，就可以再次分享链接。',
    en: 'No need to create another one: share the link again from its results.',
    hant: '不用重新建立。開啟點菜結果，就可以再次分享連結。',
  },
  'invite.createOpenResults': { zh: '查看点菜结果', en: 'Open results', hant: '查看點菜結果' },
  'invite.createLinkCopied': {
    zh: '邀请链接已复制，发给好友吧',
    en: 'Link copied. Send it to your guests.',
    hant: '邀請連結已複製，傳給好友吧',
  },
  'invite.createDataChanged': {
    zh: '食谱刚刚有改动，请再点一次“确认并生成”。',
    en: 'Your recipes have just changed. Please create the invite once more.',
    hant: '食譜剛剛有更動，請再點一次「確認並建立」。',
  },
  'invite.createRecipeMissing': {
    zh: '有一道菜已经不在食谱里了，请重新选择菜品。',
    en: 'One of the dishes is no longer among your recipes. Please choose again.',
    hant: '有一道菜已經不在食譜裡了，請重新選擇菜餚。',
  },
  'invite.createBackupNotReady': {
    zh: '云备份里的图片暂时用不了。请先重新备份一次，再发起邀请。',
    en: 'The pictures in your cloud backup can’t be used. Back up once more, then create the invite.',
    hant: '雲端備份裡的圖片暫時無法使用。請先重新備份一次，再發起邀請。',
  },
  'invite.createFailed': { zh: '创建邀请失败', en: 'Could not create invite', hant: '建立邀請失敗' },

  // The guests' page before the invite exists
  'invite.previewTitle': { zh: '邀请预览', en: 'Invite preview', hant: '邀請預覽' },
  'invite.previewBack': { zh: '返回编辑', en: 'Back', hant: '返回編輯' },
  'invite.previewPreparing': {
    zh: '正在准备本地图片…',
    en: 'Preparing local images…',
    hant: '正在準備本機圖片…',
  },
  'invite.previewFailed': { zh: '预览加载失败', en: 'Preview unavailable', hant: '預覽載入失敗' },
  'invite.previewFailedHint': {
    zh: '请检查网络后重新打开预览。',
    en: 'Check your connection and try again.',
    hant: '請檢查網路後重新開啟預覽。',
  },
} satisfies Texts
