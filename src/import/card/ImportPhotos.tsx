import { useContext, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import { AddPictureTile } from '../../frame/controls/AddPictureTile'
import { type PictureSource, PictureSourceSheet } from '../../frame/controls/PictureSourceSheet'
import { RemovePictureButton } from '../../frame/controls/RemovePictureButton'
import { tellIfStorageFull } from '../../frame/currentTexts'
import { PickForPlace } from '../../frame/interruptedForm'
import { useLanguage } from '../../frame/LanguageProvider'
import { ImagePreview } from '../../frame/recipe/ImagePreview'
import { PreviewablePicture } from '../../frame/recipe/PreviewablePicture'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { firstTouchOnly } from '../../platform/doubleTouch'
import { showToast } from '../../platform/toast'
import { type ImportImage, MOST_IMPORT_IMAGES } from '../importInput'
import { IMPORT_PHOTOS, withImages, withoutImage } from './importImages'

const onFirstTouch = firstTouchOnly()

interface ImportPhotosProps {
  images: ImportImage[]
  onChange: (update: (images: ImportImage[]) => ImportImage[]) => void
}

/** The photos that a recipe is to be read from, side by side, and the way to add more. */
export function ImportPhotos({ images, onChange }: ImportPhotosProps) {
  const { t } = useLanguage()
  const [isChoosingSource, setIsChoosingSource] = useState(false)
  const [previewUri, setPreviewUri] = useState<string | null>(null)
  const pickForPlace = useContext(PickForPlace)
  const { run, isBusy } = useOneAtATime()

  function openSourceSheet() {
    Keyboard.dismiss()
    requestAnimationFrame(() => setIsChoosingSource(true))
  }

  async function addPhotos(from: PictureSource) {
    setIsChoosingSource(false)
    try {
      const options = { from, limit: Number.POSITIVE_INFINITY, quality: 0.8 }
      const picked = await pickForPlace(IMPORT_PHOTOS, options)
      if (picked.status !== 'picked') return
      onChange(withImages(picked.uris))
      if (images.length + picked.uris.length > MOST_IMPORT_IMAGES) {
        showToast(t('importFailures.tooManyPhotos'))
      }
    } catch (error) {
      console.warn('No photo added:', error)
      tellIfStorageFull(error)
    }
  }

  return (
    <>
      {images.length === 0 ? (
        <AddPictureTile
          title={t('recipes.importAddImage')}
          disabled={isBusy}
          onPress={openSourceSheet}
          testID="import-image-empty-add"
          style={styles.first}
        />
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={styles.strip}
          contentContainerStyle={styles.photos}
        >
          {images.map(({ id, localUri, order }) => (
            <View key={id} testID={`import-image-thumbnail-${id}`}>
              <PreviewablePicture
                uri={localUri}
                accessibilityLabel={t('recipes.importPreviewImage', order + 1)}
                onPreview={setPreviewUri}
                placeholder={null}
                style={styles.photo}
              />
              <RemovePictureButton
                label={`${t('common.delete')} ${order + 1}`}
                onPress={() => onFirstTouch(() => onChange(withoutImage(id)))}
                testID={`import-image-delete-${id}`}
              />
            </View>
          ))}
          {images.length < MOST_IMPORT_IMAGES && (
            <AddPictureTile
              title={t('common.add')}
              disabled={isBusy}
              onPress={openSourceSheet}
              testID="import-image-trailing-add"
              style={styles.photo}
            />
          )}
        </ScrollView>
      )}
      <PictureSourceSheet
        visible={isChoosingSource}
        onClose={() => setIsChoosingSource(false)}
        onChoose={from => run(() => addPhotos(from))}
      />
      <ImagePreview uri={previewUri} onClose={() => setPreviewUri(null)} />
    </>
  )
}

const styles = StyleSheet.create({
  first: { height: 100 },
  // The photos scroll up to the edges of the card.
  strip: { marginHorizontal: -16 },
  photos: { gap: 10, paddingHorizontal: 16 },
  photo: { width: 100, height: 100, borderRadius: 14 },
})
