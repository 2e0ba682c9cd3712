import { useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useToday } from '../../frame/useToday'
import { getMonthRecords, groupByDay, listRecordMeals } from '../recordLists'
import { firstOfMonth, getMonthKey } from './calendarWeeks'
import {
  answerRequest,
  type DiaryPlace,
  getSelectedDay,
  isRecordDay,
  turnToDay,
  turnToMonth,
} from './diaryPlace'

/** A day that another screen asks to see; `open` differs each time that it asks. */
export interface DayRequest {
  date?: string
  open?: string
}

/** The month that the Record tab shows, and the sheet of one of its days. */
export function useDiary({ date, open }: DayRequest) {
  const { t } = useLanguage()
  const { cookRecords, mealSettings, addCookRecord } = useDatabase()
  const today = useToday()
  const [place, setPlace] = useState<DiaryPlace>(() => ({ month: firstOfMonth(new Date()) }))
  const [daySheet, setDaySheet] = useState<'gone' | 'open' | 'closing'>('gone')
  const afterDaySheet = useRef<(() => void) | undefined>(undefined)
  const [answered, setAnswered] = useState<string>()

  const request = `${date} ${open}`
  if (request !== answered) {
    setAnswered(request)
    if (isRecordDay(date)) {
      setPlace(answerRequest(place, date))
      setDaySheet('open')
    }
  }

  const monthRecords = getMonthRecords(cookRecords, getMonthKey(place.month))
  const recordsByDay = groupByDay(monthRecords)
  const selectedDay = getSelectedDay(place, today)

  function closeDay() {
    setDaySheet(sheet => (sheet === 'open' ? 'closing' : sheet))
  }

  return {
    today,
    month: place.month,
    monthRecords,
    recordsByDay,
    selectedDay,
    dayRecords: recordsByDay.get(selectedDay ?? '') ?? [],
    isDayOpen: daySheet === 'open',

    turnMonth(months: 1 | -1) {
      haptics.selection()
      setPlace(turnToMonth(place, firstOfMonth(place.month, months)))
    },
    openDay(day: string) {
      haptics.selection()
      setPlace({ ...place, day })
      setDaySheet('open')
    },
    /** Opens the day of a record that has just been saved, wherever it is. */
    showSavedDay(day: string) {
      setPlace(shown => turnToDay(shown, day))
      setDaySheet('open')
    },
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
    async recordDay(day: string) {
      try {
        await addCookRecord({
          date: day,
          mealType: listRecordMeals(mealSettings)[0]?.id || 'lunch',
          recipeName: t('record.unnamedRecipe'),
        })
        haptics.success()
      } catch (error) {
        console.error('addCookRecord error:', error)
        haptics.error()
        showAlert(t('common.error'), t('recipes.saveFailed'))
      }
    },
  }
}
