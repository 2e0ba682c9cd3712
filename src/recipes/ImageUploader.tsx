import { useContext, useState } from 'react'
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { persistImageUri } from '../data/pictureFiles'
import { Icon } from '../frame/controls/Icon'
import { IllustratedIcon } from '../frame/controls/IllustratedIcon'
import { Picture } from '../frame/controls/Picture'
import { type PictureSource, PictureSourceSheet } from '../frame/controls/PictureSourceSheet'
import { tellIfStorageFull } from '../frame/currentTexts'
import { PickForPlace } from '../frame/interruptedForm'
import { useLanguage } from '../frame/LanguageProvider'
import { useTheme } from '../frame/theme/ThemeProvider'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useOneAtATime } from '../frame/useOneAtATime'
import { OverlayWindow } from '../platform/OverlayWindow'
import type { PickResult } from '../platform/picker'

interface ImageUploaderProps {
  /** Tells the pictures of one form apart. */
  place: string
  imageUri?: string
  /** Receives the address of the app's own copy: the picked file itself may not last. */
  onImageSelected: (uri: string) => void
  onImageDeleted?: () => void
  /** Width and height of the frame that the user crops to. */
  aspectRatio?: [number, number]
  style?: StyleProp<ViewStyle>
  placeholderIconSize?: number
  placeholderIconColor?: string
  deleteIconSize?: number
  deleteIconColor?: string
  /** Called before the sheet rises, for example to put the keyboard away. */
  onBeforeOpenSourcePicker?: () => void
}

const KEYBOARD_LEAVES_MS = 80

/** The place of one picture in a form. It keeps nothing: its owner stores what the callbacks hand back. */
export default function ImageUploader({
  place,
  imageUri,
  onImageSelected,
  onImageDeleted,
  aspectRatio = [1, 1],
  style,
  placeholderIconSize = 32,
  placeholderIconColor,
  deleteIconSize = 24,
  deleteIconColor = '#ff3b30',
  onBeforeOpenSourcePicker,
}: ImageUploaderProps) {
  const { t } = useLanguage()
  const { colorScheme } = useTheme()
  const { illustrated } = useThemeStyles()
  const colors = useThemeColors()
  const [choosing, setChoosing] = useState(false)
  const [previewing, setPreviewing] = useState(false)
  // A picture whose file is gone leaves its place to another.
  const [brokenUri, setBrokenUri] = useState<string>()
  const pickForPlace = useContext(PickForPlace)
  const { run } = useOneAtATime()

  function openSourcePicker() {
    if (!onBeforeOpenSourcePicker) return setChoosing(true)
    onBeforeOpenSourcePicker()
    setTimeout(() => setChoosing(true), KEYBOARD_LEAVES_MS)
  }

  async function pick(from: PictureSource) {
    try {
      const uri = await keepPicked(await pickForPlace(place, { from, crop: aspectRatio, quality: 0.8 }))
      if (uri) onImageSelected(uri)
    } catch (error) {
      console.error('pickForPlace error:', error)
      tellIfStorageFull(error)
    }
    setChoosing(false)
  }

  return (
    <View style={[styles.frame, { aspectRatio: aspectRatio[0] / aspectRatio[1] }, style]}>
      {imageUri && imageUri !== brokenUri ? (
        <>
          <Pressable
            role="button"
            accessibilityLabel={t('record.image')}
            onPress={() => setPreviewing(true)}
            style={styles.fill}
          >
            <Picture
              uri={imageUri}
              style={styles.fill}
              resizeMode="cover"
              onError={() => setBrokenUri(imageUri)}
            />
          </Pressable>
          <Pressable
            role="button"
            accessibilityLabel={t('common.delete')}
            hitSlop={6}
            onPress={onImageDeleted}
            style={[styles.delete, colorScheme === 'dark' ? styles.darkBacking : styles.lightBacking]}
          >
            <Icon name="delete" size={deleteIconSize} color={deleteIconColor} />
          </Pressable>
        </>
      ) : (
        <Pressable
          role="button"
          accessibilityLabel={t('record.addImage')}
          onPress={openSourcePicker}
          style={[styles.fill, styles.placeholder]}
        >
          {illustrated ? (
            <IllustratedIcon name="camera" size={placeholderIconSize} />
          ) : (
            <Icon
              name="add-a-photo"
              size={placeholderIconSize}
              color={placeholderIconColor ?? colors.primary}
            />
          )}
        </Pressable>
      )}
      <PictureSourceSheet
        visible={choosing}
        onClose={() => setChoosing(false)}
        onChoose={from => run(() => pick(from))}
      />
      <ImagePreview visible={previewing} uri={imageUri} onClose={() => setPreviewing(false)} />
    </View>
  )
}

/** Gives nothing when the user chose no picture or the camera is refused. */
export async function keepPicked(picked: PickResult): Promise<string | undefined> {
  return picked.status === 'picked' && picked.uris[0] ? persistImageUri(picked.uris[0]) : undefined
}

function ImagePreview({ visible, uri, onClose }: { visible: boolean; uri?: string; onClose: () => void }) {
  const { t } = useLanguage()
  const { overlay } = useThemeColors()
  const { width, height } = useWindowDimensions()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.back')}
        onPress={onClose}
        style={[styles.preview, { backgroundColor: overlay }]}
      >
        <Picture uri={uri} resizeMode="contain" style={{ width, height: height * 0.8 }} />
      </Pressable>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  placeholder: { alignItems: 'center', justifyContent: 'center' },
  delete: { position: 'absolute', right: 6, bottom: 6, padding: 5, borderRadius: 24 },
  lightBacking: { backgroundColor: 'rgba(255, 255, 255, 0.94)' },
  darkBacking: { backgroundColor: 'rgba(23, 26, 33, 0.94)' },
  preview: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
