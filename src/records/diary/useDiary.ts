import { useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { parseLocalPlanDate } from '../../domain/planDates'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { useToday } from '../../frame/useToday'
import { getMonthRecords, getUsualRecordMeal, groupByDay } from '../recordLists'
import { firstOfMonth, getMonthKey } from './calendarWeeks'

/** A day that another screen asks to see; `open` differs each time that it asks. */
export interface DayRequest {
  date?: string
  open?: string
}

const isRecordDay = (text: string | undefined): text is string =>
  !Number.isNaN(parseLocalPlanDate(text ?? '').getTime())

/** The month that the Record tab shows, and the sheet of one of its days. */
export function useDiary({ date, open }: DayRequest) {
  const { t } = useLanguage()
  const { cookRecords, mealSettings, addCookRecord } = useDatabase()
  const today = useToday()
  const [month, setMonth] = useState(() => firstOfMonth(new Date()))
  const [day, setDay] = useState<string>()
  const [daySheet, setDaySheet] = useState<'gone' | 'open' | 'closing'>('gone')
  const afterDaySheet = useRef<(() => void) | undefined>(undefined)
  const [answered, setAnswered] = useState<string>()

  function turnToDay(next: string) {
    setMonth(firstOfMonth(parseLocalPlanDate(next)))
    setDay(next)
    setDaySheet('open')
  }

  const request = `${date} ${open}`
  if (request !== answered) {
    setAnswered(request)
    if (isRecordDay(date)) turnToDay(date)
  }

  const monthRecords = getMonthRecords(cookRecords, getMonthKey(month))
  const recordsByDay = groupByDay(monthRecords)

  function closeDay() {
    setDaySheet(sheet => (sheet === 'open' ? 'closing' : sheet))
  }

  return {
    today,
    month,
    monthRecords,
    recordsByDay,
    /** The one whose sheet was opened last. */
    day,
    dayRecords: recordsByDay.get(day ?? '') ?? [],
    isDayOpen: daySheet === 'open',

    turnMonth(months: 1 | -1) {
      haptics.selection()
      setMonth(firstOfMonth(month, months))
    },
    openDay(opened: string) {
      haptics.selection()
      turnToDay(opened)
    },
    /** Opens the day of a record that has just been saved, wherever it is. */
    showSavedDay: turnToDay,
    closeDay,
    dayHasClosed() {
      setDaySheet(sheet => (sheet === 'closing' ? 'gone' : sheet))
      const action = afterDaySheet.current
      afterDaySheet.current = undefined
      action?.()
    },
    /** Does something that the day's sheet would lie over. */
    runAfterDaySheet(action: () => void) {
      if (daySheet === 'gone') return action()
      if (!afterDaySheet.current) afterDaySheet.current = action
      closeDay()
    },
    /** A record without any details, for those who only want to know on which days they cooked. */
    async recordDay(cooked: string) {
      try {
        await addCookRecord({
          date: cooked,
          mealType: getUsualRecordMeal(mealSettings, new Date()) || 'lunch',
          recipeName: t('record.unnamedRecipe'),
        })
        haptics.success()
      } catch (error) {
        console.error('addCookRecord error:', error)
        haptics.error()
        showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
      }
    },
  }
}
