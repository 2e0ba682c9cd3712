/*
 * Wording for sharing a recipe as a card: the title, three style names, the headings of its two
 * lists, what stands in for an empty list, and the marks for items beyond those shown. It holds
 * data only, looked up by key.
 */
import type { Texts } from './text'

/**
 * `satisfies Texts` checks each entry's shape yet keeps the exact keys in the type, which an
 * annotation of `Texts` would widen away. `{0}` in the two "more" texts is a bare count, since the
 * plus sign is already in the text: 3 gives "+3项" for ingredients and "+3步" for steps in Chinese,
 * but plain "+3" for both in English, which therefore needs no plural. `hant` may be absent, as it
 * is from `moreSteps` and `homeStyle`, whose characters are the same in both Chinese scripts.
 */
export const recipeCardTexts = {
  'recipeCard.title': { zh: '分享食谱', en: 'Share recipe', hant: '分享食譜' },
  'recipeCard.missing': {
    zh: '食谱数据缺失，请返回重试。',
    en: 'Recipe data is missing.',
    hant: '食譜資料缺失，請返回重試。',
  },
  'recipeCard.wabi': { zh: '和风', en: 'Wabi', hant: '和風' },
  'recipeCard.noir': { zh: '暗调', en: 'Noir', hant: '暗調' },
  'recipeCard.cinema': { zh: '电影', en: 'Cinema', hant: '電影' },
  'recipeCard.ingredients': { zh: '食材清单', en: 'Ingredients', hant: '食材清單' },
  'recipeCard.steps': { zh: '制作步骤', en: 'Steps', hant: '製作步驟' },
  'recipeCard.noIngredients': { zh: '暂无食材', en: 'No ingredients', hant: '暫無食材' },
  'recipeCard.noSteps': { zh: '暂无步骤', en: 'No steps yet', hant: '暫無步驟' },
  'recipeCard.moreIngredients': { zh: '+{0}项', en: '+{0}', hant: '+{0}項' },
  'recipeCard.moreSteps': { zh: '+{0}步', en: '+{0}' },
  'recipeCard.homeStyle': { zh: '日式家常', en: 'Japanese home cooking' },
} satisfies Texts
