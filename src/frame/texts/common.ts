import type { Texts } from './text'

export const commonTexts = {
  'common.add': { zh: '添加', en: 'Add', hant: '添加' },
  'common.notice': { zh: '提示', en: 'Notice', hant: '提示' },
  'common.success': { zh: '成功', en: 'Success', hant: '成功' },
  'common.done': { zh: '完成', en: 'Done', hant: '完成' },
  'common.back': { zh: '返回', en: 'Back', hant: '返回' },
  'common.edit': { zh: '编辑', en: 'Edit', hant: '编辑' },
  'common.delete': { zh: '删除', en: 'Delete', hant: '刪除' },
  'common.share': { zh: '分享', en: 'Share', hant: '分享' },
  'common.cancel': { zh: '取消', en: 'Cancel', hant: '取消' },
  'common.later': { zh: '稍后', en: 'Later', hant: '稍后' },
  'common.confirm': { zh: '确定', en: 'Confirm', hant: '確定' },
  'common.ok': { zh: '确定', en: 'OK', hant: '確定' },
  'common.save': { zh: '保存', en: 'Save', hant: '保存' },
  'common.search': { zh: '搜索', en: 'Search', hant: '搜尋' },
  'common.error': { zh: '错误', en: 'Error', hant: '错误' },
  'common.couldNotOpenLink': {
    zh: '无法打开链接，请稍后再试。',
    en: 'Could not open the link. Please try again.',
    hant: '无法打开链接，请稍后再试。',
  },
  'common.clear': { zh: '清除', en: 'Clear', hant: '清除' },
  'tabs.recipes': { zh: '食谱', en: 'Recipes', hant: '食譜' },
  'tabs.pantry': { zh: '家里已有', en: 'At home', hant: '家裡已有' },
  'tabs.plan': { zh: '计划', en: 'Plan', hant: '計劃' },
  'tabs.record': { zh: '记录', en: 'Record', hant: '记录' },
} satisfies Texts
