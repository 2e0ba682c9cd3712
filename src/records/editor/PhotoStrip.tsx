import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AddPictureTile } from '../../frame/controls/AddPictureTile'
import { RemovePictureButton } from '../../frame/controls/RemovePictureButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecordImage } from '../RecordImage'
import type { RecordForm } from './recordForm'

interface PhotoStripProps extends Pick<RecordForm, 'photos' | 'photoSources'> {
  isAdding: boolean
  onAdd: () => void
  onRemove: (photo: string) => void
}

/** The photos of the form side by side, and the way to add more. */
export function PhotoStrip({ photos, photoSources, isAdding, onAdd, onRemove }: PhotoStripProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const side = Math.max(94, Math.floor((useWindowDimensions().width - 64) / 3))
  if (photos.length === 0) {
    return (
      <AddPictureTile
        title={t('record.addImage')}
        hint={t('record.captureMoment')}
        disabled={isAdding}
        onPress={onAdd}
        style={{ height: side }}
      />
    )
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.photos}
    >
      {photos.map(photo => (
        <View key={photo} style={{ width: side, height: side }}>
          <View style={[styles.photo, { backgroundColor: colors.surfaceMuted }]}>
            <RecordImage
              uri={photo}
              record={{ imageSources: photoSources }}
              style={StyleSheet.absoluteFill}
            />
          </View>
          <RemovePictureButton onPress={() => onRemove(photo)} />
        </View>
      ))}
      <AddPictureTile
        title={t('common.add')}
        disabled={isAdding}
        onPress={onAdd}
        style={{ width: side, height: side }}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // The photos scroll up to the edges of the sheet.
  strip: { marginHorizontal: -16 },
  photos: { gap: 10, paddingHorizontal: 16 },
  photo: { flex: 1, borderRadius: 14, overflow: 'hidden' },
})
