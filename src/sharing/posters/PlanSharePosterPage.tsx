import { useWindowDimensions } from 'react-native'
import { PosterScreen } from './PosterScreen'
import { usePlanPoster } from './usePlanPoster'

export function PlanSharePosterPage() {
  const { width } = useWindowDimensions()
  const { mode, ...poster } = usePlanPoster()
  return (
    <PosterScreen
      poster={poster}
      firstHeight={Math.max(320, Math.min(Math.round(width * 1.15), 560))}
      route="/(modals)/plan-share-poster"
      events="plan_share_poster"
      params={{ mode }}
      sharingFailure="recipePdf.shareFailed"
    />
  )
}
