/*
 * Shows the controls for the time, meals, tastes, number of people and notes of a plan. The values
 * live in the MealPlanning object, not here: a section reads preferences and hands change an
 * object with just the fields it alters, and the new values come back as props. PreferenceForm
 * spreads that object into its sections, and each picks out what it needs. The only state kept in
 * these components is whether the date chooser is open.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { MealIcon } from '../../frame/controls/MealIcon'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { DateChooser } from './DateChooser'
import { Divider, PlanningCard } from './PlanningCard'
import {
  type AiPlanScope,
  describeDate,
  MAX_PEOPLE,
  SCOPE_LABELS,
  toggle,
  toggleCustomDate,
} from './planPreferences'
import { TasteSection } from './TasteSection'
import type { MealPlanning } from './useMealPlanning'

interface PreferenceFormProps {
  planning: MealPlanning
  /** Above the first section. */
  header?: ReactNode
  /**
   * Passed on to the notes field. The form itself does nothing when that field gets the focus.
   */
  onFocusNotes: () => void
}

/** Everything that the user may wish for a plan. */
export function PreferenceForm({ planning, header, onFocusNotes }: PreferenceFormProps) {
  return (
    <>
      <PlanningCard>
        {header && (
          <>
            {header}
            <Divider />
          </>
        )}
        <TimeSection {...planning} />
        <Divider />
        <MealSection {...planning} />
        <Divider />
        <TasteSection {...planning} />
      </PlanningCard>
      <PeopleCard {...planning} />
      <NotesCard {...planning} onFocus={onFocusNotes} />
    </>
  )
}

function TimeSection({ preferences, change, today }: MealPlanning) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const [isChoosingDates, setIsChoosingDates] = useState(false)
  const { scope, customDates } = preferences
  // Undefined while no date is chosen. That decides both whether today is filled in and what the
  // dates button says.
  const [firstDate] = customDates

  // Makes sure that the chooser does not open on an empty choice: without any date, today is
  // toggled into an empty list first. Dates chosen earlier are left as they are.
  function openDateChooser() {
    if (!firstDate) change({ customDates: toggleCustomDate([], today) })
    setIsChoosingDates(true)
  }
  // Choosing 'custom' while no date is set calls change twice in one press, first with the scope
  // and then with today's date. So change has to build the second update on the first, or the new
  // scope would be lost. Pressing the custom chip again, while it is already chosen, opens the
  // chooser once more.
  function chooseScope(chosen: AiPlanScope) {
    change({ scope: chosen })
    if (chosen === 'custom') openDateChooser()
  }

  // The chips follow the order of the entries in SCOPE_LABELS. Object.entries gives its keys as
  // plain strings, hence the cast to AiPlanScope. The dates button appears only for the custom
  // scope, and its text follows customDates: three dates give their number, a single one is
  // described in the user's language, and none gives the request to select one. A date toggled in
  // the chooser also sets the scope to 'custom', so the two cannot drift apart there.
  return (
    <View style={styles.section}>
      <SectionHeading>{t('plan.aiSection.time')}</SectionHeading>
      <View role="radiogroup" style={styles.chips}>
        {Object.entries(SCOPE_LABELS).map(([offered, label]) => (
          <ChoiceChip
            key={offered}
            role="radio"
            label={t(label)}
            isChosen={offered === scope}
            onPress={() => chooseScope(offered as AiPlanScope)}
          />
        ))}
      </View>
      {scope === 'custom' && (
        <Pressable
          role="button"
          onPress={openDateChooser}
          style={({ pressed }) => [
            styles.dates,
            { backgroundColor: colors.primarySoft },
            buttonStyle,
            pressed && styles.pressed,
          ]}
        >
          <Icon name="event" size={20} color={colors.primary} />
          <ThemedText style={[styles.datesText, { color: colors.text }]}>
            {customDates.length > 1
              ? t('plan.aiSelectedDates', customDates.length)
              : firstDate
                ? describeDate(firstDate, resolvedLanguage)
                : t('plan.aiSelectDate')}
          </ThemedText>
        </Pressable>
      )}
      <DateChooser
        visible={isChoosingDates}
        today={today}
        chosen={customDates}
        onToggle={date => change({ scope: 'custom', customDates: toggleCustomDate(customDates, date) })}
        onClose={() => setIsChoosingDates(false)}
      />
    </View>
  )
}

/**
 * Offers only enabled meals, so a disabled one cannot be toggled here. A press sends the whole new
 * list of ids, which toggle makes from the current one, rather than the single id.
 */
function MealSection({ preferences, change }: MealPlanning) {
  const { t } = useLanguage()
  const { mealSettings } = useDatabase()
  const { mealIds } = preferences
  return (
    <View style={styles.section}>
      <SectionHeading>{t('plan.aiSection.meals')}</SectionHeading>
      <View style={styles.chips}>
        {mealSettings
          .filter(meal => meal.enabled)
          .map(({ id }) => (
            <ChoiceChip
              key={id}
              role="checkbox"
              label={getMealDisplayName(id, mealSettings, t)}
              isChosen={mealIds.includes(id)}
              onPress={() => change({ mealIds: toggle(mealIds, id) })}
            >
              <MealIcon mealId={id} size={20} />
            </ChoiceChip>
          ))}
      </View>
    </View>
  )
}

function PeopleCard({ preferences: { people }, change }: MealPlanning) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Builds one of the two buttons beside the number. The same number by serves for the sum and for
  // the sign in the spoken label.
  const step = (icon: 'add' | 'remove', by: 1 | -1) => {
    // Held between 1 and MAX_PEOPLE. With 1 person the remove button gets max(1 - 1, 1) = 1, which
    // equals people, so it takes the pale border colour. It can still be pressed, but then sends
    // the same number again.
    const next = Math.min(Math.max(people + by, 1), MAX_PEOPLE)
    return (
      <IconButton
        icon={icon}
        label={`${t('plan.aiSection.people')} ${by > 0 ? '+' : '−'}1`}
        color={next === people ? colors.borderStrong : colors.primary}
        disc="onCard"
        onPress={() => change({ people: next })}
      />
    )
  }
  return (
    <PlanningCard>
      <SectionHeading>{t('plan.aiSection.people')}</SectionHeading>
      <View style={styles.people}>
        <ThemedText style={[styles.question, { color: colors.textSecondary }]}>
          {t('plan.aiPeopleQuestion')}
        </ThemedText>
        {step('remove', -1)}
        <ThemedText aria-live="polite" style={[styles.count, { color: colors.text }]}>
          {people}
        </ThemedText>
        {step('add', 1)}
      </View>
    </PlanningCard>
  )
}

/**
 * The field is read-only while a plan is generated or applied, and goes on showing the text in the
 * meantime. Typing is limited to 2000 characters, and each edit goes straight to change, so there
 * is no draft that could be lost.
 */
function NotesCard({ preferences, change, activity, onFocus }: MealPlanning & { onFocus: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  return (
    <PlanningCard>
      <SectionHeading>{t('plan.aiSection.notes')}</SectionHeading>
      <View style={[box, styles.notes]}>
        <AppTextInput
          multiline
          maxLength={2000}
          accessibilityLabel={t('plan.aiSection.notes')}
          value={preferences.notes}
          onChangeText={notes => change({ notes })}
          onFocus={onFocus}
          readOnly={activity === 'generating' || activity === 'applying'}
          placeholder={t('plan.aiNotesPlaceholder')}
          placeholderTextColor={colors.textMuted}
          autoCapitalize="sentences"
          autoCorrect
          style={[styles.notesText, { color: colors.text }]}
        />
      </View>
    </PlanningCard>
  )
}

/**
 * The count has a minimum width and digits of equal width, so that the buttons at its sides stay
 * in place when 9 turns into 10.
 */
const styles = StyleSheet.create({
  section: { gap: 12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  pressed: { opacity: 0.6 },
  dates: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 14,
  },
  datesText: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  people: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  question: { flex: 1, fontSize: 15, lineHeight: 21 },
  count: {
    minWidth: 32,
    fontSize: 18,
    lineHeight: 25,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  notes: { minHeight: 118 },
  notesText: { flexGrow: 1, paddingHorizontal: 14, fontSize: 15, lineHeight: 21 },
})
