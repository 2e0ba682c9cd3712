/*
 * Names the orders in which recipes can be listed, both as short labels for the eye and as full
 * phrases for a screen reader. The short labels come in sections, such as time added or cooking
 * time, with a heading and the choices below it. The spoken forms either join a heading and a
 * choice through numbered slots or stand as whole sentences. Curated recipes have two orders of
 * their own, which belong to none of those sections.
 */
import type { Texts } from './text'

/**
 * `Asc` and `Desc` in a key tell the direction of the sorted value, not the wording: `addedDesc`
 * puts the latest time first and reads "Newest", while `durationAsc` puts the smallest duration
 * first and reads "Shortest". In the spoken forms `{0}` is the section and `{1}` the label, so
 * "Cooking time" and "Shortest" give "Cooking time: Shortest". Swapping the two values would still
 * produce a text, only a wrong one. The colon belongs to the text because Chinese uses a
 * full-width one with no space after it. Entries without `hant` read the same in both Chinese
 * scripts.
 */
export const recipeListTexts = {
  'recipeList.sort': { zh: '排序', en: 'Sort' },
  'recipeList.changeLayout': { zh: '切换布局', en: 'Change layout', hant: '切換版面' },

  'recipeList.sortAdded': { zh: '添加时间', en: 'Added', hant: '新增時間' },
  'recipeList.addedDesc': { zh: '最新', en: 'Newest' },
  'recipeList.addedAsc': { zh: '最早', en: 'Oldest' },
  'recipeList.sortDuration': { zh: '烹饪时间', en: 'Cooking time', hant: '烹飪時間' },
  'recipeList.durationAsc': { zh: '最短', en: 'Shortest' },
  'recipeList.durationDesc': { zh: '最长', en: 'Longest', hant: '最長' },
  'recipeList.sortName': { zh: '名称', en: 'Name', hant: '名稱' },
  'recipeList.nameAsc': { zh: 'A-Z', en: 'A-Z' },
  'recipeList.nameDesc': { zh: 'Z-A', en: 'Z-A' },
  'recipeList.sortCounts': { zh: '次数', en: 'Counts', hant: '次數' },
  'recipeList.popular': { zh: '点过次数', en: 'Picked', hant: '點過次數' },
  'recipeList.popularHint': { zh: '餐单安排', en: 'Meal plans', hant: '餐單安排' },
  'recipeList.cookedDesc': { zh: '做过次数', en: 'Cooked', hant: '做過次數' },
  'recipeList.cookedDescHint': { zh: '下厨记录', en: 'Cooking records', hant: '下廚記錄' },
  // The orders of the curated recipes.
  'recipeList.curatedDefault': { zh: '默认排序', en: 'Booklet order', hant: '預設排序' },
  'recipeList.curatedRandom': { zh: '随机排序', en: 'Shuffled', hant: '隨機排序' },

  // What a screen reader says of an order: its section with its label, or a phrase of its own.
  'recipeList.sortBy': { zh: '{0}：{1}', en: '{0}: {1}' },
  'recipeList.sortByDefault': { zh: '{0}：{1}（默认）', en: '{0}: {1} (default)', hant: '{0}：{1}（預設）' },
  'recipeList.sortByPopular': {
    zh: '按点过次数（餐单安排）',
    en: 'Most picked (Meal plans)',
    hant: '按點過次數（餐單安排）',
  },
  'recipeList.sortByCooked': { zh: '按做过次数', en: 'Most cooked', hant: '按做過次數' },
} satisfies Texts
