import { StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { MealBadge } from '../cards/MealBadge'
import { DishName } from './DishName'
import { RecordText } from './RecordText'
import type { RecordCardProps } from './recordSharePayload'
import { SharePhotoMosaic } from './SharePhotoMosaic'
import { Strawberries } from './Strawberries'

/** A page of a bright diary. */
export function LightCard({ record, width }: RecordCardProps) {
  const { t } = useLanguage()
  const side = Math.min(286, Math.max(196, width - 62))
  return (
    <View style={styles.card}>
      <Strawberries left={{ turn: '-18deg', opacity: 0.12 }} right={{ turn: '10deg', opacity: 0.09 }} />
      <View style={styles.header}>
        <View>
          <RecordText style={styles.date}>{record.longDate}</RecordText>
          <RecordText style={styles.weekday}>{record.weekday}</RecordText>
        </View>
        <View style={styles.meal}>
          <MealBadge emoji={record.mealIcon} size={29} />
          <RecordText numberOfLines={1} style={styles.mealName}>
            {record.meal}
          </RecordText>
        </View>
      </View>
      <View style={[styles.photo, { width: side, height: side }]}>
        <SharePhotoMosaic imageUris={record.images} imageSources={record.imageSources} emptyIconSize={40} />
      </View>
      <View style={styles.panel}>
        <DishName style={styles.name} width={width - 72}>
          {record.recipeName}
        </DishName>
        <RecordText numberOfLines={2} style={[styles.note, !record.note && styles.noNote]}>
          {record.note || t('recordCard.lightNote')}
        </RecordText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 20, paddingTop: 24, gap: 16, backgroundColor: '#F2F1EF' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  date: { color: '#2A2723', fontSize: 18, lineHeight: 25, fontWeight: '800' },
  weekday: { color: '#6B655D', fontSize: 12, lineHeight: 17 },
  meal: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  mealName: { flexShrink: 1, color: '#2A2723', fontSize: 16, lineHeight: 22, fontWeight: '700' },
  photo: { alignSelf: 'center', borderRadius: 22, overflow: 'hidden' },
  panel: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 18,
    backgroundColor: '#F7E5D8',
  },
  name: { color: '#3B2A20', fontSize: 16, lineHeight: 22, fontWeight: '800' },
  note: { color: '#6F5747', fontSize: 13, lineHeight: 19 },
  noNote: { color: '#7A6252' },
})
