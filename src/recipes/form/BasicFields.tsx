/*
 * Four controlled inputs of the recipe form: category, summary, difficulty and duration. Each gets
 * its current text as a value and reports an edit through onChange with an object that holds just
 * its own key, so no recipe text is kept here. Category, difficulty and duration add one piece of
 * local state, whether their ChoiceDialog is open; a press opens it and the dialog's onClose shuts
 * it. Stored and shown text can differ: recipeLabel, translateDifficulty and durationText make the
 * shown one, while a choice reaches onChange as it is stored.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { FormField } from '../../frame/controls/FormField'
import { IconButton } from '../../frame/controls/IconButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { durationText } from '../../frame/recipe/durationText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { ChoiceDialog } from './ChoiceDialog'
import { DIFFICULTIES, DURATIONS } from './choices'
import { FormTextInput, SelectField } from './FormParts'
import type { ChangeForm } from './useRecipeForm'

/**
 * The value is the stored text, not its label; an empty text stands for nothing chosen, which is
 * also what the dialog's clear row hands to onChange.
 */
interface FieldProps {
  value: string
  onChange: ChangeForm
}

export function CategoryField({ value: category, onChange }: FieldProps) {
  const { t } = useLanguage()
  const { categories } = useDatabase()
  const [isChoosing, setIsChoosing] = useState(false)
  // A category that the recipe holds but the database list lacks is put at the end, so that the
  // dialog can still mark it as chosen. With categories A and B and the category C the choices are
  // A, B, C; with B or an empty text the list is passed on unchanged. The spread builds a new
  // array, so the list from the database isn't altered.
  const choices = category && !categories.includes(category) ? [...categories, category] : categories
  return (
    <FormField title={t('recipes.categoryOptional')}>
      <SelectField
        value={recipeLabel(t, category)}
        placeholder={t('recipes.selectCategory')}
        accessibilityLabel={t('recipes.selectCategory')}
        onPress={() => setIsChoosing(true)}
      />
      <ChoiceDialog
        visible={isChoosing}
        title={t('recipes.selectCategory')}
        choices={choices}
        labelOf={choice => recipeLabel(t, choice)}
        chosen={category}
        onChoose={chosen => onChange({ category: chosen })}
        canClear
        emptyText={t('recipes.noCategoriesInSettings')}
        onClose={() => setIsChoosing(false)}
      />
    </FormField>
  )
}

export function SummaryField({ value: description, onChange }: FieldProps) {
  const { t } = useLanguage()
  return (
    <FormField title={t('recipes.summaryOptional')}>
      <View style={styles.summary}>
        <FormTextInput
          multiline
          value={description}
          onChangeText={text => onChange({ description: text })}
          accessibilityLabel={t('recipes.summaryOptional')}
          style={styles.summaryText}
        />
      </View>
    </FormField>
  )
}

/**
 * The choices are a fixed list here, so unlike the category field it needs neither an added choice
 * nor a text for an empty list.
 */
export function DifficultyField({ value: difficulty, onChange }: FieldProps) {
  const { t } = useLanguage()
  const [isChoosing, setIsChoosing] = useState(false)
  return (
    <FormField title={t('recipes.difficultyOptional')}>
      <SelectField
        value={translateDifficulty(t, difficulty)}
        placeholder={t('recipes.selectDifficulty')}
        accessibilityLabel={t('recipes.difficultyOptional')}
        onPress={() => setIsChoosing(true)}
      />
      <ChoiceDialog
        visible={isChoosing}
        title={t('recipes.difficultyOptional')}
        choices={DIFFICULTIES}
        labelOf={choice => translateDifficulty(t, choice)}
        chosen={difficulty}
        onChoose={chosen => onChange({ difficulty: chosen })}
        canClear
        onClose={() => setIsChoosing(false)}
      />
    </FormField>
  )
}

/**
 * Takes free text as well as a choice. The input shows durationText of the stored value, but
 * typing stores the input's text as it stands. The dialog marks a row only if the stored text
 * equals an entry of DURATIONS exactly, so a typed duration may leave no row marked.
 */
export function DurationField({ value: duration, onChange }: FieldProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const [isChoosing, setIsChoosing] = useState(false)
  return (
    <FormField title={t('recipes.durationOptional')}>
      <View>
        <FormTextInput
          value={durationText(t, duration)}
          onChangeText={text => onChange({ duration: text })}
          placeholder={t('recipes.durationPlaceholder')}
          accessibilityLabel={t('recipes.durationOptional')}
          style={styles.duration}
        />
        <IconButton
          icon="expand-more"
          color={colors.icon}
          label={`${t('recipes.durationOptional')}: ${t('recipes.selectDifficulty')}`}
          onPress={() => setIsChoosing(true)}
          style={styles.durationButton}
        />
      </View>
      <ChoiceDialog
        visible={isChoosing}
        title={t('recipes.durationOptional')}
        choices={DURATIONS}
        labelOf={choice => durationText(t, choice)}
        chosen={duration}
        onChoose={chosen => onChange({ duration: chosen })}
        canClear
        onClose={() => setIsChoosing(false)}
      />
    </FormField>
  )
}

/**
 * The right padding of the duration input keeps its text from running under the button, which lies
 * over the input's right end.
 */
const styles = StyleSheet.create({
  summary: { minHeight: 108 },
  summaryText: { flexGrow: 1, height: 'auto', lineHeight: 22 },
  duration: { paddingRight: 40 },
  durationButton: { position: 'absolute', right: 0, top: 2 },
})
