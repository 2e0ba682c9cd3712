import { readCookRecordTime } from '../../domain/cookRecordTimes'
import { isRecord, parseJson, parseList, trimmed } from '../../domain/json'
import { DEFAULT_MEAL_SETTINGS, getMealEmoji } from '../../domain/meals'
import { parseLocalPlanDate } from '../../domain/planDates'
import { monthDayLabel, monthTitle, weekdayName } from '../../frame/dateLabels'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { type TextKey, translators } from '../../frame/texts'

/** What the address of a cooked meal's cards says of it: they read nothing else. Lists and maps travel as JSON. */
export interface RecordShareCardParams extends Record<string, string> {
  /** YYYY-MM-DD */
  date: string
  /** The id of a meal setting. */
  mealType: string
  /** What the user calls that meal. */
  mealName: string
  recipeName: string
  note: string
  /** The first photo. */
  image: string
  images: string
  createdAt: string
  /** How a cut-out dish is outlined, by photo. Cards show every photo whole. */
  imageStyles: string
  /** The picture to show for a photo, by photo. */
  imageSources: string
}

/** A cooked meal as its cards tell of it. */
export interface RecordShareCardContent {
  images: string[]
  imageSources: Record<string, string>
  recipeName: string
  note: string
  /** "Mar 5" */
  shortDate: string
  /** "March 5, 2024" */
  longDate: string
  weekday: string
  /** "2024/03/05 12:30" */
  stamp: string
  meal: string
  mealIcon: string
}

export interface RecordCardProps {
  record: RecordShareCardContent
  /** Of the card, in points. */
  width: number
}

export function readRecordShareParams(
  params: Partial<RecordShareCardParams>,
  language: ResolvedLanguage,
): RecordShareCardContent {
  const { date = '', mealType = '', recipeName = '', note = '', createdAt = '' } = params
  const t = translators[language]
  const day = parseLocalPlanDate(date)
  const isDay = !Number.isNaN(day.getTime())
  const isUsualMeal = DEFAULT_MEAL_SETTINGS.some(({ id }) => id === mealType)
  return {
    images: parseShareImageUris(params.images, params.image),
    imageSources: parseShareImageSources(params.imageSources),
    recipeName,
    note,
    shortDate: isDay ? monthDayLabel(date, language) : date,
    longDate: isDay ? longDateLabel(day, language) : date,
    weekday: isDay ? weekdayName(day, t) : '',
    stamp: date && `${date.replaceAll('-', '/')} ${readCookRecordTime(createdAt)}`,
    meal:
      params.mealName ||
      (isUsualMeal ? t(`plan.${mealType}` as TextKey) : mealType) ||
      t('record.uncategorized'),
    mealIcon: getMealEmoji(mealType),
  }
}

function longDateLabel(day: Date, language: ResolvedLanguage): string {
  const month = monthTitle(day, language)
  return language === 'en'
    ? `${month} ${day.getDate()}, ${day.getFullYear()}`
    : `${day.getFullYear()}年${month}${day.getDate()}日`
}

/** All photos, the first one once. */
export function parseShareImageUris(images: string | undefined, image: string | undefined): string[] {
  const uris = parseList(images).map(trimmed).filter(Boolean)
  const first = trimmed(image)
  return !first || uris.includes(first) ? uris : [first, ...uris]
}

export function parseShareImageSources(text: string | undefined): Record<string, string> {
  const sources = parseJson(text, {})
  const entries = Object.entries(isRecord(sources) ? sources : {})
    .map(([uri, source]) => [uri.trim(), trimmed(source)])
    .filter(([uri, source]) => uri && source)
  return Object.fromEntries(entries)
}
