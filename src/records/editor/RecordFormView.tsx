import type { ComponentProps, ReactNode } from 'react'
import { ActivityIndicator, Keyboard, Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { SheetScrollView, SheetTextInput } from '../../frame/controls/SheetParts'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { monthDayLabel, weekdayLabel } from '../recordLabels'
import { PhotoStrip } from './PhotoStrip'
import { MealChoice, MoodChoice } from './RecordChoices'
import { RecordDateTimeFields } from './RecordDateTimeFields'
import type { RecordEditor, RecordEditorState } from './recordEditor'
import { getChosenMeal } from './recordForm'
import { useNoteScrolling } from './useNoteScrolling'

interface RecordFormViewProps {
  editor: RecordEditor
  state: RecordEditorState
  onSave: () => void
}

export function RecordFormView({ editor, state, onSave }: RecordFormViewProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { mealSettings } = useDatabase()
  const { scroller, onScroll, showNote } = useNoteScrolling()
  const { form, isSaving } = state
  const weekday = (day: string) => weekdayLabel(day, t)

  function choosePhotoSource() {
    Keyboard.dismiss()
    requestAnimationFrame(() => editor.chooseSource(true))
  }

  return (
    <>
      <View style={[styles.header, { borderColor: colors.border }]}>
        <HeaderButton
          label={t('common.cancel')}
          color={colors.textSecondary}
          disabled={isSaving}
          onPress={editor.close}
        />
        <ThemedText role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {t(form.record ? 'record.editTitle' : 'record.createTitle')}
        </ThemedText>
        <HeaderButton
          label={t('common.save')}
          color={colors.primary}
          disabled={isSaving}
          isBusy={isSaving}
          onPress={onSave}
        />
      </View>
      <SheetScrollView
        ref={scroller}
        onScroll={onScroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.form}
      >
        <Section title={t('record.image')}>
          <PhotoStrip
            photos={form.photos}
            photoSources={form.photoSources}
            isAdding={state.isAddingPhoto}
            onAdd={choosePhotoSource}
            onRemove={editor.removePhoto}
          />
        </Section>
        <Section title={t('record.date')}>
          <RecordDateTimeFields
            date={form.date}
            time={form.time}
            dateLabel={`${form.date.slice(0, 4)} ${monthDayLabel(form.date, resolvedLanguage)} ${weekday(form.date)}`}
            weekdayLabel={weekday}
            colors={colors}
            labels={{
              date: t('record.date'),
              time: t('record.time'),
              year: t('record.year'),
              month: t('record.month'),
              day: t('record.day'),
              hour: t('record.hour'),
              minute: t('record.minute'),
              cancel: t('common.cancel'),
              confirm: t('common.confirm'),
            }}
            disabled={isSaving}
            onChange={editor.change}
          />
        </Section>
        <Section title={t('record.recipeName')}>
          <TextField
            defaultValue={form.recipeName}
            onChangeText={recipeName => editor.type({ recipeName })}
            accessibilityLabel={t('record.recipeName')}
            placeholder={t('record.recipeNamePlaceholder')}
          />
        </Section>
        <Section title={t('record.mealType')}>
          <MealChoice
            chosen={getChosenMeal(form, mealSettings)}
            onChoose={mealType => editor.change({ mealType })}
          />
        </Section>
        <Section title={t('record.mood')}>
          <MoodChoice chosen={form.mood} onChoose={mood => editor.change({ mood })} />
        </Section>
        <Section title={t('record.note')}>
          <TextField
            multiline
            defaultValue={form.note}
            onChangeText={note => editor.type({ note })}
            onFocus={showNote}
            accessibilityLabel={t('record.note')}
            placeholder={t('record.notePlaceholder')}
          />
        </Section>
      </SheetScrollView>
    </>
  )
}

interface HeaderButtonProps {
  label: string
  color: string
  disabled: boolean
  isBusy?: boolean
  onPress: () => void
}

function HeaderButton({ label, color, disabled, isBusy = false, onPress }: HeaderButtonProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      aria-busy={isBusy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.headerButton, (pressed || (disabled && !isBusy)) && styles.dimmed]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <ThemedText style={[styles.headerButtonText, { color }]}>{label}</ThemedText>
      )}
    </Pressable>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <View style={styles.section}>
      <ThemedText role="heading" style={[styles.sectionTitle, { color: colors.textSecondary }]}>
        {title}
      </ThemedText>
      {children}
    </View>
  )
}

/** Names of dishes are no sentences: nothing is corrected, capitalised or filled in. */
function TextField(props: ComponentProps<typeof SheetTextInput>) {
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return (
    <SheetTextInput
      {...props}
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      autoComplete="off"
      importantForAutofill="no"
      placeholderTextColor={colors.textMuted}
      style={[
        styles.field,
        props.multiline && styles.note,
        { color: colors.text, backgroundColor: colors.surfaceAlt, borderColor: colors.border },
        fieldStyle,
      ]}
    />
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingBottom: 6,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  headerButton: { minWidth: 72, height: 44, alignItems: 'center', justifyContent: 'center' },
  headerButtonText: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  dimmed: { opacity: 0.5 },
  title: { flex: 1, fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  form: { gap: 20, padding: 16, paddingBottom: 32 },
  section: { gap: 8 },
  sectionTitle: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  field: { height: 46, paddingHorizontal: 14, borderWidth: 1, borderRadius: 14, fontSize: 15 },
  note: { height: 110, paddingVertical: 12, textAlignVertical: 'top', lineHeight: 21 },
})
