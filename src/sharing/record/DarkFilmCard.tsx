import { StyleSheet, View } from 'react-native'
import { DishName } from './DishName'
import { RecordText } from './RecordText'
import type { RecordCardProps } from './recordSharePayload'
import { SharePhotoMosaic } from './SharePhotoMosaic'
import { Strawberries } from './Strawberries'

/** A frame of a film that is being shot. */
export function DarkFilmCard({ record, width }: RecordCardProps) {
  return (
    <View style={styles.card}>
      <Strawberries left={{ turn: '-16deg', opacity: 0.2 }} right={{ turn: '12deg', opacity: 0.14 }} />
      <View style={styles.header}>
        <RecordText style={styles.film}>FILM REF. 7A06</RecordText>
        <View style={styles.recording}>
          <View style={styles.light} />
          <RecordText style={styles.rec}>REC</RecordText>
        </View>
      </View>
      <View style={styles.photo}>
        <SharePhotoMosaic imageUris={record.images} imageSources={record.imageSources} emptyVariant="dark" />
        <View style={styles.chip}>
          <RecordText style={styles.stamp}>{record.stamp}</RecordText>
        </View>
      </View>
      <View style={styles.rule} />
      <View style={styles.scene}>
        <RecordText style={styles.sceneLabel}>SCENE</RecordText>
        <RecordText numberOfLines={1} style={styles.meal}>
          {`${record.mealIcon} ${record.meal}`}
        </RecordText>
        <DishName style={styles.name} width={width - 32}>
          {record.recipeName}
        </DishName>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 16, paddingTop: 30, backgroundColor: '#121418' },
  // Between the two strawberries at the top.
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 42,
    marginBottom: 16,
  },
  film: { color: '#8D939F', fontSize: 12, lineHeight: 17, fontWeight: '700', letterSpacing: 1.6 },
  recording: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  light: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: '#E65245' },
  rec: { color: '#E8EAEE', fontSize: 12, lineHeight: 17, fontWeight: '700', letterSpacing: 1.2 },
  photo: { aspectRatio: 1, borderRadius: 18, overflow: 'hidden' },
  chip: {
    position: 'absolute',
    left: 16,
    bottom: 14,
    minHeight: 24,
    justifyContent: 'center',
    paddingHorizontal: 9,
    borderRadius: 7,
    backgroundColor: 'rgba(12,14,18,0.78)',
  },
  stamp: { color: '#F1B74D', fontSize: 11, lineHeight: 16, fontWeight: '800', letterSpacing: 0.8 },
  rule: { height: 1, marginTop: 18, backgroundColor: 'rgba(255,255,255,0.12)' },
  scene: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 4, paddingTop: 14 },
  sceneLabel: { color: '#8D939F', fontSize: 11, lineHeight: 15, letterSpacing: 4, marginRight: -4 },
  meal: { color: '#F4F5F7', fontSize: 15, lineHeight: 21, fontWeight: '700' },
  name: { color: '#B4B9C3', fontSize: 13, lineHeight: 19 },
})
