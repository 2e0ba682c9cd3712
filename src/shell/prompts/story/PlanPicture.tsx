import { StyleSheet, View } from 'react-native'
import { SvgXml } from 'react-native-svg'
import { useLanguage } from '../../../frame/LanguageProvider'
import type { TextKey } from '../../../frame/texts'
import { type BiteName, renderBiteSvg } from './dishDrawings'
import { Connector, card, Floating, Headline, Lettering, type PictureProps, Tile } from './pictureParts'

const TODAY = 2
const CHIPS: [BiteName, TextKey][] = [
  ['tomato', 'showcase.picture.tomato'],
  ['beef', 'showcase.picture.beef'],
  ['greens', 'showcase.picture.greens'],
]

/** A planned week becomes one shopping list. */
export function PlanPicture({ colors, compact }: PictureProps) {
  const { t } = useLanguage()
  const cardStyle = [card, styles.card, compact && styles.smallCard, { backgroundColor: colors.card }]
  return (
    <View>
      <View style={cardStyle}>
        <View style={styles.row}>
          <Headline
            colors={colors}
            kicker={t('showcase.picture.thisWeek')}
            title={t('showcase.picture.dinners')}
            compact={compact}
          />
          <Tile icon="calendar-today" colors={colors} size={compact ? 32 : 38} />
        </View>
        <View style={styles.days}>
          {[...t('showcase.picture.days')].map((day, index) => {
            const isToday = index === TODAY
            const meal = isToday ? '#FFFFFF' : index === 4 ? colors.primary : colors.border
            return (
              <View
                key={index}
                style={[
                  styles.day,
                  compact && styles.smallDay,
                  { backgroundColor: isToday ? colors.primary : colors.cardAlt },
                ]}
              >
                <Lettering
                  style={[styles.letter, { color: isToday ? colors.onFilled : colors.textSecondary }]}
                >
                  {day}
                </Lettering>
                <View style={[styles.meal, { backgroundColor: meal }]} />
              </View>
            )
          })}
        </View>
      </View>
      <Connector icon="arrow-downward" colors={colors} compact={compact} />
      <Floating style={cardStyle}>
        <View style={styles.row}>
          <Tile icon="shopping-bag" colors={colors} size={compact ? 32 : 38} />
          <View style={styles.list}>
            <Lettering style={[styles.listTitle, { color: colors.text }]}>
              {t('showcase.picture.shoppingList')}
            </Lettering>
            <Lettering style={[styles.merged, { color: colors.textSecondary }]}>
              {t('showcase.picture.merged')}
            </Lettering>
          </View>
          <View style={[styles.count, { backgroundColor: colors.primary }]}>
            <Lettering style={[styles.countLabel, { color: colors.onFilled }]}>8</Lettering>
          </View>
        </View>
        <View style={styles.chips}>
          {CHIPS.map(([bite, name]) => (
            <View key={bite} style={[styles.chip, { backgroundColor: colors.cardAlt }]}>
              <SvgXml xml={renderBiteSvg(bite)} width={16} height={16} />
              <Lettering style={[styles.chipLabel, { color: colors.text }]}>{t(name)}</Lettering>
            </View>
          ))}
        </View>
      </Floating>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 14 },
  smallCard: { gap: 7, paddingVertical: 9 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  days: { flexDirection: 'row', gap: 6 },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6, height: 52, borderRadius: 14 },
  smallDay: { gap: 3, height: 37, borderRadius: 11 },
  letter: { fontSize: 13, lineHeight: 17, fontWeight: '800' },
  meal: { width: 6, height: 6, borderRadius: 3 },
  list: { flex: 1 },
  listTitle: { fontSize: 15, lineHeight: 21, fontWeight: '800' },
  merged: { fontSize: 11, lineHeight: 16 },
  count: { minWidth: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  countLabel: { fontSize: 13, lineHeight: 17, fontWeight: '800' },
  chips: { flexDirection: 'row', gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 13,
  },
  chipLabel: { fontSize: 12, lineHeight: 16, fontWeight: '700' },
})
