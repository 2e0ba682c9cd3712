import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../frame/controls/Icon'
import { useLanguage } from '../../../frame/LanguageProvider'
import type { TextKey } from '../../../frame/texts'
import { Dish } from './Dish'
import type { DishName } from './dishDrawings'
import {
  Connector,
  card,
  Floating,
  Headline,
  Lettering,
  type PictureProps,
  ResultPill,
  Tile,
} from './pictureParts'

const DISHES: [DishName, TextKey][] = [
  ['chicken', 'showcase.picture.chicken'],
  ['shrimp', 'showcase.picture.shrimp'],
  ['greens', 'showcase.picture.beefAndGreens'],
]

/** A saved post becomes three recipes. */
export function ImportPicture({ colors, compact }: PictureProps) {
  const { t } = useLanguage()
  const cardBehind = [StyleSheet.absoluteFill, styles.behind, { backgroundColor: colors.tint }]
  return (
    <View style={styles.picture}>
      <View style={[card, styles.post, compact && styles.smallPost, { backgroundColor: colors.card }]}>
        <Tile icon="link" colors={colors} size={compact ? 32 : 38} />
        <Headline
          colors={colors}
          kicker={t('showcase.picture.savedPost')}
          title={t('showcase.picture.post')}
          compact={compact}
        />
        <Icon name="auto-awesome" size={18} color={colors.primary} />
      </View>
      <Connector icon="auto-awesome" colors={colors} compact={compact} />
      <Floating style={styles.stack}>
        <View style={[cardBehind, styles.leftBehind]} />
        <View style={[cardBehind, styles.rightBehind]} />
        <View style={[card, styles.recipes, compact && styles.fewerGaps, { backgroundColor: colors.card }]}>
          {DISHES.map(([dish, name], index) => (
            <View key={dish} style={styles.recipe}>
              <Lettering style={[styles.number, { color: colors.primary }]}>{index + 1}</Lettering>
              <Dish name={dish} size={compact ? 24 : 34} close />
              <Lettering style={[styles.name, { color: colors.text }]}>{t(name)}</Lettering>
              <Icon name="check-circle" size={18} color={colors.primary} />
            </View>
          ))}
        </View>
      </Floating>
      <View style={styles.result}>
        <ResultPill icon="check" label={t('showcase.picture.saved')} colors={colors} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { alignItems: 'stretch' },
  post: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  smallPost: { paddingVertical: 7 },
  stack: { marginHorizontal: 22 },
  behind: { borderRadius: 20, opacity: 0.65 },
  leftBehind: { transform: [{ translateX: -12 }, { rotate: '-5deg' }] },
  rightBehind: { transform: [{ translateX: 12 }, { rotate: '5deg' }] },
  recipes: { gap: 8, paddingHorizontal: 14, paddingTop: 14, paddingBottom: 26 },
  fewerGaps: { gap: 5, paddingTop: 9, paddingBottom: 20 },
  recipe: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  number: { width: 10, fontSize: 13, lineHeight: 18, fontWeight: '800', textAlign: 'center' },
  name: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  result: { marginTop: -17 },
})
