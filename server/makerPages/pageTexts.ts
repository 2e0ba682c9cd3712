import type { Html } from '../html'

/** A page in each language. */
export type PageTexts = Record<
  'zh' | 'zh-Hant' | 'en',
  { title: string; introduction: string; sections: { heading: string; points: (string | Html)[] }[] }
>
