/*
 * Holds wording that many screens can share: button labels, generic error and confirm messages,
 * punctuation that differs by language, and the names of the tabs. The table is plain data.
 * index.ts spreads it into texts, builds one lookup table per language from that, and a Translate
 * function then finds an entry by its key and fills in the arguments. failureText.ts also relies
 * on common.storageFull, both as a finished message and as a key it hands back.
 */
import type { Texts } from './text'

/**
 * An entry without hant is shown in Traditional Chinese as toTraditionalChinese makes it from zh,
 * so hant is needed where the wording itself differs, as with 新增 for 添加. Placeholders count from
 * 0: common.labelled with "Salt" and "5 g" gives "Salt: 5 g" in English. The English separators
 * carry their own trailing space, so callers join parts without adding one. This table is spread
 * first in index.ts, so a later table that repeats a key replaces its text.
 */
export const commonTexts = {
  'common.add': { zh: '添加', en: 'Add', hant: '新增' },
  'common.notice': { zh: '提示', en: 'Notice' },
  'common.success': { zh: '成功', en: 'Success' },
  'common.done': { zh: '完成', en: 'Done' },
  'common.back': { zh: '返回', en: 'Back' },
  'common.edit': { zh: '编辑', en: 'Edit', hant: '編輯' },
  'common.moveUp': { zh: '上移', en: 'Move up' },
  'common.moveDown': { zh: '下移', en: 'Move down' },
  'common.delete': { zh: '删除', en: 'Delete' },
  'common.share': { zh: '分享', en: 'Share' },
  'common.cancel': { zh: '取消', en: 'Cancel' },
  'common.later': { zh: '稍后', en: 'Later', hant: '稍後' },
  'common.confirm': { zh: '确定', en: 'Confirm' },
  'common.ok': { zh: '确定', en: 'OK' },
  'common.save': { zh: '保存', en: 'Save', hant: '儲存' },
  'common.search': { zh: '搜索', en: 'Search' },
  'common.error': { zh: '错误', en: 'Error', hant: '錯誤' },
  'common.couldNotOpenLink': {
    zh: '无法打开链接，请稍后再试。',
    en: 'Could not open the link. Please try again.',
    hant: '無法開啟連結，請稍後再試。',
  },
  'common.linkOpensHereOnly': {
    zh: '这个链接只能在这台电脑上打开',
    en: 'This link opens on this computer only',
    hant: '這個連結只能在這台電腦上開啟',
  },
  'common.linkOpensHereOnlyHint': {
    zh: '想让别人也能打开，请按 README 的说明设置 QUORVEL_ADDRESS，重新启动后再生成链接。',
    en: 'To let others open it, start the app with QUORVEL_ADDRESS, as the README shows, and make a new link.',
    hant: '想讓別人也能開啟，請依 README 的說明設定 QUORVEL_ADDRESS，重新啟動後再建立連結。',
  },
  // Between the parts of a list, between the parts of a sentence, and between a name and what it names.
  'common.listComma': { zh: '、', en: ', ' },
  'common.comma': { zh: '，', en: ', ' },
  'common.labelled': { zh: '{0}：{1}', en: '{0}: {1}' },
  'common.clear': { zh: '清除', en: 'Clear' },
  'common.brokenTitle': {
    zh: '这个页面暂时打不开',
    en: 'This screen could not be shown',
    hant: '這個頁面暫時打不開',
  },
  'common.brokenHint': {
    zh: '内容都还在，其他页面可以照常使用。',
    en: 'Nothing is lost, and everything else still works.',
    hant: '內容都還在，其他頁面可以照常使用。',
  },
  'common.storageFull': {
    zh: '存储空间不够。请腾出一些空间，然后再试一次。',
    en: 'There is no space left. Free some storage, then try again.',
    hant: '儲存空間不足。請騰出一些空間，然後再試一次。',
  },
  'common.tryAgain': { zh: '再试一次', en: 'Try again', hant: '再試一次' },
  'common.unsavedTitle': {
    zh: '放弃未保存内容？',
    en: 'Discard unsaved changes?',
    hant: '放棄未儲存的內容？',
  },
  'common.unsavedMessage': {
    zh: '填写的内容还未保存，关闭后将丢失。',
    en: 'Your changes are not saved and will be lost if you close this.',
    hant: '填寫的內容還未儲存，關閉後將會遺失。',
  },
  'common.discard': { zh: '放弃', en: 'Discard', hant: '放棄' },

  'tabs.recipes': { zh: '食谱', en: 'Recipes' },
  'tabs.pantry': { zh: '家里已有', en: 'At home', hant: '家裡已有' },
  'tabs.plan': { zh: '计划', en: 'Plan' },
  'tabs.record': { zh: '记录', en: 'Record', hant: '記錄' },
} satisfies Texts
