import { StyleSheet, View } from 'react-native'
import Svg, { Path, SvgXml } from 'react-native-svg'
import { Icon } from '../../../frame/controls/Icon'
import { useLanguage } from '../../../frame/LanguageProvider'
import { useTheme } from '../../../frame/theme/ThemeProvider'
import { Dish } from './Dish'
import { renderTableSvg } from './dishDrawings'
import { card, Floating, Lettering, type PictureProps, ResultPill } from './pictureParts'

/** A recipe becomes a card for friends. */
export function SharePicture({ colors, compact }: PictureProps) {
  const { t } = useLanguage()
  const { colorScheme } = useTheme()
  return (
    <View>
      <Floating>
        <View style={[card, styles.card, { backgroundColor: colors.card }]}>
          <View style={[styles.table, compact && styles.smallTable]}>
            <SvgXml
              xml={renderTableSvg(colorScheme === 'dark')}
              width="100%"
              height="100%"
              style={StyleSheet.absoluteFill}
            />
            <Dish name="stew" size={compact ? 92 : 150} style={compact && styles.aside} />
            <View style={[styles.mine, { backgroundColor: colors.card }]}>
              <Icon name="favorite" size={12} color={colors.primary} />
              <Lettering style={[styles.mineLabel, { color: colors.text }]}>
                {t('showcase.picture.myRecipe')}
              </Lettering>
            </View>
          </View>
          <View style={[styles.words, compact && styles.fewerGaps]}>
            <Lettering style={[styles.title, { color: colors.text }]}>{t('showcase.picture.stew')}</Lettering>
            <Lettering style={[styles.praise, { color: colors.textSecondary }]}>
              {t('showcase.picture.stewPraise')}
            </Lettering>
            <View style={[styles.rule, { backgroundColor: colors.border }]} />
            <View style={styles.foot}>
              <Lettering style={[styles.brand, { color: colors.primary }]}>Quorvel</Lettering>
              <Svg width={20} height={20} viewBox="0 0 20 20">
                <Path
                  d="M0 0H8V8H0ZM2 2V6H6V2ZM12 0H20V8H12ZM14 2V6H18V2ZM0 12H8V20H0ZM2 14V18H6V14ZM12 12H15V15H12ZM17 12H20V14H17ZM15 15H18V18H15ZM12 18H14V20H12ZM18 18H20V20H18Z"
                  fill={colors.textSecondary}
                  fillRule="evenodd"
                />
              </Svg>
            </View>
          </View>
        </View>
      </Floating>
      <View style={styles.result}>
        <ResultPill icon="send" label={t('showcase.picture.cardReady')} colors={colors} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 18, overflow: 'hidden', transform: [{ rotate: '-2deg' }] },
  table: { height: 168, alignItems: 'center', justifyContent: 'center' },
  smallTable: { height: 98 },
  // Clear of the heart.
  aside: { left: 18 },
  mine: {
    position: 'absolute',
    top: 10,
    left: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 9,
    paddingVertical: 4,
    borderRadius: 12,
  },
  mineLabel: { fontSize: 11, lineHeight: 15, fontWeight: '700' },
  words: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 22 },
  fewerGaps: { paddingTop: 8, paddingBottom: 18 },
  title: { fontSize: 17, lineHeight: 23, fontWeight: '800' },
  praise: { fontSize: 12, lineHeight: 17 },
  rule: { height: 1, marginVertical: 8 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  brand: { fontSize: 12, lineHeight: 16, fontWeight: '800', letterSpacing: 0.6 },
  result: { marginTop: -16 },
})
