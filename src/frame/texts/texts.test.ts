import { expect, test } from 'vitest'
import { type TextKey, texts, translate, translators } from '.'
import { failureText } from './failureText'
import { ingredientCategoryLabel } from './ingredientCategoryLabel'
import { recipeLabel } from './recipeLabel'

test.each([
  ['in Chinese order', translate('zh', 'plan.weekLabel', 2026, 12), '2026年第12周'],
  ['in English order', translate('en', 'plan.weekLabel', 2026, 12), 'Week 12, 2026'],
  [
    'as the user wrote them',
    translate('en', 'recipes.deleteConfirm', "$& $' $1"),
    'Are you sure to delete "$& $\' $1"?',
  ],
  ['with one of a thing', translate('en', 'plan.aiSelectedDates', 1), 'Selected 1 day'],
  ['with several', translate('en', 'plan.aiSelectedDates', '3'), 'Selected 3 days'],
  ['in the wording for their count', translate('en', 'recipes.viewCount', 1), 'Planned once'],
  ['which may hold them', translate('en', 'recipes.viewCount', 2), 'Planned 2 times'],
  ['only those the text asks for', translate('en', 'recipePdf.volumeName', 2, 7), 'Volume 2'],
  ['and a marker without one stays', translate('en', 'settings.mealsSet', 2), '2/{1} meals set'],
])('arguments go in %s', (_rule, shown, expected) => {
  expect(shown).toBe(expected)
})

test('a key without a text comes back, so that a unit of the user can be shown as it is', () => {
  const t = translators.en
  expect(t('pantryDetail.unit.克')).toBe('g')
  expect(t('pantryDetail.unit.筐')).toBe('pantryDetail.unit.筐')
  expect(ingredientCategoryLabel(t, '海鲜')).toBe('Seafood')
  expect(ingredientCategoryLabel(t, 'constructor')).toBe('constructor')
})

test('categories and tags are translated until the user gives them other names', () => {
  const names = ['全部', '家常菜', '鸡肉', '奶奶的菜']
  const shown = names.map(name => recipeLabel(translators.en, name))
  expect(shown).toEqual(['All', 'Home cooking', 'Chicken', '奶奶的菜'])
})

test('each text asks for the same arguments in all languages', () => {
  const markers = (text: string) => [...new Set(text.match(/\{\d\}/g))].sort().join()
  const uneven = (Object.keys(texts) as TextKey[]).filter(key => {
    const [zh, hant, en] = [translators.zh(key), translators['zh-Hant'](key), translators.en(key)].map(
      markers,
    )
    return zh !== en || zh !== hant
  })
  expect(uneven).toEqual([])
})

test.each<[TextKey, string]>([
  ['settings.appearance', '外觀設定'], // "外观设置" before "设置"
  ['settings.version', '版本資訊'],
  ['plan.thisWeek', '本週'],
  ['tabs.record', '記錄'], // outside the phrases
  ['pantryDetail.frozen', '冷凍'], // written by hand
  ['settings.kitchenProfileSummary', '{0} 道食譜 · {1} 個計劃 · {2} 次記錄'],
])('%s reads %s in Traditional Chinese', (key, expected) => {
  expect(translate('zh-Hant', key)).toBe(expected)
})

test.each([
  ['en', '验证码发送过于频繁，请 42 秒后再试', 'Too many codes in a short time. Try again in 42 seconds.'],
  ['zh-Hant', '验证码不正确', '驗證碼不正確'],
  ['en', '这句话没有人翻译过', 'Please try again later.'],
  ['en', 'disk full', 'disk full'],
  ['zh', '这句话没有人翻译过', '这句话没有人翻译过'],
] as const)('in %s, the message "%s" reads "%s"', (language, message, shown) => {
  expect(failureText(translators[language], new Error(message))).toBe(shown)
})

test('no Simplified character is left in Traditional Chinese', () => {
  // Big5 begins with the 5401 common Traditional characters, from A440 to C67E.
  const bytes: number[] = []
  for (let code = 0xa440; code <= 0xc67e; code += 1) bytes.push(code >> 8, code & 0xff)
  const traditional = new Set(`${new TextDecoder('big5').decode(new Uint8Array(bytes))}饋`)
  // These belong to it, but an interface only ever means the Simplified ones.
  for (const character of '几么后里听坏准愿采云并干') traditional.delete(character)

  const left = (Object.keys(texts) as TextKey[]).flatMap(key => {
    const characters = translators['zh-Hant'](key).match(/\p{Script=Han}/gu) ?? []
    const simplified = characters.filter(character => !traditional.has(character))
    return simplified.length > 0 ? `${key}: ${simplified.join('')}` : []
  })
  expect(left).toEqual([])
})
