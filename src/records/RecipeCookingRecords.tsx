import { useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import type { CookRecord } from '../domain/records'
import { Card } from '../frame/controls/Card'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { weekdayName } from '../frame/dateLabels'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { type RecordActionsHandle, RecordActionsMenu } from './RecordActionsMenu'
import { RecordThumbnail } from './RecordThumbnail'
import { getRecipeRecords } from './recordLists'
import { getCookRecordTime } from './recordTimes'

interface RecipeCookingRecordsProps {
  recipeId: number
  onCreate: () => void
  onEdit: (record: CookRecord) => void
}

/** How a recipe went each time it was cooked. */
export function RecipeCookingRecords({ recipeId, onCreate, onEdit }: RecipeCookingRecordsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const { cookRecords } = useDatabase()
  const records = getRecipeRecords(cookRecords, recipeId)
  const menu = useRef<RecordActionsHandle>(null)
  return (
    <>
      <MainButton icon="edit-note" label={t('recipes.writeCookRecord')} onPress={onCreate} />
      <Card>
        {records[0] ? (
          <>
            <ThemedText style={[styles.count, { color: colors.text }]}>
              {t('recipes.cookedCount', records.length)}
            </ThemedText>
            <ThemedText style={[styles.detail, { color: colors.textMuted }]}>
              {`${t('recipes.lastCooked')}  ${records[0].date}`}
            </ThemedText>
          </>
        ) : (
          <ThemedText style={[styles.none, { color: colors.textMuted }]}>
            {t('recipes.noCookRecords')}
          </ThemedText>
        )}
      </Card>
      {records.map(record => (
        <Pressable
          key={record.id}
          role="button"
          onPress={() => onEdit(record)}
          onLongPress={({ nativeEvent }) => menu.current?.open(record, nativeEvent)}
          style={({ pressed }) => [
            styles.record,
            { backgroundColor: colors.surface },
            cardStyle,
            pressed && styles.pressed,
          ]}
        >
          <RecordThumbnail record={record} size={72} />
          <View style={styles.texts}>
            <View style={styles.day}>
              <ThemedText style={[styles.date, { color: colors.text }]}>{record.date}</ThemedText>
              <ThemedText style={[styles.mood, { color: colors.text }]}>{record.mood}</ThemedText>
            </View>
            <ThemedText style={[styles.detail, { color: colors.textMuted }]}>
              {`${weekdayName(record.date, t)} · ${getCookRecordTime(record.createdAt)}`}
            </ThemedText>
            {!!record.note && (
              <ThemedText numberOfLines={2} style={[styles.note, { color: colors.textSecondary }]}>
                {record.note}
              </ThemedText>
            )}
          </View>
        </Pressable>
      ))}
      <RecordActionsMenu ref={menu} route="/(modals)/RecipeDetail" />
    </>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  count: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
  detail: { fontSize: 13, lineHeight: 18 },
  none: { fontSize: 14, lineHeight: 20 },
  record: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  day: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  date: { fontSize: 15, lineHeight: 21, fontWeight: '600', fontVariant: ['tabular-nums'] },
  mood: { fontSize: 16, lineHeight: 21 },
  note: { fontSize: 13, lineHeight: 19 },
})
