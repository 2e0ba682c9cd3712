import { StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { MealBadge } from '../cards/MealBadge'
import { DishName } from './DishName'
import { RecordText } from './RecordText'
import type { RecordCardProps } from './recordSharePayload'
import { SharePhotoMosaic } from './SharePhotoMosaic'

/** The first page of an article. */
export function MagazineCard({ record, width }: RecordCardProps) {
  const { t } = useLanguage()
  return (
    <View style={styles.card}>
      <View style={styles.tag}>
        <RecordText style={styles.tagText}>DAILY TABLE</RecordText>
      </View>
      <DishName style={styles.title} width={width - 40} lines={2}>
        {record.recipeName}
      </DishName>
      <View style={styles.meal}>
        <MealBadge emoji={record.mealIcon} size={19} />
        <RecordText numberOfLines={1} style={styles.mealText}>
          {`${record.meal} · ${record.shortDate}`}
        </RecordText>
      </View>
      <View style={styles.photo}>
        <SharePhotoMosaic imageUris={record.images} imageSources={record.imageSources} emptyIconSize={40} />
      </View>
      <View style={styles.rule} />
      <View style={styles.end}>
        <RecordText numberOfLines={2} style={styles.quote}>
          {`“${record.note.trim() || t('recordCard.magazineNote')}”`}
        </RecordText>
        <RecordText style={styles.stamp}>{record.stamp}</RecordText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 20, paddingTop: 22, backgroundColor: '#F7EFE8' },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: '#EBD5C5',
  },
  tagText: { color: '#8E4B2F', fontSize: 10, lineHeight: 14, fontWeight: '800', letterSpacing: 1.6 },
  title: { marginTop: 10, color: '#2E211A', fontSize: 24, lineHeight: 31, fontWeight: '900' },
  meal: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 4 },
  mealText: { flexShrink: 1, color: '#7B5B48', fontSize: 13, lineHeight: 19, fontWeight: '700' },
  photo: { aspectRatio: 1.08, marginTop: 14, borderRadius: 16, overflow: 'hidden' },
  rule: { height: 1, marginTop: 16, backgroundColor: '#DFCBBD' },
  end: { flexGrow: 1, justifyContent: 'center', gap: 8, paddingTop: 12 },
  quote: { color: '#5B4335', fontSize: 14, lineHeight: 21 },
  stamp: { color: '#83634F', fontSize: 11, lineHeight: 15, letterSpacing: 1.2 },
})
