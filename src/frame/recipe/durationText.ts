import { type Translate, translators } from '../texts'

const AMOUNT = '(\\d{1,4}(?:\\.\\d{1,2})?(?:[-~～至]\\d{1,4})?)'
const DURATION = new RegExp(`^(大?约)?(?:${AMOUNT}个?小时)?(?:${AMOUNT}分钟?)?$`)

/** A recipe's stored duration in the shown language; what isn't a plain count of hours and minutes stays as it is. */
export function durationText(t: Translate, duration: string): string {
  if (t === translators.zh) return duration
  const [found, about, hours, minutes] = DURATION.exec(duration.replace(/\s/g, '')) ?? []
  if (!found) return duration
  const text = [hours && t('recipes.hours', hours), minutes && t('recipes.minutes', minutes)]
    .filter(Boolean)
    .join(' ')
  return about ? t('recipes.aboutSoLong', text) : text
}
