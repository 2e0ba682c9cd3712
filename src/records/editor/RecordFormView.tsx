import type { ComponentProps } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { FormField, useFieldBox } from '../../frame/controls/FormField'
import { useCloseSheet } from '../../frame/controls/Sheet'
import { SheetScrollView, SheetTextInput } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { TitleBar } from '../../frame/controls/TitleBar'
import { monthDayLabel, weekdayName } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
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
  const close = useCloseSheet()
  const { form, isSaving, isAddingPhoto } = state
  const weekday = (day: string) => weekdayName(day, t)

  function choosePhotoSource() {
    Keyboard.dismiss()
    requestAnimationFrame(() => editor.chooseSource(true))
  }

  return (
    <>
      <TitleBar
        title={t(form.record ? 'record.editTitle' : 'record.createTitle')}
        left={
          <TextButton label={t('common.cancel')} tone="textSecondary" disabled={isSaving} onPress={close} />
        }
        right={<TextButton label={t('common.save')} isBusy={isSaving || isAddingPhoto} onPress={onSave} />}
      />
      <SoftEdge onSheet />
      <SheetScrollView
        ref={scroller}
        onScroll={onScroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.form}
      >
        <FormField title={t('record.image')}>
          <PhotoStrip
            photos={form.photos}
            photoSources={form.photoSources}
            isAdding={isAddingPhoto}
            onAdd={choosePhotoSource}
            onRemove={editor.removePhoto}
          />
        </FormField>
        <FormField title={t('record.date')}>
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
        </FormField>
        <FormField title={t('record.recipeName')}>
          <TextField
            defaultValue={form.recipeName}
            onChangeText={recipeName => editor.type({ recipeName })}
            accessibilityLabel={t('record.recipeName')}
            placeholder={t('record.recipeNamePlaceholder')}
          />
        </FormField>
        <FormField title={t('record.mealType')}>
          <MealChoice
            chosen={getChosenMeal(form, mealSettings)}
            onChoose={mealType => editor.change({ mealType })}
          />
        </FormField>
        <FormField title={t('record.mood')}>
          <MoodChoice chosen={form.mood} onChoose={mood => editor.change({ mood })} />
        </FormField>
        <FormField title={t('record.note')}>
          <TextField
            multiline
            defaultValue={form.note}
            onChangeText={note => editor.type({ note })}
            onFocus={showNote}
            accessibilityLabel={t('record.note')}
            placeholder={t('record.notePlaceholder')}
          />
        </FormField>
      </SheetScrollView>
    </>
  )
}

/** Names of dishes are no sentences: nothing is corrected, capitalised or filled in. */
function TextField(props: ComponentProps<typeof SheetTextInput>) {
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  return (
    <SheetTextInput
      {...props}
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      autoComplete="off"
      importantForAutofill="no"
      placeholderTextColor={colors.textMuted}
      style={[box, styles.field, props.multiline && styles.note, { color: colors.text }]}
    />
  )
}

const styles = StyleSheet.create({
  form: { gap: 18, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 32 },
  field: { height: 46, paddingHorizontal: 14, fontSize: 15 },
  note: { height: 110, paddingVertical: 12, textAlignVertical: 'top', lineHeight: 21 },
})
