/*
 * Shows when the meal is in one line that unfolds into a choice of day and meal, with two steppers
 * below for the limits. Date, meal and limits are read from the form and written back through its
 * setters. Just whether the card is unfolded is kept here.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { formatLocalPlanDate, parseLocalPlanDate } from '../../domain/planDates'
import { Card } from '../../frame/controls/Card'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { shortDate, weekdayName } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { listDays, MOST } from './inviteForm'
import type { InviteForm } from './useInviteForm'

/** When the meal is, and how much each guest and all of them may choose. */
export function SetupCard({ form }: { form: InviteForm }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Lost whenever the card is unmounted, as happens while the keyboard is up for a search: it then
  // comes back folded, with the form's values unchanged.
  const [isOpen, setIsOpen] = useState(false)
  // setLimits takes both limits as one object, so each stepper spreads the current ones and
  // replaces its own; without the spread the other limit would be dropped. Raising the picks isn't
  // checked against the selected dishes here: that happens when the cook goes to send.
  const { limits, setLimits } = form
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.when, pressed && styles.pressed]}
      >
        <ThemedText style={[styles.label, { color: colors.textSecondary }]}>
          {t('invite.createWhen')}
        </ThemedText>
        <ThemedText numberOfLines={1} style={[styles.summary, { color: colors.text }]}>
          {`${shortDate(parseLocalPlanDate(form.date))} ${weekdayName(form.date, t)} · ${form.mealName}`}
        </ThemedText>
        <Icon name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'} size={24} color={colors.icon} />
      </Pressable>
      {isOpen && <MealTimeChoice form={form} />}
      <View style={[styles.limits, { borderColor: colors.border }]}>
        <Stepper
          label={t('invite.createPicks')}
          value={limits.maxPicks}
          unit={t('invite.createPicksUnit', limits.maxPicks)}
          most={MOST.maxPicks}
          onStep={maxPicks => setLimits({ ...limits, maxPicks })}
        />
        <Stepper
          label={t('invite.createResponses')}
          value={limits.maxResponses}
          unit={t('invite.createResponsesUnit', limits.maxResponses)}
          most={MOST.maxResponses}
          onStep={maxResponses => setLimits({ ...limits, maxResponses })}
        />
      </View>
    </Card>
  )
}

/**
 * If the form's date is fixed, the days can still be scrolled but not chosen, and all but the
 * chosen one are dimmed. The meal can be changed even then.
 */
function MealTimeChoice({ form }: { form: InviteForm }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.choices}>
      <ScrollView
        horizontal
        role="radiogroup"
        showsHorizontalScrollIndicator={false}
        style={styles.days}
        contentContainerStyle={styles.dayRow}
      >
        {listDays(form.firstDate).map(day => {
          // Days are compared as plan date strings, the form's own format. Two Date objects for
          // the same day would not be equal with ===.
          const date = formatLocalPlanDate(day)
          const isChosen = date === form.date
          return (
            <Pressable
              key={date}
              role="radio"
              aria-checked={isChosen}
              disabled={form.isDateFixed}
              onPress={() => form.setDate(date)}
              style={[
                styles.day,
                isChosen && { backgroundColor: colors.primarySoft, borderColor: colors.primary },
                form.isDateFixed && !isChosen && styles.fixed,
              ]}
            >
              <ThemedText
                numberOfLines={1}
                style={[styles.weekday, { color: isChosen ? colors.text : colors.textSecondary }]}
              >
                {weekdayName(day, t)}
              </ThemedText>
              <ThemedText numberOfLines={1} style={[styles.date, { color: colors.text }]}>
                {shortDate(day)}
              </ThemedText>
            </Pressable>
          )
        })}
      </ScrollView>
      <View role="radiogroup" style={styles.meals}>
        {form.meals.map(meal => {
          // Compared by id, since the label is made for display and depends on the language.
          const isChosen = meal.id === form.mealId
          return (
            <ChoiceChip
              key={meal.id}
              role="radio"
              label={getMealDisplayName(meal.id, form.meals, t)}
              isChosen={isChosen}
              onPress={() => form.setMeal(meal.id)}
            >
              <Icon
                name={isChosen ? 'check-circle' : 'radio-button-unchecked'}
                size={18}
                color={isChosen ? colors.primary : colors.textMuted}
              />
            </ChoiceChip>
          )
        })}
      </View>
      <ThemedText style={[styles.hint, { color: colors.textMuted }]}>{t('invite.createOneMeal')}</ThemedText>
    </View>
  )
}

interface StepperProps {
  label: string
  value: number
  unit: string
  /**
   * The highest value that can be reached, itself included. The lowest is 1 for both steppers and
   * is set in Stepper.
   */
  most: number
  /**
   * Gets the new value, not the difference.
   */
  onStep: (value: number) => void
}

/**
 * Keeps no value of its own: a step asks the owner for value - 1 or value + 1, and the number
 * changes when the new value comes back. With most at 5, a touch at 4 gives 5 and then "add" is
 * disabled. A value above most could still be stepped down, as just the button leading further out
 * is blocked.
 */
function Stepper({ label, value, unit, most, onStep }: StepperProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The icon colours use the reverse of the disabled conditions, so a change to a bound has to be
  // made in both. The amount is a live region because the focus stays on the button, and the new
  // number would otherwise go unread.
  return (
    <View style={styles.stepper}>
      <ThemedText style={[styles.label, { color: colors.textSecondary }]}>{label}</ThemedText>
      <View style={styles.steps}>
        <IconButton
          icon="remove"
          disc="onCard"
          color={value > 1 ? colors.primary : colors.icon}
          label={t('invite.createLess', label)}
          disabled={value <= 1}
          onPress={() => onStep(value - 1)}
        />
        <View aria-live="polite" style={styles.amount}>
          <ThemedText style={[styles.value, { color: colors.text }]}>{value}</ThemedText>
          <ThemedText style={[styles.unit, { color: colors.textSecondary }]}>{unit}</ThemedText>
        </View>
        <IconButton
          icon="add"
          disc="onCard"
          color={value < most ? colors.primary : colors.icon}
          label={t('invite.createMore', label)}
          disabled={value >= most}
          onPress={() => onStep(value + 1)}
        />
      </View>
    </View>
  )
}

/**
 * The days' margin of -16 and the row's padding of 16 belong together: the first day still lines
 * up with the rest, but scrolls out to the edge. A day has its border even when not chosen, in a
 * transparent colour, so choosing it doesn't shift its text. The steppers stand side by side from
 * a width of 136 + 16 + 136 = 288; below that the second wraps under the first, and both grow to
 * fill their row.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, paddingVertical: 6 },
  when: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
  label: { fontSize: 13, lineHeight: 18 },
  summary: { flex: 1, fontSize: 15, lineHeight: 21, fontWeight: '600', textAlign: 'right' },
  choices: { gap: 10, paddingBottom: 12 },
  // The days scroll up to the edges of the card.
  days: { marginHorizontal: -16 },
  dayRow: { gap: 4, paddingHorizontal: 16 },
  day: {
    minWidth: 48,
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 12,
  },
  fixed: { opacity: 0.45 },
  weekday: { fontSize: 12, lineHeight: 17 },
  date: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  meals: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  hint: { fontSize: 12, lineHeight: 17 },
  limits: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 10,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  stepper: { flexGrow: 1, flexBasis: 136, gap: 4 },
  steps: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
  amount: { flexShrink: 1, alignItems: 'center' },
  value: { fontSize: 17, lineHeight: 22, fontWeight: '700' },
  unit: { fontSize: 12, lineHeight: 16 },
})
