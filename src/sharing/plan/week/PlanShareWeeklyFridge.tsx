import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../frame/controls/Icon'
import { useLanguage } from '../../../frame/LanguageProvider'
import { CardText } from '../../cards/CardText'
import { fitText } from '../../cards/fitText'
import { HandText } from '../HandText'
import { flattenPlanRecipes, widthOfSundayDish } from '../planCardTexts'
import type { PlanShareDay, PlanShareWeekPayload } from '../planSharePayload'

const PAPERS = [
  { paper: '#F7D77A', tape: 'rgba(252,239,198,0.86)', ink: '#54401F', muted: '#846E42' },
  { paper: '#BFD3B3', tape: 'rgba(235,243,223,0.82)', ink: '#344B33', muted: '#637B60' },
  { paper: '#F0B7A6', tape: 'rgba(249,224,211,0.82)', ink: '#61392E', muted: '#936659' },
  { paper: '#B9CEE0', tape: 'rgba(229,239,247,0.84)', ink: '#344A5B', muted: '#637D91' },
]
const TILTS = [-1.5, 1.8, 1, -2, -0.5, 1.4, -0.8]

/** The week on the door of a fridge: a note for each day. */
export function PlanShareWeeklyFridge({ weekPlan }: { weekPlan: PlanShareWeekPayload }) {
  const { t } = useLanguage()
  const { recipeCount } = weekPlan.stats
  return (
    <View style={styles.card}>
      <View style={styles.shine} />
      <View style={styles.seam} />
      <View style={styles.header}>
        <View style={styles.titles}>
          <HandText numberOfLines={1} style={styles.title}>
            {t('planCard.fridgeTitle')}
          </HandText>
          <CardText style={styles.motto}>{t('planCard.fridgeMotto')}</CardText>
        </View>
        <View style={styles.magnet}>
          <CardText style={styles.count}>{recipeCount}</CardText>
          <CardText style={styles.countLabel}>{t('planCard.dishesBadge', recipeCount)}</CardText>
        </View>
      </View>
      <View style={styles.board}>
        {weekPlan.days.slice(0, TILTS.length).map((day, index) => (
          <FridgeNote key={index} day={day} index={index} wide={index === 6} />
        ))}
      </View>
      <View style={styles.handle}>
        <View style={styles.handleEnd} />
        <View style={styles.handleBar} />
        <View style={styles.handleEnd} />
      </View>
      <View style={styles.footer}>
        <View style={styles.brandMagnet}>
          <Icon name="restaurant" size={11} color="#FFF9EA" />
        </View>
        <CardText style={styles.brand}>{`${weekPlan.dateRange} · Quorvel`}</CardText>
      </View>
    </View>
  )
}

function FridgeNote({ day, index, wide = false }: { day: PlanShareDay; index: number; wide?: boolean }) {
  const { t } = useLanguage()
  const { paper, tape, ink, muted } = PAPERS[index % PAPERS.length] as (typeof PAPERS)[number]
  const dishes = flattenPlanRecipes(day.meals)
  const shown = dishes.slice(0, wide ? 5 : 3)
  const left = dishes.length - shown.length
  const width = wide ? widthOfSundayDish(shown, 29) : '100%'
  const room = {
    width: ((wide ? 304 : 137) * Number.parseInt(width, 10)) / 100,
    lines: 1,
    narrow: 0.52,
    smallest: 8.5,
  }
  const names = shown.map(({ name }) => `· ${name}`)
  const fontSize = Math.min(...names.map(name => fitText(name, styles.dish, room).fontSize))
  return (
    <View
      style={[
        styles.note,
        wide && styles.wideNote,
        { backgroundColor: paper, transform: [{ rotate: `${TILTS[index % TILTS.length]}deg` }] },
      ]}
    >
      <View style={[styles.tape, { backgroundColor: tape }]} />
      <View style={[styles.noteHeading, { borderColor: `${muted}55` }]}>
        <HandText numberOfLines={1} style={[styles.weekday, { color: ink }]}>
          {day.weekday}
        </HandText>
        <CardText style={[styles.date, { color: muted }]}>{day.date}</CardText>
      </View>
      {dishes.length === 0 ? (
        <HandText style={[styles.dish, { color: muted }]}>{t('planCard.dinnerSurprise')}</HandText>
      ) : (
        <View style={[styles.dishes, wide && styles.wideDishes]}>
          {names.map((name, place) => (
            <HandText key={place} numberOfLines={1} style={[styles.dish, { width, fontSize, color: ink }]}>
              {name}
            </HandText>
          ))}
          {left > 0 && (
            <CardText style={[styles.left, { color: muted, backgroundColor: paper }]}>{`+${left}`}</CardText>
          )}
        </View>
      )}
    </View>
  )
}

const ON_CORAL = '#3B1509'

const styles = StyleSheet.create({
  card: {
    flex: 1,
    paddingHorizontal: 17,
    paddingTop: 14,
    paddingBottom: 11,
    backgroundColor: '#C7CBCA',
  },
  shine: {
    position: 'absolute',
    left: 4,
    top: 0,
    bottom: 0,
    width: 2,
    backgroundColor: 'rgba(255,255,255,0.5)',
  },
  seam: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 77,
    height: 2,
    backgroundColor: 'rgba(85,94,94,0.24)',
  },
  header: { height: 70, flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  titles: { flex: 1 },
  title: { fontSize: 27, lineHeight: 35, color: '#37423F' },
  motto: { fontSize: 8.5, lineHeight: 13, letterSpacing: 0.6, color: '#46514E' },
  magnet: {
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 3,
    borderColor: '#FFF3DC',
    backgroundColor: '#E76F51',
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 3px 6px rgba(74,83,82,0.35)',
    transform: [{ rotate: '5deg' }],
  },
  count: { fontSize: 17, lineHeight: 20, fontWeight: '900', color: ON_CORAL },
  countLabel: { fontSize: 6.5, lineHeight: 9, fontWeight: '900', letterSpacing: 0.5, color: ON_CORAL },
  board: {
    height: 458,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: 8,
    paddingTop: 10,
    paddingRight: 10,
  },
  note: {
    width: 159,
    height: 105,
    paddingHorizontal: 11,
    paddingTop: 12,
    paddingBottom: 8,
    boxShadow: '0 3px 5px rgba(74,83,82,0.18)',
  },
  wideNote: { width: 326, height: 96 },
  tape: {
    position: 'absolute',
    left: '36%',
    top: -5,
    width: 43,
    height: 15,
    transform: [{ rotate: '1deg' }],
  },
  noteHeading: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 6,
    marginBottom: 5,
    borderBottomWidth: 1,
  },
  weekday: { flex: 1, fontSize: 14, lineHeight: 19 },
  date: { fontSize: 7.5, lineHeight: 11, fontWeight: '800' },
  dishes: { flex: 1, gap: 1 },
  wideDishes: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', columnGap: 8 },
  dish: { fontSize: 10.5, lineHeight: 16 },
  left: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingLeft: 4,
    fontSize: 8,
    lineHeight: 12,
    fontWeight: '900',
  },
  handle: { position: 'absolute', right: 7, top: 240, width: 8, height: 140, alignItems: 'center' },
  handleEnd: { width: 8, height: 9, borderRadius: 4, backgroundColor: '#737D7B' },
  handleBar: { flex: 1, width: 4, backgroundColor: '#8C9593' },
  footer: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 7 },
  brandMagnet: {
    width: 22,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#586766',
  },
  brand: { fontSize: 8, lineHeight: 22, fontWeight: '900', color: '#414D4C' },
})
