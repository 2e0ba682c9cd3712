/*
 * Draws a record's cover photo in a square of the given size, and hands over an icon as the
 * placeholder for the picture.
 */
import { StyleSheet, View } from 'react-native'
import type { CookRecord } from '../domain/records'
import { Icon } from '../frame/controls/Icon'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { RecordImage } from './RecordImage'
import { CUTOUT_THUMB_STROKE_WIDTH } from './recordPhotos'

/** A record's cover in a list. */
export function RecordThumbnail({ record, size }: { record: CookRecord; size: number }) {
  const colors = useThemeColors()
  return (
    <View style={[styles.frame, { width: size, height: size, backgroundColor: colors.surfaceMuted }]}>
      <RecordImage
        uri={record.image}
        record={record}
        strokeOffset={CUTOUT_THUMB_STROKE_WIDTH}
        style={StyleSheet.absoluteFill}
        placeholder={<Icon name="restaurant" size={22} color={colors.icon} />}
      />
    </View>
  )
}

/**
 * The photo is stretched over the frame with absolute positioning, so overflow hidden is what
 * gives it the rounded corners.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: 12, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
})
