/*
 * Draws one photo as a button that fills its parent and reports presses, leaving the selection to
 * whoever renders it.
 */
import { Pressable, StyleSheet } from 'react-native'
import { RecordImage } from '../RecordImage'
import type { Emphasis } from './monthReview'

interface PhotoTileProps {
  uri: string
  /** The dish on it. */
  dish: string
  /**
   * Only 'dimmed' changes the look; 'marked' and undefined both leave the photo at full opacity.
   */
  emphasis: Emphasis
  isSelected: boolean
  onPress: () => void
}

export function PhotoTile({ uri, dish, emphasis, isSelected, onPress }: PhotoTileProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={dish}
      aria-selected={isSelected}
      onPress={onPress}
      style={[styles.photo, emphasis === 'dimmed' && styles.dimmed]}
    >
      <RecordImage uri={uri} resizeMode="cover" style={StyleSheet.absoluteFill} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  photo: { flex: 1, overflow: 'hidden' },
  dimmed: { opacity: 0.26 },
})
