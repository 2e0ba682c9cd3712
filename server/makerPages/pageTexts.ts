import type { ResolvedLanguage } from '../../src/frame/languageChoice'
import type { Html } from '../html'

/** A page in each language. */
export type PageTexts = Record<
  ResolvedLanguage,
  { title: string; introduction: string; sections: { heading: string; points: (string | Html)[] }[] }
>
