import { StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { MealBadge } from '../cards/MealBadge'
import { DishName } from './DishName'
import { RecordText } from './RecordText'
import type { RecordCardProps } from './recordSharePayload'
import { SharePhotoMosaic } from './SharePhotoMosaic'

/** A note that is taped to the kitchen wall. */
export function KitchenMemoCard({ record, width }: RecordCardProps) {
  const { t } = useLanguage()
  return (
    <View style={styles.card}>
      <View style={[styles.tape, { left: 28, transform: [{ rotate: '-16deg' }] }]} />
      <View style={[styles.tape, { right: 28, transform: [{ rotate: '14deg' }] }]} />
      <RecordText style={styles.heading}>{t('recordCard.memo')}</RecordText>
      <Entry label={t('record.date')} value={record.longDate} />
      <Entry label={t('record.mealType')} emoji={record.mealIcon} value={record.meal} />
      <View style={styles.photo}>
        <SharePhotoMosaic imageUris={record.images} imageSources={record.imageSources} />
      </View>
      <DishName style={styles.name} width={width - 40}>
        {record.recipeName}
      </DishName>
      <View style={styles.rule} />
      <RecordText numberOfLines={3} style={styles.note}>
        {record.note.trim() || t('recordCard.memoNote')}
      </RecordText>
    </View>
  )
}

function Entry({ label, emoji, value }: { label: string; emoji?: string; value: string }) {
  return (
    <View style={styles.entry}>
      <RecordText style={styles.label}>{label}</RecordText>
      <View style={styles.value}>
        {emoji && <MealBadge emoji={emoji} size={20} />}
        <RecordText numberOfLines={1} style={styles.valueText}>
          {value}
        </RecordText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 20, paddingTop: 34, backgroundColor: '#F4F2E9' },
  tape: {
    position: 'absolute',
    top: 14,
    width: 72,
    height: 18,
    borderRadius: 2,
    backgroundColor: 'rgba(214,190,130,0.5)',
  },
  heading: {
    marginBottom: 10,
    color: '#3A3A2E',
    fontSize: 22,
    lineHeight: 30,
    fontWeight: '800',
    textAlign: 'center',
  },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 3,
  },
  label: {
    color: '#6A6856',
    fontSize: 11,
    lineHeight: 16,
    letterSpacing: 1.4,
    textTransform: 'uppercase',
  },
  value: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5 },
  valueText: { flexShrink: 1, color: '#45443A', fontSize: 14, lineHeight: 20, fontWeight: '600' },
  photo: { aspectRatio: 1.1, marginTop: 10, borderRadius: 12, overflow: 'hidden' },
  name: { marginTop: 14, color: '#33332A', fontSize: 17, lineHeight: 24, fontWeight: '800' },
  rule: { height: 1, marginVertical: 8, backgroundColor: '#D8D4C1' },
  note: { color: '#5F5D4F', fontSize: 13, lineHeight: 20 },
})
