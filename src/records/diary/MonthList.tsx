import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactElement } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { CookRecord, MealSetting } from '../../domain/records'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import type { OpenRow } from '../../frame/controls/openRow'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { monthDayLabel } from '../recordLabels'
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
  const { resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  return (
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
      ListEmptyComponent={<EmptyMonth />}
      initialNumToRender={6}
      maxToRenderPerBatch={4}
      windowSize={5}
      showsVerticalScrollIndicator={false}
      // The last record can be scrolled clear of the add button.
      contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 120 }]}
    />
  )
}

function EmptyMonth() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.empty}>
      {illustrated ? (
        <IllustratedIcon name="bowl" size={64} />
      ) : (
        <MaterialIcons name="restaurant" size={48} color={colors.borderStrong} />
      )}
      <ThemedText style={[styles.emptyText, { color: colors.textMuted }]}>
        {t('record.monthEmpty')}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16 },
  entry: { gap: 8 },
  day: { paddingTop: 10, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  empty: { alignItems: 'center', gap: 8, paddingVertical: 32 },
  // Two lines of about the same length in every language.
  emptyText: { maxWidth: 270, fontSize: 14, lineHeight: 21, textAlign: 'center' },
})
