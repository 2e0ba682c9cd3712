import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import type { View } from 'react-native'
import Svg, { Circle, Defs, G, Line, LinearGradient, Rect, Stop } from 'react-native-svg'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface Point {
  x: number
  y: number
}

interface ImportFlightProps {
  /** In the window, like all that is measured. */
  from: Point
  to: RefObject<View | null>
  /** What the flight is drawn on. */
  sky: RefObject<View | null>
  onLanded: () => void
}

const DURATION_MS = 480
const SPARK = '#FFB478'

/** A small note that flies from the button into the capsule. */
export function ImportFlight({ from, to, sky, onLanded }: ImportFlightProps) {
  const { surface, primary } = useThemeColors()
  const [path, setPath] = useState<{ start: Point; end: Point }>()
  const [flown, setFlown] = useState(0)

  const plan = useEffectEvent(async () => {
    const [origin, target] = [await measure(sky), await measure(to)]
    const end = { x: target.x + target.width / 2 - origin.x, y: target.y + target.height / 2 - origin.y }
    setPath({ start: { x: from.x - origin.x, y: from.y - origin.y }, end })
  })
  useEffect(() => void plan(), [])

  const land = useEffectEvent(onLanded)
  useEffect(() => {
    if (!path) return
    let begunAt: number | undefined
    let frame = requestAnimationFrame(function fly(now) {
      begunAt ??= now
      const progress = (now - begunAt) / DURATION_MS
      if (progress >= 1) return land()
      setFlown(eased(progress))
      frame = requestAnimationFrame(fly)
    })
    return () => cancelAnimationFrame(frame)
  }, [path])

  if (!path) return null
  const { start, end } = path
  const at = (share: number): Point => ({
    x: start.x + (end.x - start.x) * share,
    y: start.y + (end.y - start.y) * share,
  })
  const [tail, note] = [at(Math.max(0, flown - 0.12)), at(flown)]
  const heading = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI
  const trail = { x1: tail.x, y1: tail.y, x2: note.x, y2: note.y }
  return (
    <Svg width="100%" height="100%">
      <Defs>
        <LinearGradient id="trail" gradientUnits="userSpaceOnUse" {...trail}>
          <Stop offset="0" stopColor={primary} stopOpacity={0} />
          <Stop offset="1" stopColor={SPARK} stopOpacity={0.82} />
        </LinearGradient>
      </Defs>
      {flown > 0.05 && <Line {...trail} stroke="url(#trail)" strokeWidth={2} strokeLinecap="round" />}
      {[0, 1, 2].map(index => {
        const share = flown - 0.06 - 0.04 * index
        if (share <= 0) return null
        const { x, y } = at(share)
        const opacity = (0.6 - 0.15 * index) * (1 - 0.6 * flown)
        return <Circle key={index} cx={x} cy={y} r={1.6 - 0.25 * index} fill={SPARK} fillOpacity={opacity} />
      })}
      <G transform={`translate(${note.x} ${note.y}) rotate(${heading}) scale(${1 - 0.3 * flown})`}>
        <Rect
          x={-8}
          y={-4}
          width={16}
          height={8}
          rx={1.4}
          fill={surface}
          stroke={primary}
          strokeWidth={0.5}
        />
        <Rect x={-5} y={-1.5} width={10} height={1} rx={0.5} fill={primary} fillOpacity={0.8} />
        <Rect x={-5} y={0.5} width={6} height={1} rx={0.5} fill={primary} fillOpacity={0.75} />
      </G>
    </Svg>
  )
}

/** Slow at both ends. */
const eased = (progress: number): number =>
  progress < 0.5 ? 2 * progress ** 2 : 1 - (2 - 2 * progress) ** 2 / 2

const measure = (view: RefObject<View | null>) =>
  new Promise<Point & { width: number; height: number }>(resolve =>
    view.current?.measureInWindow((x, y, width, height) => resolve({ x, y, width, height })),
  )
