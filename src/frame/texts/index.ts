import type { ResolvedLanguage } from '../languageChoice'
import { appUpdateTexts } from './appUpdate'
import { backEndTexts } from './backEnd'
import { bookletTexts } from './booklets'
import { changelogTexts } from './changelog'
import { cloudBackupTexts } from './cloudBackup'
import { commonTexts } from './common'
import { foodTexts } from './food'
import { importTexts } from './import'
import { importFailureTexts } from './importFailures'
import { importStepTexts } from './importSteps'
import { inviteTexts } from './invites'
import { notificationTexts } from './notifications'
import { pantryTexts } from './pantry'
import { planTexts } from './plan'
import { planCardTexts } from './planCard'
import { RECIPE_BOOK_COPY, RECIPE_BOOK_PAGE_COPY } from './recipeBook'
import { recipeCardTexts } from './recipeCard'
import { recipeDetailTexts } from './recipeDetail'
import { recipeListTexts } from './recipeList'
import { recipePdfTexts } from './recipePdf'
import { recipesTexts } from './recipes'
import { recordTexts } from './record'
import { recordCardTexts } from './recordCard'
import { releaseTexts } from './release'
import { settingsTexts } from './settings'
import { shareCardTexts } from './shareCard'
import { SHARE_CATEGORY_LABELS, SHARE_DOCUMENT_COPY } from './shareDocument'
import { shoppingTexts } from './shopping'
import { showcaseTexts } from './showcase'
import { signInTexts } from './signIn'
import { supportFeedbackTexts } from './supportFeedback'
import type { Text } from './text'
import { toTraditionalChinese } from './traditionalChinese'
import { unitTexts } from './units'

/**
 * Every text of the interface. The start of a key names its file: "pantryDetail.due" stands in pantry.ts.
 * Only the notes of past versions, "settings.changelog…", have a file beside their own.
 */
export const texts = {
  ...commonTexts,
  ...recipesTexts,
  ...recipeListTexts,
  ...recipeDetailTexts,
  ...bookletTexts,
  ...importTexts,
  ...importStepTexts,
  ...importFailureTexts,
  ...notificationTexts,
  ...inviteTexts,
  ...planTexts,
  ...shoppingTexts,
  ...pantryTexts,
  ...recordTexts,
  ...recordCardTexts,
  ...settingsTexts,
  ...changelogTexts,
  ...cloudBackupTexts,
  ...signInTexts,
  ...backEndTexts,
  ...recipePdfTexts,
  ...RECIPE_BOOK_COPY,
  ...RECIPE_BOOK_PAGE_COPY,
  ...SHARE_DOCUMENT_COPY,
  ...SHARE_CATEGORY_LABELS,
  ...recipeCardTexts,
  ...shareCardTexts,
  ...planCardTexts,
  ...supportFeedbackTexts,
  ...showcaseTexts,
  ...releaseTexts,
  ...appUpdateTexts,
}

/** A key that has a text. */
export type TextKey = keyof typeof texts

/** Keys that screens complete with the user's data. One without a text comes back as it is. */
type CompletedKey =
  | `recipes.platform.${string}`
  | `pantryDetail.unit.${string}`
  | `food.${string}`
  | `recipes.label.${string}`
  | `booklets.${string}`
  | `plan.weekday${number}`

export type Translate = (key: TextKey | CompletedKey, ...args: (string | number)[]) => string

function tableOf(write: (text: Text) => string): ReadonlyMap<string, string> {
  return new Map(
    Object.entries<Text>({ ...texts, ...foodTexts, ...unitTexts }).map(([key, text]) => [key, write(text)]),
  )
}

/** "{0|day|days}" in an English text: the first wording when that argument is 1, the second otherwise. */
const COUNTED_WORDING = /\{(\d)\|([^|]*)\|((?:\{\d\}|[^{}])*)\}/g

function translator(table: ReadonlyMap<string, string>): Translate {
  return (key, ...args) => {
    const text = table
      .get(key)
      ?.replace(COUNTED_WORDING, (_, position, one, several) =>
        Number(args[position]) === 1 ? one : several,
      )
    return args.reduce<string>(
      // Replaced by a function, so that "$&" in a recipe's name stays what the user wrote.
      (result, arg, position) => result.replaceAll(`{${position}}`, () => String(arg)),
      // English has no word for some units.
      text ?? key,
    )
  }
}

/** One function for each language, the same for the whole run: screens draw again only when it changes. */
export const translators: Readonly<Record<ResolvedLanguage, Translate>> = {
  zh: translator(tableOf(text => text.zh)),
  'zh-Hant': translator(tableOf(text => text.hant ?? toTraditionalChinese(text.zh))),
  en: translator(tableOf(text => text.en)),
}

/** For code outside React; screens take `t` from useLanguage(). */
export function translate(language: ResolvedLanguage, ...text: Parameters<Translate>): string {
  return translators[language](...text)
}
