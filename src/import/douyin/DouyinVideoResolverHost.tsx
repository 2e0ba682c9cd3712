import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { WebPage } from '../../platform/WebPage'
import { isDouyinUrl, normalizeSupportedPlatformUrl } from '../pages/platformLinks'
import { DOUYIN_VIDEO_CAPTURE_SCRIPT } from './captureScript'
import { buildAndroidDouyinResolverUrl } from './mediaAddresses'
import { startVideoCapture, type VideoCapture } from './videoCapture'

interface DouyinVideoResolverHostProps {
  requestId: string
  url: string
  /** Is called once, after half a minute at the latest. */
  onResolved: (requestId: string, videoUrl: string | null, coverUrl: string | null) => void
}

/** Opens a link to Douyin out of sight and finds the video's file there: the link itself names only its page. */
export function DouyinVideoResolverHost({ requestId, url, onResolved }: DouyinVideoResolverHostProps) {
  const [loads, setLoads] = useState(1)
  const capture = useRef<VideoCapture>(null)
  const resolve = useEffectEvent(onResolved)
  useEffect(() => {
    const started = startVideoCapture(
      () => setLoads(count => count + 1),
      (videoUrl, coverUrl) => resolve(requestId, videoUrl, coverUrl),
    )
    capture.current = started
    return started.stop
  }, [requestId])
  return (
    <WebPage
      key={loads}
      hidden
      source={{ uri: buildAndroidDouyinResolverUrl(normalizeSupportedPlatformUrl(url)) }}
      mayOpen={isDouyinUrl}
      script={DOUYIN_VIDEO_CAPTURE_SCRIPT}
      onMessage={message => capture.current?.take(message)}
      onFailed={() => capture.current?.settle()}
    />
  )
}
