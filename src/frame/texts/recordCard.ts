/*
 * Wording for sharing a meal record as a card: its titles, and a ready-made note for each of four
 * card styles.
 */
import type { Texts } from './text'

/**
 * The four notes replace the cook's own words, so they must read well as a finished sentence on a
 * card and take no values. Each belongs to one style by its key: light, magazine, memo and noir.
 * The languages carry the mood and not a literal translation, as in `noirNote`, where the Chinese
 * speaks of eating and living well and the English of "Good food, good memory". Changing one
 * language therefore doesn't call for the same change in the others.
 */
export const recordCardTexts = {
  'recordCard.title': { zh: '分享记录卡片', en: 'Share meal card', hant: '分享記錄卡片' },
  'recordCard.memo': { zh: '厨房便签', en: 'Kitchen Memo', hant: '廚房便條' },
  // Where the cook has written nothing.
  'recordCard.lightNote': {
    zh: '这一餐，值得被记住。',
    en: 'A meal worth remembering.',
    hant: '這一餐，值得被記住。',
  },
  'recordCard.magazineNote': {
    zh: '家常的味道，让普通日子发光。',
    en: 'Homemade makes ordinary days special.',
    hant: '家常的味道，讓平凡的日子發光。',
  },
  'recordCard.memoNote': {
    zh: '把这份味道记下来，下次继续升级。',
    en: 'Keep this flavor note for the next time.',
    hant: '把這份味道記下來，下次繼續升級。',
  },
  'recordCard.noirNote': {
    zh: '好好吃饭，也好好生活。',
    en: 'Good food, good memory.',
    hant: '好好吃飯，也好好生活。',
  },
} satisfies Texts
