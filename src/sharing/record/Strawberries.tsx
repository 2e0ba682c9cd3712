import { StyleSheet, View } from 'react-native'
import { RecordText } from './RecordText'

const PLACES = [
  { top: 18, side: 16 },
  { top: 122, side: 10 },
  { top: 264, side: 24 },
]

interface StrawberriesProps {
  /** How each side is turned, and how little of it shows. */
  left: { turn: string; opacity: number }
  right: { turn: string; opacity: number }
}

/** Strewn over a card, behind what it tells. */
export function Strawberries({ left, right }: StrawberriesProps) {
  return (
    <View aria-hidden style={styles.ground}>
      {PLACES.flatMap(({ top, side }) => [
        <RecordText
          key={`left ${top}`}
          style={[
            styles.berry,
            { top, left: side, opacity: left.opacity, transform: [{ rotate: left.turn }] },
          ]}
        >
          🍓
        </RecordText>,
        <RecordText
          key={`right ${top}`}
          style={[
            styles.berry,
            { top, right: side, opacity: right.opacity, transform: [{ rotate: right.turn }] },
          ]}
        >
          🍓
        </RecordText>,
      ])}
    </View>
  )
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  berry: { position: 'absolute', color: '#FFFFFF', fontSize: 34, lineHeight: 42 },
})
