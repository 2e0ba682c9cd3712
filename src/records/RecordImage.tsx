import type { ComponentProps } from 'react'
import type { CookRecord } from '../domain/records'
import { Picture } from '../frame/controls/Picture'
import { CUTOUT_STROKE_WIDTH, resolveRecordImageSourceUri } from './recordPhotos'

interface RecordImageProps
  extends Pick<ComponentProps<typeof Picture>, 'style' | 'resizeMode' | 'placeholder'> {
  uri: string | undefined
  /** The record that lists the photo. */
  record?: Pick<CookRecord, 'imageSources'>
  /** Only phones that cut dishes out outline them. This one shows every photo whole. */
  strokeOffset?: number
}

/** One photo of a cooked meal. */
export function RecordImage({
  uri = '',
  record,
  strokeOffset: _ = CUTOUT_STROKE_WIDTH,
  resizeMode = 'cover',
  ...rest
}: RecordImageProps) {
  return (
    <Picture
      {...rest}
      uri={uri.trim() && resolveRecordImageSourceUri(uri, record?.imageSources)}
      resizeMode={resizeMode}
      // Photos are as large as the camera took them: a month of them would fill the memory.
      resizeMethod="resize"
      fadeDuration={0}
    />
  )
}
