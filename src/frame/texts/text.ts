/**
 * One text of the interface. Arguments go where the markers "{0}", "{1}" … stand, in each language where its
 * grammar wants them.
 */
export interface Text {
  zh: string
  /** Words that follow a count stand in both forms: "{0} {0|recipe|recipes}". */
  en: string
  /** Traditional Chinese in Taiwan's words, where the phrases of traditionalChinese.ts don't write it well. */
  hant?: string
}

export type Texts = Record<string, Text>
