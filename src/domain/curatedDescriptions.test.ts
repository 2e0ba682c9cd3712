import Sqlite from 'libsql'
import { expect, test } from 'vitest'
import {
  beginWithFood,
  cleanCuratedDescription,
  cleanStoredCuratedAttribution,
  splitRecipeDescription,
} from './curatedDescriptions'

test.each([
  ['鲜嫩多汁。\n\n原方：某某家常菜', '鲜嫩多汁。'],
  ['鲜嫩多汁。\r\n\r\n原方：某某\n\n原方：又一本', '鲜嫩多汁。'],
  ['甜。\n原方：……', '甜。\n原方：……'],
  ['\n\n原方：……', ''],
  ['做法简单。\n配图：AI 生成示意，非实拍。', '做法简单。'],
  ['做法简单。\r\n\r\n  配图: AI生成示意 \r\n好吃。', '做法简单。\r\n好吃。'],
  ['配图：ai 生成示意', '配图：ai 生成示意'],
  ['配图：AI 生成示意图', '配图：AI 生成示意图'],
  [undefined, undefined],
])('%j becomes %j', (text, cleaned) => {
  expect(cleanCuratedDescription(text)).toBe(cleaned)
})

test.each([
  ['工具：炒锅 漏勺\n去涩。\n\n香气还在。', '去涩。\n\n香气还在。\n工具：炒锅 漏勺'],
  ['工具：大碗 ', '工具：大碗'],
  ['又薄又软。\n工具：平底锅', '又薄又软。\n工具：平底锅'],
])('%j begins with the food', (description, shown) => {
  expect(beginWithFood(description)).toBe(shown)
})

test.each([
  ['简介\n\n原方：某书\n\n原方：二', '简介', '原方：某书\n\n原方：二'],
  ['简介\n原方：某书', '简介\n原方：某书', ''],
  [undefined, '', ''],
])('%j splits into introduction and provenance', (description, introduction, provenance) => {
  expect(splitRecipeDescription(description)).toEqual({ introduction, provenance })
})

test('stored curated recipes lose their credit and address, others nothing', () => {
  const db = new Sqlite(':memory:')
  db.exec('CREATE TABLE recipes (external_id TEXT, source_url TEXT, description TEXT)')
  const store = (...row: (string | null)[]) => db.prepare('INSERT INTO recipes VALUES (?, ?, ?)').run(row)
  store('curated:1', null, '香。\r\n\r\n原方：书')
  store('curated:2', 'https://a.example', '香。\n\n原方：书')
  store('curated:3', 'https://a.example', '香。\n原方：书')
  store('curated:4', 'https://a.example', null)
  store('own', 'https://a.example', '香。\n\n原方：书')
  const changesOf = () => db.prepare('SELECT total_changes()').raw().get()

  db.exec(cleanStoredCuratedAttribution)
  expect(db.prepare('SELECT source_url, description FROM recipes').raw().all()).toEqual([
    [null, '香。'],
    [null, '香。'],
    [null, '香。\n原方：书'],
    [null, null],
    ['https://a.example', '香。\n\n原方：书'],
  ])
  const changes = changesOf()
  db.exec(cleanStoredCuratedAttribution)
  expect(changesOf(), 'clean rows are not written again').toEqual(changes)
  db.close()
})
