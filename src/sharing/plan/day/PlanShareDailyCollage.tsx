import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../frame/controls/Icon'
import { useLanguage } from '../../../frame/LanguageProvider'
import { CardPhoto } from '../../cards/CardPhoto'
import { CardText } from '../../cards/CardText'
import { fits, fitText } from '../../cards/fitText'
import { HandText } from '../HandText'
import { compactPlanDate, type DishOfMeal, flattenPlanRecipes, keepNamesWhole } from '../planCardTexts'
import type { PlanSharePayload } from '../planSharePayload'

const RULES = Array.from({ length: 18 }, (_, line) => 18 + line * 26)

/** The places of the prints on the paper, the largest first. */
const PRINTS = [
  { place: { left: 17, top: 77, width: 205, height: 219 }, tilt: '-3deg', empty: '#D8B181', icon: 44 },
  { place: { right: 18, top: 69, width: 128, height: 159 }, tilt: '5deg', empty: '#A9B48B', icon: 28 },
  { place: { right: 22, top: 239, width: 142, height: 171 }, tilt: '2deg', empty: '#D9A28B', icon: 28 },
] as const

/** The day as a page of a scrapbook: photo prints, a note and stickers on ruled paper. */
export function PlanShareDailyCollage({ plan }: { plan: PlanSharePayload }) {
  const { t } = useLanguage()
  const { recipeCount } = plan.stats
  const note = fillNote(plan.ingredientLines, t('common.listComma')) || t('planCard.eatWell')
  return (
    <View style={styles.card}>
      {RULES.map(top => (
        <View key={top} style={[styles.rule, { top }]} />
      ))}
      <View style={styles.heading}>
        <HandText style={styles.title}>{t('planCard.collageTitle')}</HandText>
        <CardText style={styles.motto}>{t('planCard.collageMotto')}</CardText>
      </View>
      <View style={styles.date}>
        <CardText style={styles.day}>{compactPlanDate(plan.date)}</CardText>
        {plan.weekday !== '' && <CardText style={styles.weekday}>{plan.weekday}</CardText>}
      </View>
      {flattenPlanRecipes(plan.meals)
        .slice(0, PRINTS.length)
        .map((recipe, slot) => (
          <CollagePhoto key={slot} recipe={recipe} slot={slot as 0 | 1 | 2} />
        ))}
      <View style={styles.note}>
        <View style={[styles.tape, styles.noteTape]} />
        <CardText style={styles.noteHeading}>{t('planCard.todaysNote')}</CardText>
        <HandText numberOfLines={3} style={[styles.noteText, fitText(note, styles.noteText, NOTE_ROOM)]}>
          {note}
        </HandText>
      </View>
      <View style={styles.sticker}>
        <CardText style={styles.count}>{recipeCount}</CardText>
        <CardText style={styles.countLabel}>{t('planCard.dishesBadge', recipeCount)}</CardText>
      </View>
      <CardText style={styles.footer}>Quorvel · HOME TABLE</CardText>
    </View>
  )
}

const NOTE_ROOM = { width: 150, lines: 3, smallest: 12 }

/** The first foods of the day, as many as the note has room for. */
function fillNote(foods: string[], comma: string): string {
  const notes = [4, 3, 2, 1].map(count => keepNamesWhole(foods.slice(0, count).join(comma)))
  return notes.find(note => fits(note, styles.noteText, NOTE_ROOM)) ?? notes.at(-1) ?? ''
}

function CollagePhoto({ recipe, slot }: { recipe: DishOfMeal; slot: 0 | 1 | 2 }) {
  const { place, tilt, empty, icon } = PRINTS[slot]
  const name = slot === 0 ? styles.largeDish : styles.dish
  const room = { width: place.width - 14, lines: 1, smallest: 10 }
  return (
    <View style={[styles.print, place, { transform: [{ rotate: tilt }] }]}>
      <View style={[styles.photo, { backgroundColor: empty }]}>
        <CardPhoto
          uri={recipe.image}
          style={StyleSheet.absoluteFill}
          placeholder={<Icon name="restaurant" size={icon} color="rgba(255,252,244,0.85)" />}
        />
      </View>
      <CardText numberOfLines={1} style={styles.mealName}>
        {recipe.mealName}
      </CardText>
      <HandText numberOfLines={1} style={[styles.dish, fitText(recipe.name, name, room)]}>
        {recipe.name}
      </HandText>
      <View style={styles.tape} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: '#EFE4CF' },
  rule: { position: 'absolute', left: 0, right: 0, height: 1, backgroundColor: '#C9B798', opacity: 0.45 },
  heading: { position: 'absolute', left: 18, top: 15, right: 120 },
  title: { fontSize: 24, lineHeight: 31, color: '#4A3826' },
  motto: { fontSize: 8.5, lineHeight: 12, letterSpacing: 1, color: '#6C583C' },
  date: {
    position: 'absolute',
    right: 18,
    top: 14,
    alignItems: 'center',
    paddingHorizontal: 11,
    paddingVertical: 5,
    backgroundColor: '#A64A30',
    transform: [{ rotate: '-2deg' }],
  },
  day: { fontSize: 15, lineHeight: 19, fontWeight: '900', color: '#FFF7E8' },
  weekday: { fontSize: 8.5, lineHeight: 12, fontWeight: '700', letterSpacing: 0.8, color: '#FBE3D0' },
  print: {
    position: 'absolute',
    padding: 7,
    backgroundColor: '#FFFDF8',
    boxShadow: '0 3px 8px rgba(82,60,34,0.26)',
  },
  photo: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  mealName: {
    marginTop: 5,
    fontSize: 7.5,
    lineHeight: 10,
    fontWeight: '700',
    letterSpacing: 1,
    color: '#786546',
  },
  // The last print reaches below the sticker, its name doesn't.
  dish: { marginBottom: 4, fontSize: 13, lineHeight: 18, color: '#4A3826' },
  largeDish: { fontSize: 17, lineHeight: 23 },
  tape: {
    position: 'absolute',
    top: -8,
    alignSelf: 'center',
    width: 54,
    height: 17,
    backgroundColor: 'rgba(236,214,164,0.82)',
    transform: [{ rotate: '-1deg' }],
  },
  note: {
    position: 'absolute',
    left: 25,
    top: 317,
    width: 178,
    minHeight: 106,
    gap: 4,
    paddingHorizontal: 14,
    paddingVertical: 15,
    backgroundColor: '#F6D77B',
    boxShadow: '0 3px 7px rgba(82,60,34,0.22)',
    transform: [{ rotate: '-2deg' }],
  },
  noteTape: { backgroundColor: 'rgba(255,248,226,0.8)' },
  noteHeading: { fontSize: 9.5, lineHeight: 13, fontWeight: '900', letterSpacing: 1, color: '#74500F' },
  noteText: { fontSize: 14.5, lineHeight: 20, color: '#5A4215' },
  sticker: {
    position: 'absolute',
    right: 37,
    bottom: 18,
    width: 53,
    height: 53,
    borderRadius: 26.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#5D7550',
    boxShadow: '0 2px 5px rgba(82,60,34,0.28)',
    transform: [{ rotate: '7deg' }],
  },
  count: { fontSize: 18, lineHeight: 21, fontWeight: '900', color: '#FFFDF2' },
  countLabel: { fontSize: 7, lineHeight: 9, fontWeight: '800', letterSpacing: 0.6, color: '#FFFDF2' },
  footer: {
    position: 'absolute',
    left: 25,
    bottom: 15,
    fontSize: 8,
    lineHeight: 11,
    fontWeight: '700',
    letterSpacing: 1.2,
    color: '#6C583C',
  },
})
