import { type ComponentProps, type ReactNode, useState } from 'react'
import { Image } from 'react-native'
import { showableUri } from '../../platform/files'

interface PictureProps extends Omit<ComponentProps<typeof Image>, 'source' | 'src' | 'srcSet'> {
  uri: string | null | undefined
  /** Drawn in the picture's place when there is none or it can't be shown. */
  placeholder?: ReactNode
}

/** Draws a stored or web picture: the browser shows stored files under another address than the phone. */
export function Picture({ uri, placeholder = null, onError, ...rest }: PictureProps) {
  const [brokenUri, setBrokenUri] = useState<string>()
  if (!uri || uri === brokenUri) return placeholder
  return (
    <Image
      {...rest}
      source={{ uri: showableUri(uri) }}
      onError={event => {
        setBrokenUri(uri)
        onError?.(event)
      }}
    />
  )
}
