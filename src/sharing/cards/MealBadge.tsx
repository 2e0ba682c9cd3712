import { StyleSheet, View } from 'react-native'
import { CardText } from './CardText'

/** The picture of a meal on a ground of its own: on paper, the white plate of dinner would not be seen. */
export function MealBadge({ emoji, size }: { emoji: string; size: number }) {
  return (
    <View style={[styles.ground, { width: size, height: size, borderRadius: size / 2 }]}>
      <CardText style={{ fontSize: size * 0.68, lineHeight: size }}>{emoji}</CardText>
    </View>
  )
}

const styles = StyleSheet.create({
  ground: { flexShrink: 0, alignItems: 'center', justifyContent: 'center', backgroundColor: '#DB9F78' },
})
