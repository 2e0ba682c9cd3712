import type { Html, PageLanguage } from '../html'

/** A page in each language. */
export type PageTexts = Record<
  PageLanguage,
  { title: string; introduction: string; sections: { heading: string; points: (string | Html)[] }[] }
>
