import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, StyleSheet, View } from 'react-native'
import type { CookRecord, MealSetting } from '../../domain/records'
import { IconButton } from '../../frame/controls/IconButton'
import type { OpenRow } from '../../frame/controls/openRow'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetFlatList } from '../../frame/controls/SheetParts'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { monthDayLabel, weekdayLabel } from '../recordLabels'
import { countMeals } from '../recordLists'
import { RecordRow, type RecordRowActions } from './RecordRow'

interface DaySheetProps {
  visible: boolean
  day: string | undefined
  /** The latest first. */
  records: CookRecord[]
  mealSettings: MealSetting[]
  actions: RecordRowActions
  openRow: OpenRow
  onAdd: () => void
  onClose: () => void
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
  const { buttonStyle } = useThemeStyles()
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      // At once, also when the editor takes its place: a quick save wants the sheet back before it has gone.
      onClosing={onClose}
      onDismissed={onDismissed}
      height="90%"
      handle={false}
      stackBehavior="replace"
    >
      <View style={styles.header}>
        <ThemeHeading role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {day && `${monthDayLabel(day, resolvedLanguage)} ${weekdayLabel(day, t)}`}
        </ThemeHeading>
        <IconButton
          icon="close"
          label={t('recipeDetail.close')}
          color={colors.icon}
          onPress={onClose}
          style={{ backgroundColor: colors.surfaceAlt }}
        />
      </View>
      <View style={styles.tiles}>
        <Count label={t('record.statRecords')} count={records.length} />
        <Count label={t('record.statMeals')} count={countMeals(records)} />
      </View>
      <Pressable
        role="button"
        disabled={!day}
        onPress={onAdd}
        style={({ pressed }) => [
          styles.add,
          { backgroundColor: colors.primary },
          buttonStyle,
          pressed && styles.pressed,
        ]}
      >
        <MaterialIcons name="add" size={22} color={colors.onPrimary} />
        <ThemedText style={[styles.addText, { color: colors.onPrimary }]}>{t('record.addRecord')}</ThemedText>
      </Pressable>
      <SheetFlatList
        data={records}
        keyExtractor={record => String(record.id)}
        renderItem={({ item }) => (
          <RecordRow isOnSheet record={item} {...{ mealSettings, actions, openRow }} />
        )}
        ListEmptyComponent={
          <ThemedText style={[styles.empty, { color: colors.textMuted }]}>{t('record.dayEmpty')}</ThemedText>
        }
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
      />
    </Sheet>
  )
}

function Count({ label, count }: { label: string; count: number }) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <View style={[styles.tile, { backgroundColor: colors.surfaceAlt }, cardStyle]}>
      <ThemedText style={[styles.count, { color: colors.primary }]}>{count}</ThemedText>
      <ThemedText style={[styles.countLabel, { color: colors.textMuted }]}>{label}</ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, paddingBottom: 12 },
  title: { flex: 1, fontSize: 20, lineHeight: 28, fontWeight: '700' },
  tiles: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  tile: { flex: 1, alignItems: 'center', paddingVertical: 12, borderRadius: 16 },
  count: { fontSize: 22, lineHeight: 30, fontWeight: '700' },
  countLabel: { fontSize: 13, lineHeight: 18 },
  add: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    margin: 16,
    marginBottom: 4,
    borderRadius: 16,
  },
  addText: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  pressed: { opacity: 0.8 },
  list: { gap: 8, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 24 },
  empty: { paddingVertical: 32, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
