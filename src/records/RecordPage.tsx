/*
 * Shows one month of cook records as a calendar above a list, and lays a day sheet, an editor
 * form, a row menu and a month review over it. The diary hook holds which month and day are shown,
 * while the form and the menu are opened through refs. Rows in the month list and on the day sheet
 * share one actions object and one open-row holder. The day of a saved record goes back to the
 * diary through onSaved.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import { FloatingAddButton } from '../frame/controls/FloatingAddButton'
import { ListUnreadable } from '../frame/controls/ListUnreadable'
import { createOpenRow } from '../frame/controls/openRow'
import { TabScreen } from '../frame/controls/TabScreen'
import { useLanguage } from '../frame/LanguageProvider'
import { useTabHapticFeedback } from '../frame/tabMotion'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { getMonthKey } from './diary/calendarWeeks'
import { DaySheet } from './diary/DaySheet'
import { DiaryHeader } from './diary/DiaryHeader'
import { MonthCalendar } from './diary/MonthCalendar'
import { MonthList } from './diary/MonthList'
import type { RecordRowActions } from './diary/RecordRow'
import { type DayRequest, useDiary } from './diary/useDiary'
import { useMonthReview } from './diary/useMonthReview'
import { type RecordActionsHandle, RecordActionsMenu } from './RecordActionsMenu'
import { type RecordEditorHandle, RecordEditorSheet } from './RecordEditorSheet'
import { MonthlyReviewOverlay } from './review/MonthlyReviewOverlay'

/** The fourth tab: the diary of cooked meals, a month at a time. */
export function RecordPage(request: DayRequest) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { recipes, cookRecords, mealSettings, isLoading, failures, refreshAll } = useDatabase()
  const diary = useDiary(request)
  // Follows the shown month by its YYYY-MM key, such as 2025-03, not by the Date object.
  const review = useMonthReview(getMonthKey(diary.month))
  // Both refs are null until the form and the menu have mounted, hence the ?. in each call.
  const editor = useRef<RecordEditorHandle>(null)
  const menu = useRef<RecordActionsHandle>(null)
  // The initializer runs once, so one holder lasts as long as the page. Calling createOpenRow in
  // the body would give the rows a new one at each render.
  const [openRow] = useState(createOpenRow)
  const actions: RecordRowActions = {
    edit: record => editor.current?.openEdit(record),
    openMenu: (record, touch) => menu.current?.open(record, touch),
    share: record => menu.current?.share(record),
    remove: id => menu.current?.remove(id),
  }
  useTabHapticFeedback('record')
  // The inner function returns close without calling it, so it runs as the cleanup when the page
  // loses focus. Without useCallback the cleanup would also run after each render and shut a row
  // that was just swiped open.
  useFocusEffect(useCallback(() => openRow.close, [openRow]))

  // Later loads replace the records when they are done.
  const isMissing = cookRecords.length === 0 && (isLoading || !!failures.cookRecords)
  // No records while loading gives the spinner, no records after a failed load gives the retry
  // view, and anything else gives the diary, even an empty one. The sheets and the menu stay
  // mounted in all three cases, so the refs keep working.
  return (
    <TabScreen>
      {isMissing && isLoading && (
        <ActivityIndicator size="large" color={colors.primary} style={styles.loading} />
      )}
      {isMissing && !isLoading && <ListUnreadable onRetry={refreshAll} />}
      {!isMissing && (
        <>
          <DiaryHeader month={diary.month} onTurn={diary.turnMonth} onOpenReview={review.open} />
          <MonthList
            records={diary.monthRecords}
            {...{ mealSettings, actions, openRow }}
            calendar={
              <MonthCalendar
                month={diary.month}
                today={diary.today}
                recordsByDay={diary.recordsByDay}
                onOpenDay={diary.openDay}
                onRecordDay={diary.recordDay}
              />
            }
          />
          <FloatingAddButton
            accessibilityLabel={t('record.addRecord')}
            // For today, whichever day was looked at before.
            onPress={() => editor.current?.openCreate()}
          />
        </>
      )}
      <DaySheet
        visible={diary.isDayOpen && !isMissing}
        day={diary.day}
        records={diary.dayRecords}
        {...{ mealSettings, actions, openRow }}
        onAdd={() => editor.current?.openCreate(diary.day)}
        onClose={diary.closeDay}
        onDismissed={diary.dayHasClosed}
      />
      <RecordEditorSheet ref={editor} address="/(tabs)/record" onSaved={diary.showSavedDay} />
      <RecordActionsMenu
        ref={menu}
        route="/(tabs)/record"
        afterHostDismiss={action => {
          // The menu can be opened from a row on the day sheet as well as from the month list, so
          // its action goes through the diary.
          openRow.close()
          diary.runAfterDaySheet(action)
        }}
      />
      <MonthlyReviewOverlay
        visible={review.isOpen}
        month={diary.month}
        records={diary.monthRecords}
        recipes={recipes}
        shuffleNonce={review.shuffles}
        onClose={review.close}
      />
    </TabScreen>
  )
}

const styles = StyleSheet.create({
  loading: { flex: 1, paddingBottom: 120 },
})
