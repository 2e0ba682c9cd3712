import type { ComponentProps } from 'react'
import { Picture } from '../../frame/controls/Picture'
import { useAwaitedPhoto } from '../awaitedPhotos'

/** A photo on a card, cropped to its frame. A picture of the card waits for it. */
export function CardPhoto({ uri, ...rest }: ComponentProps<typeof Picture>) {
  const end = useAwaitedPhoto(uri)
  return (
    <Picture
      resizeMode="cover"
      // Stored photos are as large as the camera took them.
      resizeMethod="resize"
      // A picture taken while it fades in would show it pale.
      fadeDuration={0}
      {...rest}
      uri={uri}
      onLoad={end}
      onError={end}
    />
  )
}
