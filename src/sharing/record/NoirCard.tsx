import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { DishName } from './DishName'
import { RecordText } from './RecordText'
import type { RecordCardProps } from './recordSharePayload'
import { SharePhotoMosaic } from './SharePhotoMosaic'

/** Dinner by a single lamp. */
export function NoirCard({ record, width }: RecordCardProps) {
  const { t } = useLanguage()
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <RecordText numberOfLines={1} style={styles.meal}>
          {`${record.mealIcon} ${record.meal}`}
        </RecordText>
        <RecordText style={styles.date}>{record.shortDate}</RecordText>
      </View>
      <View style={styles.photo}>
        <SharePhotoMosaic imageUris={record.images} imageSources={record.imageSources} emptyVariant="dark" />
        <LinearGradient
          colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.46)', 'rgba(0,0,0,0.46)']}
          locations={[0, 0.5, 1]}
          style={styles.veil}
        />
        <DishName style={styles.name} width={width - 68}>
          {record.recipeName}
        </DishName>
      </View>
      <View style={styles.panel}>
        <RecordText style={styles.label}>{t('record.note')}</RecordText>
        <RecordText numberOfLines={3} style={styles.note}>
          {record.note.trim() || t('recordCard.noirNote')}
        </RecordText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 20, paddingTop: 22, gap: 14, backgroundColor: '#0F1114' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  meal: { flexShrink: 1, color: '#EACCA9', fontSize: 13, lineHeight: 19, fontWeight: '700' },
  date: { color: '#9A9DA5', fontSize: 12, lineHeight: 17 },
  photo: { aspectRatio: 1.03, borderRadius: 18, overflow: 'hidden' },
  veil: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '50%' },
  name: {
    position: 'absolute',
    left: 14,
    right: 14,
    bottom: 12,
    color: '#FFFFFF',
    fontSize: 19,
    lineHeight: 26,
    fontWeight: '800',
    textShadowColor: 'rgba(0,0,0,0.5)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 6,
  },
  panel: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: 16,
    paddingVertical: 13,
    borderRadius: 16,
    backgroundColor: '#1A1D22',
  },
  label: {
    color: '#8A8D95',
    fontSize: 10,
    lineHeight: 14,
    letterSpacing: 1.6,
    textTransform: 'uppercase',
  },
  note: { color: '#DADCE1', fontSize: 13, lineHeight: 20 },
})
