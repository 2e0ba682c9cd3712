/*
 * Holds the review's texts in Chinese and English; any language other than 'en' gets the Chinese
 * ones.
 */
import type { ResolvedLanguage } from '../../frame/languageChoice'

const CHINESE = {
  photos: '照片记忆',
  ingredients: 'Top30 食材',
  totalRecords: '总记录',
  totalIngredients: '食材',
  weekly: '每周记录',
  week: (number: number) => `第${number}周`,
  categories: '分类',
  total: '总计',
}

/**
 * Typed after CHINESE, so a text that is missing here doesn't compile.
 */
const ENGLISH: typeof CHINESE = {
  photos: 'Photo memories',
  ingredients: 'Top 30 ingredients',
  totalRecords: 'Total records',
  totalIngredients: 'Ingredients',
  weekly: 'Weekly records',
  week: number => `W${number}`,
  categories: 'Categories',
  total: 'total',
}

/** These texts exist in two languages only. */
export const getReviewTexts = (language: ResolvedLanguage) => (language === 'en' ? ENGLISH : CHINESE)
