import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { RemovePictureButton } from '../../frame/controls/RemovePictureButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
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
      <AddCell
        title={t('record.addImage')}
        hint={t('record.captureMoment')}
        {...{ isAdding, onAdd }}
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
      <AddCell title={t('common.add')} {...{ isAdding, onAdd }} style={{ width: side, height: side }} />
    </ScrollView>
  )
}

interface AddCellProps {
  title: string
  hint?: string
  isAdding: boolean
  onAdd: () => void
  style: { width?: number; height: number }
}

function AddCell({ title, hint, isAdding, onAdd, style }: AddCellProps) {
  const colors = useThemeColors()
  const { illustrated, fieldStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      disabled={isAdding}
      onPress={onAdd}
      style={({ pressed }) => [
        styles.add,
        { borderColor: colors.borderStrong, backgroundColor: colors.surfaceAlt },
        fieldStyle,
        !illustrated && styles.dashed,
        style,
        (pressed || isAdding) && styles.dimmed,
      ]}
    >
      {illustrated ? (
        <IllustratedIcon name="camera" size={32} />
      ) : (
        <MaterialIcons name="photo-camera" size={26} color={colors.primary} />
      )}
      <ThemedText style={[styles.title, { color: colors.text }]}>{title}</ThemedText>
      {hint && <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{hint}</ThemedText>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The photos scroll up to the edges of the sheet.
  strip: { marginHorizontal: -16 },
  photos: { gap: 10, paddingHorizontal: 16 },
  photo: { flex: 1, borderRadius: 14, overflow: 'hidden' },
  add: { alignItems: 'center', justifyContent: 'center', gap: 2, borderWidth: 1, borderRadius: 14 },
  dashed: { borderStyle: 'dashed' },
  dimmed: { opacity: 0.6 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 17 },
})
