import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Picture } from '../controls/Picture'
import { useThemeColors } from '../theme/useThemeColors'

interface PreviewablePictureProps {
  uri: string | undefined
  accessibilityLabel: string
  onPreview: (uri: string) => void
  /** Shows all of it already in the frame. */
  isWhole?: boolean
  style: StyleProp<ViewStyle>
  /** Shown when there is no picture or its file is gone. */
  placeholder: ReactNode
}

/** A picture that fills its frame and shows whole at a touch. */
export function PreviewablePicture({
  uri,
  accessibilityLabel,
  onPreview,
  isWhole = false,
  style,
  placeholder,
}: PreviewablePictureProps) {
  const colors = useThemeColors()
  const [brokenUri, setBrokenUri] = useState<string>()
  const frame = [styles.frame, { backgroundColor: colors.surfaceAlt }, style]
  if (!uri || uri === brokenUri) return <View style={frame}>{placeholder}</View>
  return (
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      onPress={() => onPreview(uri)}
      style={frame}
    >
      <Picture
        uri={uri}
        resizeMode={isWhole ? 'contain' : 'cover'}
        resizeMethod="resize"
        onError={() => setBrokenUri(uri)}
        style={StyleSheet.absoluteFill}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
})
