import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { Icon } from '../../../frame/controls/Icon'
import { useLanguage } from '../../../frame/LanguageProvider'
import { Dish } from './Dish'
import { card, Floating, Headline, Lettering, type PictureProps } from './pictureParts'

/** The days of the last week on which something was cooked. */
const COOKED = [true, true, false, true, true, false, true]

/** Cooked meals become the story of a month. */
export function RecordPicture({ colors, compact }: PictureProps) {
  const { t } = useLanguage()
  const ring = compact ? 88 : 128
  return (
    <View>
      <Floating style={[card, styles.hero, compact && styles.smallHero, { backgroundColor: colors.card }]}>
        <View style={[styles.middle, { width: ring, height: ring }]}>
          <Svg width={ring} height={ring} viewBox="0 0 100 100" style={StyleSheet.absoluteFill}>
            <Circle cx="50" cy="50" r="44" stroke={colors.tint} strokeWidth="8" fill="none" />
            <Circle
              cx="50"
              cy="50"
              r="44"
              stroke={colors.primary}
              strokeWidth="8"
              strokeLinecap="round"
              strokeDasharray={[180, 300]}
              transform="rotate(-90 50 50)"
              fill="none"
            />
          </Svg>
          <Lettering style={[styles.count, compact && styles.smallCount, { color: colors.text }]}>
            12
          </Lettering>
          <Lettering style={[styles.meals, { color: colors.textSecondary }]}>
            {t('showcase.picture.meals')}
          </Lettering>
        </View>
        <View style={styles.words}>
          <Headline
            colors={colors}
            kicker={t('showcase.picture.month')}
            title={t('showcase.picture.monthStory')}
            compact={compact}
          />
          <View style={styles.week}>
            {COOKED.map((cooked, index) => (
              <View
                key={index}
                style={[styles.day, { backgroundColor: cooked ? colors.primary : colors.tint }]}
              />
            ))}
          </View>
        </View>
      </Floating>
      <View style={[card, styles.entry, { backgroundColor: colors.card }]}>
        <Dish name="stew" size={compact ? 46 : 64} close />
        <Headline
          colors={colors}
          kicker={t('showcase.picture.today')}
          title={t('showcase.picture.stew')}
          compact={compact}
        />
        <View style={[styles.middle, styles.heart, { backgroundColor: colors.tint }]}>
          <Icon name="favorite" size={15} color={colors.primary} />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  hero: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 20 },
  smallHero: { padding: 12 },
  count: { fontSize: 30, lineHeight: 36, fontWeight: '900' },
  smallCount: { fontSize: 23, lineHeight: 28 },
  meals: { fontSize: 11, lineHeight: 15 },
  words: { flex: 1, gap: 10 },
  week: { flexDirection: 'row', gap: 6 },
  day: { width: 10, height: 10, borderRadius: 5 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 18, padding: 12 },
  heart: { width: 30, height: 30, borderRadius: 15 },
})
