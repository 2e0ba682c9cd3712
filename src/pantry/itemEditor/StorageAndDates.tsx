/*
 * Lets the user edit the purchase date, storage place and optional expiry date of one pantry food.
 * Nothing is stored here: the form comes in with the editor state, and a press or picked date
 * sends a pure step from pantryItemForm back through change or correct, which apply it to the
 * current form. The steps may recompute an estimated expiry, so a new storage place or purchase
 * date can move the date shown below. While a save runs, isSaving disables the controls.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { PANTRY_STORAGE_OPTIONS } from '../../domain/pantryDetails'
import { Icon } from '../../frame/controls/Icon'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useToday } from '../../frame/useToday'
import { AnchoredDateField } from '../../frame/wheels/AnchoredDateField'
import {
  chooseExpiry,
  choosePurchaseDate,
  chooseStorage,
  daysUntil,
  estimateExpiry,
  switchExpiry,
} from './pantryItemForm'
import type { PantryItemEditorState } from './usePantryItemEditor'

/** When the food was bought, where it is kept and until when. */
export function StorageAndDates(editor: PantryItemEditorState) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  // The two setters differ in that correct also clears the problem message. Switching expiry off
  // goes through correct, because it replaces a possibly invalid date with a fresh estimate;
  // switching it on only sets hasExpiry and mends nothing, so it goes through change.
  const { form, isSaving, correct } = editor
  return (
    <View style={[styles.card, { borderColor: colors.border }, cardStyle]}>
      <DateRow
        testID="pantry-detail-purchase"
        label={t('pantryDetail.purchase')}
        date={form.purchasedOn}
        disabled={isSaving}
        onChange={date => correct(current => choosePurchaseDate(current, date))}
      />
      <StorageChoice {...editor} />
      <Pressable
        testID={form.hasExpiry ? 'pantry-expiry-collapse' : 'pantry-expiry-expand'}
        role="checkbox"
        aria-checked={form.hasExpiry}
        disabled={isSaving}
        onPress={() => (form.hasExpiry ? correct : editor.change)(switchExpiry)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <ThemedText style={[styles.label, { color: colors.text }]}>{t('pantryDetail.setExpiry')}</ThemedText>
        <Icon
          name={form.hasExpiry ? 'check-box' : 'check-box-outline-blank'}
          size={24}
          color={form.hasExpiry ? colors.primary : colors.textMuted}
        />
      </Pressable>
      {form.hasExpiry && <Expiry {...editor} />}
    </View>
  )
}

/**
 * Uses change and not correct: findProblem doesn't look at the storage place, so a message on
 * display still holds after a choice.
 */
function StorageChoice({ form, isSaving, change }: PantryItemEditorState) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <View role="radiogroup" style={[styles.storage, { backgroundColor: colors.surfaceMuted }]}>
      {PANTRY_STORAGE_OPTIONS.map(storage => {
        // The form fills in the usual storage on opening, so a segment can be marked before the
        // user has picked one. Pressing the marked segment still matters: it sets isStorageChosen,
        // and a later rename then keeps that storage.
        const isChosen = storage === form.storage
        return (
          <Pressable
            key={storage}
            testID={`pantry-storage-${storage}`}
            role="radio"
            aria-checked={isChosen}
            disabled={isSaving}
            onPress={() => change(current => chooseStorage(current, storage))}
            style={[styles.segment, isChosen && [{ backgroundColor: colors.surface }, chipStyle]]}
          >
            <ThemedText
              style={[
                styles.segmentText,
                isChosen ? [styles.strong, { color: colors.primary }] : { color: colors.textSecondary },
              ]}
            >
              {t(`pantryDetail.${storage}`)}
            </ThemedText>
          </Pressable>
        )
      })}
    </View>
  )
}

/**
 * Mounted only while hasExpiry is true. Picking a date clears isExpiryEstimated, which brings up
 * the button that returns to the estimate; pressing it sets the mark again and the button goes.
 */
function Expiry({ form, isSaving, correct }: PantryItemEditorState) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // An expiry of 2026-07-13 seen on 2026-07-10 gives 3 and the "days left" text. Seen on
  // 2026-07-15 it gives -2: the text turns to the danger colour and gets 2, as the wording already
  // says that the date has passed. Zero has its own text.
  const days = daysUntil(form.expiresOn, useToday())
  return (
    <View>
      <DateRow
        testID="pantry-detail-expiry"
        label={t('pantryDetail.expiry')}
        date={form.expiresOn}
        disabled={isSaving}
        onChange={date => correct(current => chooseExpiry(current, date))}
      />
      <View style={styles.row}>
        <ThemedText
          testID="pantry-days-left"
          style={[styles.days, { color: days < 0 ? colors.danger : colors.textMuted }]}
        >
          {days === 0
            ? t('pantryDetail.dueToday')
            : t(days > 0 ? 'pantryDetail.daysLeft' : 'pantryDetail.daysPast', Math.abs(days))}
        </ThemedText>
        {!form.isExpiryEstimated && (
          <TextButton
            label={t('pantryDetail.useDefault')}
            disabled={isSaving}
            onPress={() => correct(estimateExpiry)}
            style={styles.link}
          />
        )}
      </View>
    </View>
  )
}

interface DateRowProps {
  testID: string
  label: string
  date: string
  disabled: boolean
  onChange: (date: string) => void
}

/**
 * The row draws the label itself, so the field gets it with hideLabel. The remaining props pass
 * through unchanged, which means that a prop added to DateRowProps reaches AnchoredDateField too.
 */
function DateRow({ label, ...field }: DateRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.row}>
      <ThemedText style={[styles.label, { color: colors.text }]}>{label}</ThemedText>
      <AnchoredDateField
        {...field}
        hideLabel
        label={label}
        colors={colors}
        pickerLabels={{
          year: t('record.year'),
          month: t('record.month'),
          day: t('record.day'),
          cancel: t('common.cancel'),
          confirm: t('common.confirm'),
        }}
      />
    </View>
  )
}

/**
 * Colours are missing here because they depend on the theme and are added on render. The storage
 * radius of 14 less its padding of 3 gives the segment radius of 11, which keeps the two curves
 * parallel.
 */
const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: 14, paddingVertical: 10, borderWidth: 1, borderRadius: 16 },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  label: { flexShrink: 1, fontSize: 15, lineHeight: 21 },
  pressed: { opacity: 0.6 },
  storage: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, padding: 3, borderRadius: 14 },
  // The names differ much in length: each gets the room that it needs first.
  segment: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 11,
  },
  segmentText: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  strong: { fontWeight: '600' },
  days: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
  link: { marginRight: -8 },
})
