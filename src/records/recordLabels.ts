import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import { parseLocalPlanDate } from '../domain/planDates'
import type { MealSetting } from '../domain/records'
import type { ResolvedLanguage } from '../frame/languageChoice'
import type { TextKey, Translate } from '../frame/texts'

const ENGLISH_MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
]

/** "December", or "12月". */
export function monthTitle(month: Date, language: ResolvedLanguage): string {
  return (language === 'en' && ENGLISH_MONTHS[month.getMonth()]) || `${month.getMonth() + 1}月`
}

/** "Dec 2025", or "2025年12月". */
export function yearMonthLabel(month: Date, language: ResolvedLanguage): string {
  const title = monthTitle(month, language)
  return language === 'en'
    ? `${title.slice(0, 3)} ${month.getFullYear()}`
    : `${month.getFullYear()}年${title}`
}

/** "Dec 17", or "12月17日", of a YYYY-MM-DD. */
export function monthDayLabel(day: string, language: ResolvedLanguage): string {
  const date = parseLocalPlanDate(day)
  const title = monthTitle(date, language)
  return language === 'en' ? `${title.slice(0, 3)} ${date.getDate()}` : `${title}${date.getDate()}日`
}

export function weekdayLabel(day: string, t: Translate): string {
  return t(`plan.weekday${parseLocalPlanDate(day).getDay()}`)
}

/** What a record's meal is called, also when its setting has gone or it never had one. */
export function getMealTypeLabel(mealType: string, mealSettings: MealSetting[], t: Translate): string {
  const usual = DEFAULT_MEAL_SETTINGS.find(meal => meal.id === mealType)
  const { name } = mealSettings.find(meal => meal.id === mealType) ?? usual ?? { name: '' }
  if (usual?.name === name) return t(`plan.${mealType}` as TextKey)
  return name || mealType || t('record.uncategorized')
}
