import { type ComponentProps, useEffect, useState } from 'react'
import { Picture } from '../../frame/controls/Picture'
import { getCachedCuratedImageUri, getExistingCachedCuratedImageUri } from './curatedImages'

type CuratedCachedImageProps = Omit<ComponentProps<typeof Picture>, 'uri'> & { source: { uri: string } }

/** A curated picture: the phone's own copy where there is one. Else one is made for the next time. */
export function CuratedCachedImage({ source, onLoad, ...rest }: CuratedCachedImageProps) {
  const { uri } = source
  const [copy, setCopy] = useState<{ of: string; uri: string }>()

  useEffect(() => {
    let isCurrent = true
    getExistingCachedCuratedImageUri(uri).then(found => {
      if (isCurrent && found && found !== uri) setCopy({ of: uri, uri: found })
    })
    return () => {
      isCurrent = false
    }
  }, [uri])

  const shown = copy?.of === uri ? copy.uri : uri
  return (
    <Picture
      {...rest}
      uri={shown}
      onLoad={event => {
        onLoad?.(event)
        if (shown === uri) getCachedCuratedImageUri(uri)
      }}
    />
  )
}
