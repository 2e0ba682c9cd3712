import { type ComponentProps, useId, useLayoutEffect } from 'react'
import { Picture } from '../../frame/controls/Picture'
import { clock } from '../../platform/clock'
import { yieldToUiThread } from '../../platform/pauses'

const PATIENCE_MS = 8000
const LOOK_EVERY_MS = 50

/** The photos on the screen that are still on their way. */
const loading = new Set<string>()

/** A photo on a card, cropped to its frame. A picture of the card waits for it. */
export function CardPhoto({ uri, ...rest }: ComponentProps<typeof Picture>) {
  const id = useId()
  useLayoutEffect(() => {
    if (!uri) return
    loading.add(id)
    return () => void loading.delete(id)
  }, [id, uri])
  const end = () => void loading.delete(id)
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

/** Waits until all photos of cards are drawn, though not for ever: what hasn't come by then stays out. */
export async function whenPhotosShown(): Promise<void> {
  const end = clock.now() + PATIENCE_MS
  while (loading.size > 0 && clock.now() < end) await yieldToUiThread(LOOK_EVERY_MS)
}
