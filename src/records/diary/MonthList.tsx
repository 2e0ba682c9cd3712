/*
 * Lists a month's records in one flat list that has the calendar as its header, so both scroll
 * together. There are no sections: a heading appears where a record's date differs from the one
 * before, so records of the same day must stand next to each other.
 */
import type { ReactElement } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { CookRecord, MealSetting } from '../../domain/records'
import { NothingHere } from '../../frame/controls/NothingHere'
import type { OpenRow } from '../../frame/controls/openRow'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { monthDayLabel } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecordRow, type RecordRowActions } from './RecordRow'

interface MonthListProps {
  /** The latest first. */
  records: CookRecord[]
  mealSettings: MealSetting[]
  actions: RecordRowActions
  openRow: OpenRow
  /** Scrolls away above the list. */
  calendar: ReactElement
}

/** The records of a month under the days on which they were cooked. */
export function MonthList({ records, mealSettings, actions, openRow, calendar }: MonthListProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  // The inset adds to the room below the last record: with an inset of 34 it is 34 + 120 = 154.
  const insets = useSafeAreaInsets()
  // For the dates 03-09, 03-05 and 03-05, the first two entries get a heading and the third gets
  // none. Before index 0 there is no record, so the comparison is with undefined and the first
  // entry has a heading too. The small batch numbers limit how many rows with photos are drawn at
  // a time.
  return (
    <>
      <SoftEdge />
      <FlatList
        data={records}
        keyExtractor={record => String(record.id)}
        renderItem={({ item, index }) => (
          <View style={styles.entry}>
            {item.date !== records[index - 1]?.date && (
              <ThemedText role="heading" style={[styles.day, { color: colors.textSecondary }]}>
                {monthDayLabel(item.date, resolvedLanguage)}
              </ThemedText>
            )}
            <RecordRow record={item} {...{ mealSettings, actions, openRow }} />
          </View>
        )}
        ListHeaderComponent={calendar}
        ListEmptyComponent={<NothingHere icon="restaurant" drawing="bowl" hint={t('record.monthEmpty')} />}
        initialNumToRender={6}
        maxToRenderPerBatch={4}
        windowSize={5}
        showsVerticalScrollIndicator={false}
        // The last record can be scrolled clear of the add button.
        contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 120 }]}
      />
    </>
  )
}

/**
 * The gap of 8 and the heading's padding of 10 set a new day 18 below the last row.
 */
const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  entry: { gap: 8 },
  day: { paddingTop: 10, fontSize: 14, lineHeight: 20, fontWeight: '600' },
})
