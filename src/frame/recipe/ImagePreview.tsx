import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { Icon } from '../controls/Icon'
import { Picture } from '../controls/Picture'
import { useLanguage } from '../LanguageProvider'

/** A picture over the whole screen, for as long as there is one. */
export function ImagePreview({ uri, onClose }: { uri: string | null; onClose: () => void }) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  const [latestUri, setLatestUri] = useState(uri)
  // The picture stays while the window fades out.
  if (uri && uri !== latestUri) setLatestUri(uri)
  return (
    <OverlayWindow visible={uri !== null} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('recipeDetail.closePreview')}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View style={styles.picture}>
        <Picture uri={latestUri} resizeMode="contain" style={styles.fill} />
      </View>
      <Pressable
        role="button"
        accessibilityLabel={t('recipeDetail.close')}
        onPress={onClose}
        style={[styles.close, { top: insets.top + 12 }]}
      >
        <Icon name="close" size={24} color="#ffffff" />
      </Pressable>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(8, 8, 8, 0.96)' },
  picture: { flex: 1, pointerEvents: 'none' },
  fill: { width: '100%', height: '100%' },
  close: {
    position: 'absolute',
    right: 16,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.18)',
  },
})
