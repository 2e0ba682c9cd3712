/*
 * Lists the records of one day on a sheet, under two counts and an add button. It keeps no state
 * of its own: visibility, day and records come in as props, and what the user does goes out
 * through the callbacks and the row actions. The close button, the start of closing and the
 * sheet's own close request share one onClose, so its owner must bear being called again for a
 * sheet that is already closing.
 */
import { StyleSheet, View } from 'react-native'
import type { CookRecord, MealSetting } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { MainButton } from '../../frame/controls/MainButton'
import type { OpenRow } from '../../frame/controls/openRow'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetHeader } from '../../frame/controls/SheetHeader'
import { SheetFlatList } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { monthDayLabel, weekdayName } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { countMeals } from '../recordLists'
import { RecordRow, type RecordRowActions } from './RecordRow'

interface DaySheetProps {
  visible: boolean
  /**
   * Undefined until a day has been chosen. The sheet then has no title and the add button is
   * disabled.
   */
  day: string | undefined
  /** The latest first. */
  records: CookRecord[]
  mealSettings: MealSetting[]
  actions: RecordRowActions
  openRow: OpenRow
  onAdd: () => void
  onClose: () => void
  /**
   * For when the sheet has gone, which is later than onClose. Work that has to wait for that
   * moment belongs here.
   */
  onDismissed: () => void
}

/** What was cooked on one day. */
export function DaySheet({
  visible,
  day,
  records,
  mealSettings,
  actions,
  openRow,
  onAdd,
  onClose,
  onDismissed,
}: DaySheetProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  // A missing day passes through the && as undefined, so no label is built from it.
  const title = day && `${monthDayLabel(day, resolvedLanguage)} ${weekdayName(day, t)}`
  return (
    <Sheet
      visible={visible}
      label={title}
      onClose={onClose}
      // At once, also when the editor takes its place: a quick save wants the sheet back before it has gone.
      onClosing={onClose}
      onDismissed={onDismissed}
      height="90%"
      handle={false}
      stackBehavior="replace"
    >
      <SheetHeader title={title} closeLabel={t('recipeDetail.close')} onClose={onClose} />
      <View style={styles.tiles}>
        <Count label={t('record.statRecords')} count={records.length} />
        <Count label={t('record.statMeals')} count={countMeals(records)} />
      </View>
      <MainButton
        icon="add"
        label={t('record.addRecord')}
        disabled={!day}
        onPress={onAdd}
        style={styles.add}
      />
      <SoftEdge onSheet />
      <SheetFlatList
        data={records}
        keyExtractor={record => String(record.id)}
        renderItem={({ item }) => (
          <RecordRow isOnSheet record={item} {...{ mealSettings, actions, openRow }} />
        )}
        ListEmptyComponent={
          <ThemedText style={[styles.empty, { color: colors.textSecondary }]}>
            {t('record.dayEmpty')}
          </ThemedText>
        }
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
      />
    </Sheet>
  )
}

/**
 * One tile of the pair. The figures can differ, as the first is the plain number of records and
 * the second is what countMeals makes of them.
 */
function Count({ label, count }: { label: string; count: number }) {
  const colors = useThemeColors()
  return (
    <Card onSheet style={styles.tile}>
      <ThemedText style={[styles.count, { color: colors.primary }]}>{count}</ThemedText>
      <ThemedText style={[styles.countLabel, { color: colors.textSecondary }]}>{label}</ThemedText>
    </Card>
  )
}

/**
 * The tiles share the width evenly: on a sheet 360 wide, 32 of padding and a gap of 12 leave (360
 * - 32 - 12) / 2 = 158 for each. The list's top padding is SOFT_EDGE, which keeps its first row
 * that far below the edge above it.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  tile: { flex: 1, alignItems: 'center', paddingVertical: 12 },
  count: { fontSize: 22, lineHeight: 30, fontWeight: '700' },
  countLabel: { fontSize: 13, lineHeight: 18 },
  add: { margin: 16, marginBottom: 4 },
  list: { gap: 8, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 24 },
  empty: { paddingVertical: 32, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
